using System.Numerics;
using Engine;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Where the parts of the board stand in a window of some shape.</summary>
/// <param name="Size">Of the whole window, in the units of all rectangles here.</param>
/// <param name="Lists">The one list of the narrow layout, or both of the wide one.</param>
/// <param name="Solved">The card on which Mirel cheers.</param>
public sealed record BoardLayout(
    bool IsWide, Vector2 Size, SKRect TopBar, SKRect Tabs, SKRect Grid, SKRect ClueBar, SKRect Lists, SKRect Keyboard,
    SKRect Solved)
{
    public const float NarrowMargin = 15;

    private const float WideMargin = 40;
    private const float WideGrid = 1260;
    private const float WidestLists = 1400;

    /// <summary>A mini's squares are large enough without filling a narrow window.</summary>
    public SKRect MiniGrid => IsWide ? Grid : SKRect.Create(Grid.Left + 85, Grid.Top + 93, 880, 880);

    /// <param name="window">In the units of an upright canvas.</param>
    public static BoardLayout For(Vector2 window) => Canvas.IsWideWindow(window)
        ? Wide(window * (Canvas.WidePageHeight / window.Y))
        : Narrow(window);

    private static BoardLayout Narrow(Vector2 size)
    {
        var corner = (size - Canvas.UprightPage) / 2;
        return new(false, size,
            TopBar: Row(22, 72), Tabs: Row(112, 104), Grid: Row(240, 1050), ClueBar: Row(1310, 124),
            Lists: SKRect.Inflate(Row(240, 1060), NarrowMargin, 0), Keyboard: Row(1450, 446), Solved: Row(1310, 580));

        SKRect Row(float top, float height) =>
            SKRect.Create(corner.X + NarrowMargin, corner.Y + top, Canvas.UprightPage.X - 2 * NarrowMargin, height);
    }

    private static BoardLayout Wide(Vector2 size)
    {
        var width = Math.Min(WidestLists, size.X - WideGrid - 3 * WideMargin);
        var left = (size.X - WideGrid - WideMargin - width) / 2;
        return new(true, size,
            TopBar: Left(34, 84), Tabs: Right(24, 104), Grid: Left(300, WideGrid), ClueBar: Left(152, 128),
            Lists: Right(152, 932), Keyboard: Right(1108, 452), Solved: Right(300, WideGrid));

        SKRect Left(float top, float height) => SKRect.Create(left, top, WideGrid, height);

        SKRect Right(float top, float height) => SKRect.Create(left + WideGrid + WideMargin, top, width, height);
    }
}

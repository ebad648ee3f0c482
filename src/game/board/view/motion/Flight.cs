using System.Numerics;
using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>The letters of one animation on their way into the grid. It covers the board, and they end with it.
/// </summary>
public sealed class Flight : Node
{
    private readonly GridView grid;
    private readonly Dictionary<Node, Tween?> growing = [];

    public Flight(GridView grid, IReadOnlyList<GridCell> cells)
    {
        (this.grid, Cells) = (grid, cells);
        Margins = default;
    }

    public IReadOnlyList<GridCell> Cells { get; }

    /// <summary>The cells one after another, as long as the letters haven't landed.</summary>
    public IEnumerable<GridCell> WhileFlying => Cells.TakeWhile(_ => IsAlive);

    /// <summary>Ends it at once: the letters stand in their squares.</summary>
    public void Land()
    {
        if (!IsAlive)
            return;
        grid.ShowCellResponse(Cells);
        Destroy();
    }

    /// <summary>The solution of a cell as its square will show it, bare or on a tile.</summary>
    /// <param name="from">Pixels of the screen, y upwards.</param>
    public GridCellView AddLetter(GridCell cell, Vector2 from, float scale, SKColor? tile = null)
    {
        var letter = new GridCellView(cell, 0, grid.Look)
        {
            SizeDelta = new(grid.BoxSize), Scale = new(scale), Ground = tile ?? SKColors.Transparent,
            Corners = Measures.BoxCorner,
        };
        letter.SetText($"{cell.Solution}");
        Add(letter);
        letter.Position = from;
        return letter;
    }

    /// <summary>A square that is too small to be seen yet.</summary>
    public FlyObject AddSquare(string letter, Vector2 from)
    {
        var square = new FlyObject();
        square.SetW2EPowerup(letter);
        Add(square);
        square.Position = from;
        return square;
    }

    public void Move(
        Node letter, Vector2 to, double seconds, Func<float, float>? curve = null, Action? arrived = null)
    {
        var from = letter.Position;
        Stage!.Loop.Tweens.Run(letter, 0, 1, seconds, share => letter.Position = Vector2.Lerp(from, to, share),
            curve ?? Curves.EaseOutQuad, ended: hasArrived =>
            {
                if (hasArrived)
                    arrived?.Invoke();
            });
    }

    public void Grow(Node letter, float to, double seconds)
    {
        growing.GetValueOrDefault(letter)?.Cancel();
        growing[letter] = letter.Stage?.Loop.Tweens.Run(
            letter, letter.Scale.X, to, seconds, scale => letter.Scale = new(scale), Curves.EaseOutQuad);
    }

    public void GrowAll(float to, double seconds)
    {
        foreach (var letter in Children)
            Grow(letter, to, seconds);
    }
}

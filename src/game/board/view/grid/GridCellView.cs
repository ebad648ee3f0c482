using Engine;
using Norvo.GameEngine.UI.Internal;
using Norvo.UI;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>A square of the grid or a letter box of the clue list. It paints itself: ground, number, letter and the
/// mark of a revealed one. Its grid or its row hears the pointer.</summary>
/// <param name="cell">Null for a black square.</param>
/// <param name="number">0 where no word begins.</param>
public sealed partial class GridCellView(GridCell? cell, int number, SquareLook look) : ViewBase
{
    private const float BoxOutline = 2;

    private string letter = "";
    private TextLayout? letterShape;
    private TextLayout? numberShape;
    private bool isWrong;
    private bool isMarked;

    public GridCell? Cell => cell;

    public SquareLook Look
    {
        get => look;
        set
        {
            SetLook(ref look, value);
            letterShape = numberShape = null;
        }
    }

    /// <summary>White, or a colour of the selection. Animations lay theirs over it and leave it as it is.</summary>
    public SKColor Ground { get; set => SetLook(ref field, value); } = cell is null ? Colors.Block : Colors.Card;

    /// <summary>Those at the corners of the grid follow its border.</summary>
    public Corners Corners { get; set => SetLook(ref field, value); }

    /// <summary>Black squares grow together, so there is no line beside them.</summary>
    public (bool Right, bool Below) Lines { get; init; }

    public string Letter => letter;

    /// <summary>Shows what stands in its cell now.</summary>
    public void Refresh()
    {
        if (cell is null)
            return;
        SetText(cell.Response ?? "", correctResponse: !cell.IsChecked || cell.IsCorrect);
        SetLook(ref isMarked, cell.IsRevealed && !cell.IsEmpty);
    }

    public void SetText(string input, bool correctResponse = true)
    {
        SetLook(ref letter, input);
        letterShape = null;
        SetLook(ref isWrong, !correctResponse);
    }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = new SKRect(
            0, 0, size.Width - (Lines.Right ? look.Line : 0), size.Height - (Lines.Below ? look.Line : 0));
        DrawGround(canvas, box);
        if (isMarked)
        {
            var (right, top) = look.IsBox ? (box.Right - 4, 4) : (box.Right, 0);
            canvas.FillTriangle(
                new(right - look.MarkSide, top), new(right, top), new(right, top + look.MarkSide), Colors.Fir);
        }
        if (number > 0)
            (numberShape ??= look.Number(number)).Draw(canvas, look.NumberCornerOf(cell!));
        if (letter.Length == 0)
            return;
        var shape = letterShape ??= look.Letter(letter);
        var color = isWrong ? Colors.WrongLetter : SKColors.Black;
        shape.Draw(canvas,
            new((size.Width - shape.Size.Width) / 2, (size.Height - shape.Size.Height) / 2 + look.LetterDrop),
            layer is null ? color : Mix(color, Colors.Card, layer.Frenzy).WithAlpha((byte)(255 * layer.Letter)));
    }

    private static SKColor Mix(SKColor from, SKColor to, float share) => (SKColor)((SKColorF)from).Towards(to, share);

    private void DrawGround(SKCanvas canvas, SKRect box)
    {
        if (layer is not null)
            DrawLayer(canvas, box, layer);
        else
            Fill(canvas, box, Ground);
        if (look.IsBox && Ground == Colors.Card)
            canvas.OutlineRound(box, Corners, BoxOutline, Colors.Rule);
    }

    private void Fill(SKCanvas canvas, SKRect box, SKColor color)
    {
        if (Corners == default)
            canvas.FillPlain(box, color);
        else
            canvas.FillRound(box, Corners, color);
    }
}

/*
 * Draws one clue either as a plain row or as a card with letter boxes. ClueList calls Arrange with
 * a width and stacks the rows by the height it returns, then keeps them current through
 * SelectEntry, DeSelectEntry and UpdateGridCells. Selection sets colours through Dress and the
 * highlighted box through Focus, while letters and tick are read from the entry and its cells.
 * Clicks leave through CellPressed and change nothing here.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>A clue in a list: number, text, and a tick when its word is full. In the narrow list it is a card with a
/// box for each letter. It grows with its text.</summary>
public sealed class ListItemEntry : ViewBase, IPointerClickHandler
{
    private const float BoxSide = 60;
    private const float BoxGap = 8;
    private const float NarrowTextLeft = 126;
    private const float WideTextLeft = 98;
    private const float TickSide = 40;

    private static readonly SKColor WideNumberGround = new(0x17, 0x4E, 0x92);
    private static readonly SquareLook BoxLook = SquareLook.ForList(BoxSide);
    private static readonly TextStyle NumberStyle = TextStyles.Button with
    {
        Size = 31, Horizontal = TextAlign.Center, Vertical = TextAlign.Center, SmallestSize = TextStyles.SmallestSize,
    };

    /// <summary>
    /// True gives the plain row, false the card. It is fixed for the life of the row, because the
    /// boxes are built only once.
    /// </summary>
    private readonly bool isTablet;
    private readonly Surface bg = new() { Margins = default };
    private readonly Surface clueNumberBg = new() { Corners = Corners.Pill };
    private readonly Text clueNumber;
    private readonly Text clueDescription;
    private readonly Picture checkedMark = new("icons/check");
    /// <summary>
    /// The base for both measuring and dressing; each dressing starts from it, so nothing of an
    /// earlier colour or weight remains.
    /// </summary>
    private readonly TextStyle clueStyle;

    public ListItemEntry(GridEntry entry, bool isTablet)
    {
        (Entry, this.isTablet) = (entry, isTablet);
        // Its place is measured in the plain type; the bold one of the selected row may shrink into it.
        clueStyle = TextStyles.Body with
        {
            Size = isTablet ? 32 : 34, LineHeight = 1.2f, Wrap = true, Vertical = TextAlign.Center, SmallestSize = 24,
        };
        clueNumber = new(ClueBar.NumberOf(entry), NumberStyle) { Margins = new(2, 0, 2, 0) };
        clueDescription = new(entry.Clue, clueStyle);
        clueNumberBg.Add(clueNumber);
        (bg.Corners, bg.Shadow) = isTablet ? (Measures.KeyCorner, null) : (Measures.RowCorner, (Shadow?)Shadows.Card);
        // The plain row has no boxes, so the loops over them do nothing there and its clicks carry
        // no cell.
        Boxes = isTablet
            ? []
            : [.. entry.Cells.Select(cell => new GridCellView(cell, 0, BoxLook) { Corners = Measures.BoxCorner })];
        Children = [bg, clueNumberBg, clueDescription, checkedMark, .. Boxes];
        Reach = Measures.Space4;
        // The same methods that later update the row give it its first look, so the two cannot
        // differ.
        DeSelectEntry();
        UpdateGridCells();
    }

    /// <summary>It was clicked, on the box of this cell or beside all boxes.</summary>
    public event Action<GridEntry, GridCell?>? CellPressed;

    public GridEntry Entry { get; }

    public IReadOnlyList<GridCellView> Boxes { get; }

    /// <summary>Places its parts, and answers how high it has to be.</summary>
    public float Arrange(float width)
    {
        var left = isTablet ? WideTextLeft : NarrowTextLeft;
        var room = width - left - (isTablet ? TickSide - 6 : TickSide + Measures.Space4);
        // Shrinking is switched off for measuring, so the row gets the height its clue needs at
        // full size within this room.
        var text = new TextLayout(Entry.Clue, clueStyle with { SmallestSize = null }, room).Size.Height;
        if (isTablet)
        {
            // Rounded to an even number so that half of it, used for centring, is whole. A text
            // 76.8 high gives 96.8 / 2 = 48.4, then 48, then 96; one of 38.4 gives 58 and is
            // raised to 66.
            var height = Math.Max(66, MathF.Round((text + 20) / 2) * 2);
            clueNumberBg.Box = SKRect.Create(8, height / 2 - 24, 82, 48);
            clueDescription.Box = SKRect.Create(left, 4, room, height - 8);
            checkedMark.Box = SKRect.Create(width - 36, height / 2 - 16, 32, 32);
            return height;
        }

        clueNumberBg.Box = SKRect.Create(16, 16, 92, 52);
        clueDescription.Box = SKRect.Create(left, 18, room, text + 8);
        checkedMark.Box = SKRect.Create(width - TickSide - 22, 22, TickSide, TickSide);
        // The clue's box ends at the text's height plus 26, so the letters start about 13 below
        // it, again on an even number: a height of 40.8 gives 80.
        var top = MathF.Round((text + 39) / 2) * 2;
        // Long words move closer together to stay in the row. With 600 to share, 8 letters keep
        // the full step of 68, while 12 get 50 and boxes 42 wide.
        var step = Math.Min(BoxSide + BoxGap, (width - left - Measures.Space2) / Boxes.Count);
        // Boxes at least 52 wide keep the shared look; narrower ones get a look made for their
        // width. Their height stays 60 either way.
        var look = step < BoxSide ? SquareLook.ForList(step - BoxGap) : BoxLook;
        for (var index = 0; index < Boxes.Count; index++)
            (Boxes[index].Box, Boxes[index].Look) =
                (SKRect.Create(left + index * step, top, step - BoxGap, BoxSide), look);
        return top + BoxSide + 18;
    }

    /// <param name="oppositeEntry">It only crosses the selected word.</param>
    public void SelectEntry(GridCell selectedCell, bool oppositeEntry)
    {
        // A crossing row is told apart by coloured type alone, without a ground, in both layouts.
        // It is tested first so that the layout does not matter.
        if (oppositeEntry)
            Dress(SKColors.Transparent, SKColors.Transparent, Colors.Lake, Colors.Lake, 600);
        else if (isTablet)
            Dress(Colors.Lake, WideNumberGround, Colors.Card, Colors.Card, 600);
        else
            Dress(Colors.Selection.Word, Colors.Selection.Focus, SKColors.Black, Colors.Ink, 600);
        // In a card this highlights the box of the selected cell, also in a crossing word that
        // contains it.
        Focus(selectedCell);
    }

    public void DeSelectEntry()
    {
        var (ground, number) = isTablet ? (SKColors.Transparent, SKColors.Transparent) : (Colors.Card, Colors.Mist);
        Dress(ground, number, Colors.Ink, Colors.Ink, 400);
        Focus(null);
    }

    /// <summary>Shows the letters and the tick as they are now.</summary>
    public void UpdateGridCells()
    {
        foreach (var box in Boxes)
            box.Refresh();
        // The tick is read from the entry each time, so it also goes away when the word is no
        // longer complete.
        checkedMark.Active = Entry.IsCompleted;
    }

    public void OnPointerClick(PointerEvent pointer)
    {
        // A click beside the boxes finds none and reports a null cell, but still names the entry.
        if (pointer.Button == PointerButton.Left)
            CellPressed?.Invoke(Entry, Boxes.FirstOrDefault(box => box.Contains(pointer.Position))?.Cell);
    }

    private void Dress(SKColor ground, SKColor numberGround, SKColor number, SKColor text, int weight)
    {
        (bg.Color, clueNumberBg.Color) = (ground, numberGround);
        clueNumber.Style = NumberStyle with { Color = number };
        clueDescription.Style = clueStyle with { Color = text, Weight = weight };
        // Only a selected plain row has the Lake ground, and there the tick takes the light colour
        // of its text.
        checkedMark.Tint = ground == Colors.Lake ? Colors.Card : Colors.Fir;
    }

    private void Focus(GridCell? cell)
    {
        // Every box is set, which also clears the former highlight; null matches no cell and so
        // clears them all.
        foreach (var box in Boxes)
            box.Ground = box.Cell == cell ? Colors.Selection.Focus : Colors.Card;
    }
}

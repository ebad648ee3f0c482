/*
 * Shows clues in one text or, when wide, in two: across above, down below. Show remembers the
 * selected and crossing entries and Write puts them into the texts. Arrange, run by the Arranger
 * or a change of IsWide, sets boxes and styles and then writes the remembered entries again.
 * Clicks and arrows only call back; the selection is changed elsewhere and returns through Show.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>The clue of the selected word between two arrows; in the wide layout the crossing one too. A long clue
/// shrinks and takes more lines.</summary>
public sealed class ClueBar : Surface
{
    private const float ArrowWidth = 104;
    private const float SmallestClue = 14;

    private static readonly TextStyle NarrowStyle = TextStyles.Body with
    {
        Size = 38, Weight = 500, Horizontal = TextAlign.Center, Vertical = TextAlign.Center, Wrap = true,
        LineHeight = 1.12f, SmallestSize = SmallestClue,
    };
    private static readonly TextStyle WideStyle =
        NarrowStyle with { Weight = 700, Horizontal = TextAlign.Start, Color = SKColors.Black, LineHeight = 1.05f };

    private readonly Text clueText = new();
    private readonly Text clueTextDown = new();
    private readonly Surface mark = new() { Active = false, Corners = 16, Outline = 6, OutlineColor = Colors.Sun };
    /// <summary>
    /// Kept apart from the texts so that Arrange can write the clues again after a change of
    /// layout.
    /// </summary>
    private (GridEntry? Selected, GridEntry? Opposite) shown;
    private bool isWide;

    /// <param name="pressed">Hears the direction of the clue that was clicked, or none.</param>
    public ClueBar(Action left, Action right, Action<GridDirection> pressed)
    {
        Corners = Measures.RowCorner;
        Color = Colors.Selection.Word;
        Next = Arrow("icons/next", 1, right);
        Children = [clueText, clueTextDown, Arrow("icons/back", 0, left), Next, mark];
        // The layout is read at the click, not when the bar is built. In the narrow one this text
        // may hold a clue of either direction, so it reports none.
        Answer(clueText, () => pressed(isWide ? GridDirection.Across : GridDirection.None));
        Answer(clueTextDown, () => pressed(GridDirection.Down));
        Attach(new Arranger(Arrange));
    }

    public Surface Next { get; }

    /// <summary>A tutorial points at the arrow, which then brings its own ground through the veil.</summary>
    public bool IsNextMarked
    {
        // Takes the bar's own colour and the same outline width as the mark; the outline's colour
        // is already set in Arrow.
        set => (Next.Color, Next.Outline) = value ? (Color, mark.Outline) : (SKColors.Transparent, 0);
    }

    public bool IsWide
    {
        set
        {
            if (isWide == value)
                return;
            isWide = value;
            Arrange();
        }
    }

    /// <summary>A clue's number as everywhere on the board: "12a." or "3d.".</summary>
    public static string NumberOf(GridEntry entry) =>
        $"{entry.ClueNumber}{(entry.Direction == GridDirection.Across ? "a" : "d")}.";

    public void Show(GridEntry? selectedEntry, GridEntry? oppositeEntry)
    {
        // Where the crossing clue is not shown, moving along a word changes nothing.
        var isSame = shown.Selected == selectedEntry && (!isWide || shown.Opposite == oppositeEntry);
        // Without a selection the last clue stays in sight and stays remembered.
        if (selectedEntry is null)
            return;
        // Stored even when nothing is written, so that a crossing entry skipped in the narrow
        // layout is current once the bar becomes wide.
        shown = (selectedEntry, oppositeEntry);
        if (!isSame)
            Write();
    }

    /// <summary>The text that shows clues of this direction.</summary>
    public Text TextOf(bool isAcross) => isWide && !isAcross ? clueTextDown : clueText;

    /// <summary>Points at one of its texts, or with null at none.</summary>
    public void Mark(Text? text)
    {
        mark.Active = text is not null;
        // The frame takes the text's box as it is at this call, widened at the sides only; Arrange
        // does not move it.
        if (text is not null)
            mark.Box = SKRect.Inflate(text.Box, Measures.Space1, 0);
    }

    private static void Answer(Node node, Action clicked) =>
        node.Attach(new JButton { IsForPointerOnly = true }).OnPointerUpEvent.AddListener(clicked);

    /// <summary>
    /// The side is 0 for the left edge and 1 for the right. Serving as both anchor and pivot, it
    /// keeps the arrow inside the bar at full height.
    /// </summary>
    private static Surface Arrow(string icon, float side, Action clicked)
    {
        var ground = new Ground { IsClear = true, Corners = Measures.RowCorner };
        var button = new JButton { IsForPointerOnly = true };
        button.OnPointerUpEvent.AddListener(clicked);
        var picture = new Picture(icon, Colors.Ink) { Anchor = new(0.5f), SizeDelta = new(52) };
        return new()
        {
            AnchorMin = new(side, 0), AnchorMax = new(side, 1), Pivot = new(side, 0.5f), SizeDelta = new(ArrowWidth, 0),
            Corners = Measures.RowCorner, OutlineColor = Colors.Sun,
            Children = [new Face(button, ground) { Components = [ground], Children = [picture] }],
            Components = [button],
        };
    }

    private void Arrange()
    {
        const float edge = 8;
        // Leaves 6 between an arrow and the text: in a bar 900 wide the clues run from 110 to 790.
        var (left, right) = (ArrowWidth + 6, Size.X - ArrowWidth - 6);
        clueText.Box = isWide ? new(left, edge, right, Size.Y / 2) : new SKRect(left, edge, right, Size.Y - edge);
        clueTextDown.Box = new(left, Size.Y / 2, right, Size.Y - edge);
        clueTextDown.Active = isWide;
        clueText.Style = clueTextDown.Style = isWide ? WideStyle : NarrowStyle;
        // Clears what the other layout left. A down clue shown narrow moves to the second text
        // when wide, and with no crossing entry nothing would overwrite it here.
        clueText.Content = "";
        Write();
    }

    private void Write()
    {
        // Arrange can run before the first Show, when there is nothing to write yet.
        if (shown.Selected is not { } selected)
            return;
        var isAcross = selected.Direction == GridDirection.Across;
        if (!isWide)
        {
            clueText.Runs = [new(NumberOf(selected)) { Weight = 700 }, " " + selected.Clue];
            return;
        }
        // The text is chosen by direction and the strength by selection: with a down word
        // selected, the lower text is opaque and the across clue above it is about half as strong.
        Write(TextOf(isAcross), selected, 255);
        Write(TextOf(!isAcross), shown.Opposite, 128);
    }

    private static void Write(Text text, GridEntry? entry, byte alpha)
    {
        // Applied even without an entry: words already there stay and only take the new strength.
        text.Style = WideStyle with { Color = WideStyle.Color.WithAlpha(alpha) };
        if (entry is not null)
            text.Content = $"{NumberOf(entry)} {entry.Clue}";
    }
}

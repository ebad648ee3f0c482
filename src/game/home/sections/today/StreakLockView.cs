/*
 * Lays a puzzle's icon, a text and a padlock over a coloured ground, and makes the whole row one
 * button. The constructor fixes the layout and the click, but the text, the colours and the icon's
 * picture come from SetDay. Call that before the row is shown, and again when the puzzle changes.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Stands in place of the streak until today's regular puzzle is solved, and leads to that puzzle.</summary>
public sealed class StreakLockView : Node
{
    private readonly Ground ground = new() { Corners = Measures.RowCorner };
    private readonly Picture icon = new() { Margins = new(20, 20, 20, 20) };
    private readonly Picture padlock = new("icons/lock")
    {
        Anchor = new(1, 0.5f), AnchoredPosition = new(-40, 0), SizeDelta = new(52),
    };
    /// <summary>
    /// The wide margins keep the wrapped text clear of the disc and the padlock.
    /// </summary>
    private readonly Text text = new("", TextStyles.Button with { Wrap = true, Vertical = TextAlign.Center })
    {
        Margins = new(176, 0, 200, 0),
    };

    public StreakLockView(Action clicked)
    {
        // Sits on this node beside the ground, which is its target graphic, so the row as a whole
        // responds.
        var button = new JButton
        {
            Transitions = [new() { targetGraphic = ground }], FocusCorners = Measures.RowCorner,
        };
        button.OnPointerUpEvent.AddListener(clicked);
        Components = [ground, button];
        var disc = new Surface
        {
            Anchor = new(0, 0.5f), AnchoredPosition = new(32, 0), SizeDelta = new(116), Color = Colors.Card,
            Corners = Corners.Pill, Children = [icon],
        };
        Children = [disc, text, padlock];
    }

    public void SetDay(string title, PuzzleKind kind)
    {
        text.Content = $"Play {title} puzzle to activate streak reward ";
        // Ground and padlock take their colours from the same palette, so change them together.
        ground.color = kind.Palette.Ground;
        padlock.Tint = kind.Palette.Deep;
        icon.Source = Pictures.Get(kind.Icon);
    }
}

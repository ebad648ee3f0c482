/*
 * Builds a popup card that starts inactive, with a coin count, a row of selectors and a play
 * button. Its owner sets Coins and fills it with AddRow, emptying it with ClearRows before a new
 * set. The button and the Enter key both call the same play action; the card does not close
 * itself.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Before a puzzle is played again: the power-ups to begin with, and the button that begins.</summary>
public sealed class PowerupSelection : Card, IKeyHandler
{
    private const float Width = 952;
    private const float Side = Measures.Space4;
    private const float HeadHeight = 148;

    private readonly Pill coinText = new("", "items/coin")
    {
        Anchor = new(1), AnchoredPosition = new(-Side, -48),
    };
    private readonly Node rows = new() { Box = SKRect.Create(0, HeadHeight, Width, PowerupSelector.Height) };
    private readonly Action play;

    public PowerupSelection(Action play)
    {
        this.play = play;
        (Color, Corners, Shadow, Active) = (Colors.Paper, Measures.PopupCorner, Shadows.Popup, false);
        Anchor = new(0.5f);
        // The height is the sum of the head, the selectors, the button and a side margin both
        // above and below the button.
        SizeDelta = new(Width, HeadHeight + PowerupSelector.Height + ActionButton.MainHeight + 2 * Side);
        Children =
        [
            new Text("Power-ups", TextStyles.Title with { Vertical = TextAlign.Center })
            {
                Box = SKRect.Create(Side + 8, 40, 560, 72),
            },
            coinText,
            rows,
            new ActionButton("Play", play)
            {
                IsMain = true, Anchor = new(0.5f, 0), AnchoredPosition = new(0, Side),
                SizeDelta = new(Width - 2 * Side, ActionButton.MainHeight),
            },
        ];
        Attach(new KeyScope { IsPopup = true });
    }

    public int Coins { set => coinText.Text = $"{value}"; }

    public void AddRow(PowerupSelector row)
    {
        rows.Add(row);
        // Three selectors fill the width between the margins, with the remainder split into two
        // equal gaps.
        var step = PowerupSelector.Width + (Width - 2 * Side - 3 * PowerupSelector.Width) / 2;
        // Every selector is placed again, because a new one shifts the centre: two stand at -0.5
        // and 0.5 steps, three at -1, 0 and 1.
        foreach (var (index, each) in rows.Children.Index())
            (each.Anchor, each.AnchoredPosition) = (new(0.5f), new((index - (rows.Children.Count - 1) / 2f) * step, 0));
    }

    public void ClearRows()
    {
        // Goes through a copy, so that destroying rows cannot disturb the loop by changing the
        // list.
        foreach (var row in rows.Children.ToArray())
            row.Destroy();
    }

    public bool OnKey(KeyPress key)
    {
        if (key.Key == Key.Enter)
            play();
        return key.Key == Key.Enter;
    }
}

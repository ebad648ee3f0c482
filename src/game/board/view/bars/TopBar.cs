/*
 * Holds the back button, the time and the coin pill, and fits them to the bar's height whenever
 * its Arranger runs Arrange.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>The way back, the time and the coins.</summary>
public sealed class TopBar : Node
{
    private readonly RoundButton back;

    public TopBar(Action goBack, Action openShop)
    {
        back = new("icons/back", goBack) { Components = [new ButtonSound()] };
        Coins = new(openShop) { Anchor = new(1, 0.5f), Components = [new ButtonSound()] };
        Children = [back, Time, Coins];
        Attach(new Arranger(Arrange));
    }

    public TimeLabel Time { get; } = new(Colors.Soft) { Anchor = new(0.5f) };

    public CoinPill Coins { get; }

    private void Arrange()
    {
        back.Box = SKRect.Create(Size.Y, Size.Y);
        // Setting the size makes the label measure and arrange itself again, so its width needs no
        // care here.
        Time.FontSize = Size.Y > RoundButton.Small ? 52 : 46;
    }
}

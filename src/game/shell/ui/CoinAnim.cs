/*
 * Shows a reward of coins as one timed routine. Play stops a running flight and starts Fly, which
 * pops up the coin badge in the middle, sends small coins one after another to the target and then
 * counts the text up to the final value. Each small coin moves on a tween of its own, so several
 * are in the air at once while the routine only times their starts. However Fly leaves its steps,
 * its finally block writes the final number, hides the node and clears CoinAnimPlaying on the game
 * board.
 */
using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Coins fly from the middle of the window into a number, which then counts up.</summary>
public sealed class CoinAnim : Node
{
    private const int AmountPerCoin = 5;

    /// <summary>Nobody wants to wait for more.</summary>
    private const int MostCoins = 20;

    private const double FlightSeconds = 0.5;
    private const float CoinSize = 64;

    private readonly Node coinOrigin = new Surface
    {
        Anchor = new(0.5f), SizeDelta = new(240), Color = Colors.Halo, Corners = Corners.Pill, Shadow = Shadows.Raised,
        Children = [new Picture("items/coin") { Margins = new(40, 40, 40, 40) }],
    };
    private Routine? flight;

    public CoinAnim()
    {
        Margins = default;
        Add(coinOrigin);
    }

    /// <param name="target">Where the coins go; nothing happens without it or the text.</param>
    public void Play(Node? target, int initialValue, int finalValue, Pill? coinText)
    {
        flight?.Stop();
        if (target is null || coinText is null)
            return;
        // later: AdManager.ChangeBannerVisibility(false)
        Active = true;
        flight = Stage!.Loop.Routines.Start(Fly(target, initialValue, finalValue, coinText), this);
    }

    private IEnumerator<Wait?> Fly(Node target, int initialValue, int finalValue, Pill coinText)
    {
        try
        {
            // Zero size, so that a badge left at full size by an earlier run isn't seen before it
            // grows again.
            coinOrigin.Scale = default;
            SoundManager.Instance?.Play("w2e-coin", playDelay: 0.3f);
            yield return Grow(0, 1.5f, 0.8);
            yield return Grow(1.5f, 1, 0.3);

            // One coin for each started five: a gain of 23 gives 4.6, rounded up to 5. A gain of
            // 1400 would give 280 and is cut to 20, and no gain gives no coins.
            var coins = Math.Min(MostCoins, (int)MathF.Ceiling((finalValue - initialValue) / (float)AmountPerCoin));
            for (var coin = 0; coin < coins; coin++)
            {
                // Once the target is out of sight there is nothing to fly to. The finally block
                // still runs, so the text jumps to the final value without counting.
                if (!target.IsVisible)
                    yield break;
                SendCoin(target);
                yield return Wait.Seconds(0.2);
            }

            // The last coin has already flown for 0.2 seconds of the loop, so it has landed when
            // the counting starts.
            yield return Wait.Seconds(FlightSeconds);
            // About an eighth of the gain, but at least 1, or a gain below 8 would never move on.
            // From 100 to 123 the step is 2: 102, 104 and so on to 122, then Math.Min stops it at
            // 123.
            var step = Math.Max((finalValue - initialValue) / 8, 1);
            for (var value = initialValue; value < finalValue;)
            {
                value = Math.Min(value + step, finalValue);
                coinText.Text = $"{value}";
                yield return Wait.Seconds(0.05);
            }
            yield return Wait.Seconds(0.2);
        }
        finally
        {
            coinText.Text = $"{finalValue}";
            Active = false;
            Controllers.GameBoardController.CoinAnimPlaying = false;
            // later: AdManager.ChangeBannerVisibility(true)
        }
    }

    /// <summary>
    /// Returns at once with a wait that lasts as long as the tween runs, so Fly can yield one
    /// growth after the other.
    /// </summary>
    private Wait Grow(float from, float to, double seconds)
    {
        var tween = Stage!.Loop.Tweens.Run(
            coinOrigin, from, to, seconds, scale => coinOrigin.Scale = new(scale), Curves.EaseOutQuad);
        return Wait.Until(() => !tween.IsRunning);
    }

    private void SendCoin(Node target)
    {
        var coin = new Picture("items/coin") { Anchor = new(0.5f), SizeDelta = new(CoinSize) };
        Add(coin);
        var start = coin.Position;
        // The target's centre is read anew at each step, so the coin follows a target that moves.
        // If the target is destroyed on the way, the coin stays where it is until the tween ends
        // and removes it.
        Stage!.Loop.Tweens.Run(coin, 0, 1, FlightSeconds, share =>
        {
            if (target.IsAlive)
                coin.Position = Vector2.Lerp(start, target.Center, share);
        }, Curves.EaseInOut, ended: _ => coin.Destroy());
    }
}

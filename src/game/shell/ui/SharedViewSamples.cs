/*
 * Gives each shared view a first showing and steps that repeat it with other input. Each method
 * gets a view that already exists and calls it the way a screen would, adding to the page what the
 * view needs beside it, such as a button to block or a number to fill.
 */
using Engine;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using Tqv.Utility;

namespace Tqv.UI.Views;

/// <summary>The shared views in the gallery. Each can be played again and again.</summary>
internal static class SharedViewSamples
{
    public static void Toast(ToastManager view, Exhibit exhibit)
    {
        Show(MessageState.ShowAndHide, ErrorMessages.InternetUnavailabilityMessage);
        exhibit.Step("again", () => Show(MessageState.ShowAndHide, ErrorMessages.DownLoadFailed));
        exhibit.Step("long", () => Show(MessageState.ShowAndHide, ErrorMessages.DsaReportingUnavailable));
        exhibit.Step("loading", () => Show(MessageState.Show, "Downloading Puzzle"));
        exhibit.Step("hide", () => Show(MessageState.Hide, ""));

        void Show(MessageState state, string text) => view.ShowMessage(state, text, 0.5f, MessageType.Loading);
    }

    /// <summary>Behind it a button that can't be pressed for two seconds.</summary>
    public static void Block(ScreenBlock view, Exhibit exhibit)
    {
        exhibit.Stage.Default.Page.Add(new ActionButton("Press me", () => exhibit.Tell("pressed"))
        {
            Anchor = new(0.5f), SizeDelta = new(440, ActionButton.Height),
        });
        exhibit.Step("clear", () => Show(0));
        exhibit.Step("dark", () => Show(0.75f));
        Show(0.75f);

        // Blocks first and then starts the routine that lifts the block after two seconds. With
        // opacity 0 the veil is clear, but the view is active and still keeps clicks away.
        void Show(float opacity)
        {
            view.SetState(true, opacity);
            exhibit.Stage.Loop.Routines.Start(End(), view);
        }

        IEnumerator<Wait?> End()
        {
            yield return Wait.Seconds(2);
            view.SetState(false, 0);
            exhibit.Tell("free again");
        }
    }

    /// <summary>
    /// The pill is both the target of the coins and the text that counts. A gain of 23 sends five
    /// coins; from 123 to 123 none flies and only the badge appears; a gain of 1400 reaches the
    /// limit of 20 coins.
    /// </summary>
    public static void Coins(CoinAnim view, Exhibit exhibit)
    {
        var coins = new Pill("100", "items/coin") { Anchor = new(1), AnchoredPosition = new(-24, -24) };
        exhibit.Stage.Default.Page.Add(coins);
        exhibit.Step("five coins", () => view.Play(coins, 100, 123, coins));
        exhibit.Step("none", () => view.Play(coins, 123, 123, coins));
        exhibit.Step("many", () => view.Play(coins, 100, 1500, coins));
        view.Play(coins, 100, 123, coins);
    }

    /// <summary>
    /// Both calls go to the same pop-up, so the step replaces its message and opens it again.
    /// </summary>
    public static void Error(ErrorPopUp view, Exhibit exhibit)
    {
        view.Initialize("Unable to download the puzzle. Please try in sometime.");
        exhibit.Step("another", () => view.Initialize(ErrorMessages.ChatUnavailable));
    }
}

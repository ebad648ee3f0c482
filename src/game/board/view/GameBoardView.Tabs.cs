using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

// The power-ups: their tabs, their toasts, and the panel before a replay.
public sealed partial class GameBoardView
{
    private const string TimedAnimation = "timed_powerup_gameboard_animation";

    private readonly PowerupSelection powerupSelection;
    private string seeWrongInfoText = "See Wrong turned ON";
    private bool tutorialSeeWrong;
    private int expiryNudgeShownCount;
    private int expirySheenShownCount;
    private Routine? countdown;
    private Routine? sheen;
    private Routine? seeWrongToast;

    /// <summary>One shows at a time, over the timer, where it hides nothing of the puzzle.</summary>
    private Toast? toast;

    /// <summary>The tab that the toast says will expire.</summary>
    private PowerUpTab? nudged;

    /// <summary>A tab was pressed: "SeeWrong", "LetterBlast" or "RevealWord".</summary>
    public event Action<string>? UseHint;

    /// <summary>The play button of the panel.</summary>
    public event Action? PlayPowerup;

    /// <summary>A timed power-up has run out.</summary>
    public event Action? RefreshPowerUpTabs;

    public PowerUpBar Tabs => tabs;

    private static JTrackManager? Track => GameMvt.InstanceOrNull?.JTrackManager;

    public void HintPressed(string id)
    {
        if (tabs.Find(id) is { Expiry: not null, PowerUp.TrackName: var name } tab)
        {
            if (nudged == tab)
                Track?.TrackUITap(TimedAnimation, "toast", $"{expirySheenShownCount}", name, MinutesOf(tab));
            if (tab.IsShining)
                Track?.TrackUITap(TimedAnimation, "shine", $"{expiryNudgeShownCount}", name, MinutesOf(tab));
        }
        Raise(UseHint, id);
    }

    /// <summary>Costs come as debits, below zero.</summary>
    public void SetHintCost(int seeWrongCost, int letterBlastCost, int revealWordCost) =>
        (tabs.SeeWrong.Price, tabs.LetterBlast.Price, tabs.RevealWord.Price) =
            (Math.Abs(seeWrongCost), Math.Abs(letterBlastCost), Math.Abs(revealWordCost));

    /// <param name="powerup">The one that is offered for a video: its tab stays as it is.</param>
    public void SetHintAmounts(int letterBlastAmount, int revealWordAmount,
        WeeklyChallengeInventoryItem powerup = WeeklyChallengeInventoryItem.None)
    {
        if (powerup != PowerUp.LetterBlast.Item)
            tabs.LetterBlast.Stock = letterBlastAmount;
        if (powerup != PowerUp.RevealWord.Item)
            tabs.RevealWord.Stock = revealWordAmount;
    }

    /// <param name="midiLetters">What a Letter Blast brings on a midi.</param>
    public void SetHintText(int midiLetters) => tabs.LetterBlast.Title = gridType switch
    {
        ShowPuzzleGridType.mini => "5 Letters",
        ShowPuzzleGridType.midi => $"{midiLetters} Letters",
        _ => "10 Letters",
    };

    /// <param name="canAutoCheck">See Wrong is paid for in this puzzle.</param>
    public void UpdateSeeWrongIcon(bool canAutoCheck, bool seeWrong, int seeWrongAvailable)
    {
        var tab = tabs.SeeWrong;
        if (canAutoCheck)
        {
            if (tab.IsOn == true && !seeWrong)
                TellOfSeeWrong("See Wrong turned OFF", Motion.ToastStay);
            else if (seeWrong && tab is { IsOn: not true, ShowsPrice: false, Expiry: null } && !tutorialSeeWrong)
                TellOfSeeWrong("See Wrong turned ON", Motion.ToastStay);
            else if (tab.IsFree)
                TellOfSeeWrong(seeWrongInfoText, Motion.ToastStay / 2);
        }
        (tab.IsOn, tab.Stock) = (canAutoCheck ? seeWrong : null, seeWrongAvailable);
    }

    /// <summary>Says something about mistakes, where it hides none of them.</summary>
    public void TellOfMistakes(string text) => Start(ShowToast(tabs.SeeWrong, text, Motion.ToastStay));

    /// <summary>A tutorial tells that See Wrong is on, so no toast has to.</summary>
    public void SetTutorialSeeWrongOn() => tutorialSeeWrong = true;

    public void MarkHintsAsFree(bool isFree) => Array.ForEach(tabs.Tabs, tab => tab.IsFree = isFree);

    public void EnableFreeLabel(string hintId, bool state) => tabs.Find(hintId)?.IsFree = state;

    public void SetHintExpiryTimer(
        DateTime? seeWrongExpiryTime, DateTime? letterBlastExpiryTime, DateTime? revealWordExpiryTime,
        string? puzzleDate)
    {
        (tabs.SeeWrong.Expiry, tabs.LetterBlast.Expiry, tabs.RevealWord.Expiry) =
            (seeWrongExpiryTime, letterBlastExpiryTime, revealWordExpiryTime);
        foreach (var tab in tabs.Tabs.Where(static tab => tab.Expiry is not null))
        {
            Track?.TrackUITap("gameboard", puzzleDate, "powerup_timed", tab.PowerUp.TrackName, MinutesOf(tab));
            countdown ??= Start(CountDown());
        }
    }

    /// <summary>Lets the tabs with timed power-ups shine now and then, until it is stopped.</summary>
    /// <param name="animationSeconds">Between two times.</param>
    public void AnimatePowerUpSheen(
        bool seeWrongAvailable, bool letterBlastAvailable, bool revealWordAvailable, int animationSeconds)
    {
        if (sheen is not null)
            return;
        bool[] wanted = [seeWrongAvailable, letterBlastAvailable, revealWordAvailable];
        var shining = tabs.Tabs.Where((_, index) => wanted[index]).ToList();
        shining.ForEach(TrackShown);
        sheen = Start(Shine(shining, animationSeconds));
        expirySheenShownCount++;
    }

    public void StopPowerUpSheenAnimation()
    {
        sheen?.Stop();
        sheen = null;
    }

    /// <summary>Says that a timed power-up will soon run out, once on a board.</summary>
    public void ShowExpiryPowerUpNudge(PowerUp type)
    {
        if (expiryNudgeShownCount > 0 || tabs.Find(type.Id) is not { } tab)
            return;
        TrackShown(tab);
        Start(Nudge(tab));
        expiryNudgeShownCount++;
    }

    /// <summary>Shows the panel over the veil, or takes both away with the panel's rows.</summary>
    public void SetPowerupOverlay(bool state, int amount)
    {
        powerupSelection.Active = overlay.Active = state;
        powerupSelection.Coins = amount;
        if (!state)
            powerupSelection.ClearRows();
    }

    /// <summary>Adds a power-up to the panel.</summary>
    /// <param name="callback">Hears that the player has switched it on or off.</param>
    public void SetPowerup(WeeklyChallengeInventoryItem powerup, int amount, int cost, bool enabled, bool isW2e,
        Action<WeeklyChallengeInventoryItem, bool> callback)
    {
        var row = new PowerupSelector();
        powerupSelection.AddRow(row);
        row.Initialize(powerup, enabled, amount, isW2e, cost);
        row.StateChanged += callback;
    }

    private static int MinutesOf(PowerUpTab tab) => (int)(tab.Expiry - TimeUtils.Now).GetValueOrDefault().TotalMinutes;

    private static IEnumerable<Wait?> Shine(List<PowerUpTab> shining, int pause)
    {
        while (true)
        {
            shining.ForEach(static tab => tab.IsShining = true);
            try
            {
                yield return Wait.Seconds(1);
            }
            finally
            {
                shining.ForEach(static tab => tab.IsShining = false);
            }
            yield return Wait.Seconds(pause);
        }
    }

    private void PlayPressed()
    {
        Raise(PlayPowerup);
        SetPowerupOverlay(false, -1);
    }

    private void TrackShown(PowerUpTab tab)
    {
        if (tab is { Expiry: not null, PowerUp.TrackName: var name })
            Track?.TrackUIView(TimedAnimation, "shine", $"{expiryNudgeShownCount}", name, MinutesOf(tab));
    }

    private IEnumerable<Wait?> CountDown()
    {
        do
        {
            Array.ForEach(tabs.Tabs, static tab => tab.ShowPill());
            yield return Wait.Seconds(1);
        }
        while (!tabs.Tabs.Any(static tab => tab.Expiry <= TimeUtils.Now));
        countdown = null;
        Raise(RefreshPowerUpTabs);
    }

    private IEnumerable<Wait?> Nudge(PowerUpTab tab)
    {
        yield return Wait.Until(() => toast is null);
        yield return Wait.Seconds(1);
        foreach (var wait in ShowToast(tab, $"{tab.Title} expires soon!", Motion.ToastStay, isNudge: true))
            yield return wait;
    }

    /// <summary>Takes the place of its own older news, which would be wrong by now.</summary>
    private void TellOfSeeWrong(string text, double seconds)
    {
        seeWrongInfoText = text;
        seeWrongToast?.Stop();
        seeWrongToast = Start(ShowToast(tabs.SeeWrong, text, seconds));
    }

    private IEnumerable<Wait?> ShowToast(PowerUpTab tab, string text, double seconds, bool isNudge = false)
    {
        while (toast is not null)
            yield return null;
        var shown = toast = new(text, new Picture { Source = tab.Icon });
        nudged = isNudge ? tab : null;
        shown.Opacity = 0;
        screen.Insert(screen.Children.ToList().IndexOf(solvedVeil), shown);
        PlaceToast();
        try
        {
            Fade(shown, 1, Motion.ToastFade);
            yield return Wait.Seconds(seconds);
            Fade(shown, 0, Motion.ToastFade);
            yield return Wait.Seconds(Motion.ToastFade);
        }
        finally
        {
            shown.Destroy();
            (toast, nudged) = (null, null);
        }
    }

    private void PlaceToast() => toast?.Box = SKRect.Create(
        layout.TopBar.MidX - toast.Size.X / 2, layout.TopBar.MidY - toast.Size.Y / 2, toast.Size.X, toast.Size.Y);
}

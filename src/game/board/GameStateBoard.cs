using Tqv.Core;
using Tqv.UI.Controllers;
using Tqv.UI.Views;
using static Tqv.Core.PuzzleManager;

namespace Tqv.GameStates;

/// <summary>The screen on which a puzzle is solved. The pop-ups before a puzzle tell it when play begins.</summary>
public sealed class GameStateBoard : GameStateBase<GameModeBoardContext>
{
    /// <summary>Null until the view is there.</summary>
    public GameBoardController? Controller { get; private set; }

    protected override string FailureMessage => "This puzzle could not be opened.";

    public override void OnAdd() => CreateView<GameBoardView>(view => Controller = new(new(), view, Context));

    public override void OnActivate(Action? activated)
    {
        base.OnActivate(activated);
        Controller?.UpdateData();
    }

    /// <param name="onPlayTrigger">Called for daily puzzles only, not for those of packs and events.</param>
    public void OnPlay(bool setPaymentDone, bool triggerLetterBlast, bool triggerRevealWord, Action? onPlayTrigger)
    {
        Controller?.StartGame(setPaymentDone, triggerLetterBlast, triggerRevealWord);
        if (Context.showPuzzleOrigin is ShowPuzzleOrigin.today or ShowPuzzleOrigin.archives or ShowPuzzleOrigin.replay
            or ShowPuzzleOrigin.dbc)
            onPlayTrigger?.Invoke();
        GameMvt.Instance.JTrackManager.AccumulatePuzzlesStartedForSession();
    }

    public void OnReplay(Action? onReplayTrigger)
    {
        Controller?.ReplayPuzzlePaid();
        onReplayTrigger?.Invoke();
        GameMvt.Instance.JTrackManager.AccumulatePuzzlesStartedForSession();
    }

    public void StopTimer() => Controller?.StopTimer();
}

public sealed class GameModeBoardContext : GameModeContextBase
{
    /// <summary>The puzzle's row in the player's database.</summary>
    public int puzzleID;

    public ShowPuzzleOrigin showPuzzleOrigin;

    /// <summary>The puzzle has to be paid for when play begins.</summary>
    public bool paymentDue;

    public ShowPuzzleGridType showPuzzleGridType;

    /// <summary>It was earned by watching a video.</summary>
    public bool isW2EPuzzle;

    public bool isExpiringPuzzle;

    public string remainingTimeToExpire = "";

    /// <summary>What analytics call the place where the player asked for it.</summary>
    public string entryFrom = "home_page";

    // later: ThemedEvent's themedPuzzleNumber and showPreLevel
}

using Engine;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.GameStates;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Controllers;

// What goes with the player's input; saving, leaving and playing again. The input itself takes its way in BoardLink.
public sealed partial class GameBoardController
{
    private const string NotSaved = "Your letters can't be saved just now. Is the disk full?";

    private bool hasUnsavedChange;
    private bool isSavingBroken;

    /// <summary>Ends when the server has heard that the puzzle is played again, or can't hear it.</summary>
    private Task replayReport = Task.CompletedTask;

    private string? SelectedDirection => puzzleController.SelectedEntry?.Direction.ToString();

    /// <summary>Empties the solved puzzle and lets play begin again.</summary>
    public void ReplayPuzzlePaid() => Start(ReloadGrid());

    /// <summary>Saves the puzzle here and, unless it is solved, on the server.</summary>
    public void SavePuzzle()
    {
        SavePuzzleLocal();
        if (!puzzleController.Completed)
            SavePuzzleToRnx();
    }

    /// <summary>Tells the player when there is no network.</summary>
    private static bool CheckAndShowInternetError()
    {
        if (Reachability.Current != 0)
            return false;
        GameStateManager.ShowNoConnection(triggerCallback: false, genericMessage: false, ErrorMessages.HintUnavailable);
        return true;
    }

    private void BeforeInput(BoardInput input)
    {
        // later: StarterPuzzleTutorialGameBoardController stops its toasts, and has its own gates
        switch (input)
        {
            case BoardInput.Turn:
                TrackTap("clue_prompt", SelectedDirection);
                break;
            case BoardInput.Next:
                TrackTap("next_clue", SelectedDirection);
                break;
            case BoardInput.Previous:
                TrackTap("previous_clue", SelectedDirection);
                break;
            case BoardInput.SwitchView:
                TrackTap(GridVisible ? "list_view" : "reg_view", "");
                break;
        }
    }

    private void AfterInput(BoardInput input)
    {
        CountForOffers(input);
        switch (input)
        {
            case BoardInput.Letter:
                game.GameEventManager.FireEvent(GameEventManager.KeyBoardLetterInput, link.LastLetter);
                break;
            case BoardInput.SwitchView when GridVisible:
                gridViewCount++;
                break;
            case BoardInput.SwitchView:
                TrackView();
                break;
        }
    }

    private void SaveChanges()
    {
        if (hasUnsavedChange)
            SavePuzzleLocal();
    }

    private void SavePuzzleLocal()
    {
        var isSaved = Database.TryWrite(database => database.TqvDatabase.Transact(() =>
        {
            database.PuzzleDatabase.SavePuzzle(context.puzzleID, Puzzle, puzzleController.SaveState());
            database.SettingDatabase.SaveSetting(
                UserSettings.LastPuzzleIDKey, StringUtil.ToStringInvariant(context.puzzleID));
        })) && Database.TqvDatabase.IsOnDisk;
        if (!isSaved && !isSavingBroken && !disposed)
            game.ViewManager.ShowToast(NotSaved);
        hasUnsavedChange = isSavingBroken = !isSaved;
    }

    private void SavePuzzleToRnx() => game.Forget(game.PuzzleManager.PuzzleSyncManager.OnPuzzleSaved(puzzleController));

    private void HanldeNativeBackButtonPressOnAndroid(string eventId, object[]? data)
    {
        if (game.GameStateManager.Current<GameStateBoard>())
            HandleBackButtonPressed();
    }

    private void HandleBackButtonPressed()
    {
        if (CoinAnimPlaying || isCelebrating)
            return;
        SavePuzzle();
        // later: the explore section of home has its cards loaded anew
        GameStateManager.ExitPuzzleOverlay(origin, Exit);
        TrackTap("back", StringUtil.ToStringInvariant(puzzleController.TimerElapsed), Puzzle.CompletionPercent);
    }

    private void Exit(string result)
    {
        view.canStartTimer = false;
        StopTimer();
        game.FrenzyModeManager.SaveFrenzyDataToBlob();
        TrackLeave("go_back");
    }

    private void HandleShopButtonPressed()
    {
        if (AnimationPlaying)
            return;
        // The timer runs on as long as there is no shop whose closing would start it again.
        GameStateManager.NotYet("StateShopScreen");
        var balance = game.CoinManager.CoinBalance;
        TrackTap("coins", "", balance);
        Track.TrackSocial("coins", "gameboard", null, null, null, null, "", balance);
    }

    private IEnumerator<Wait?> ReloadGrid()
    {
        if (!gameboardLoaded)
            yield return Wait.Until(() => gameboardLoaded);
        puzzleController.ClearGrid(selectFirstEntry: true, uncheck: true);
        puzzleController.Initialize(Puzzle, null);
        view.SetTime(puzzleController.TimerElapsed);
        Database.TryWrite(database => game.Forget(replayReport = game.PuzzleManager.PuzzleSyncManager.OnPuzzleReplayed(
            BackendPuzzleIdentifer,
            () =>
            {
                database.PuzzleDatabase.ResetPuzzle(context.puzzleID, new(Puzzle, puzzleController.SaveState()));
                PuzzlePayment.Settle(database, puzzleController);
            })));
        UpdateData();
        if (!SetW2ePowerupSelector())
            Start(ReplayCallback());
    }

    private IEnumerator<Wait?> ReplayCallback()
    {
        yield return WaitForServer(replayReport);
        origin = ShowPuzzleOrigin.replay;
        StartTimer();
        SavePuzzle();
        TrackReplay();
    }

    /// <summary>Waits a moment at most: what a slow server has to hear is stored, and is told later.</summary>
    private static Wait WaitForServer(Task answer) => Wait.Until(() => answer.IsCompleted, mostSeconds: 2);
}

using Norvo.Core.Net;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.UI.Views;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>The one way from a date to its board: finds the daily puzzle in the store, or fetches it first if it is
/// missing or damaged. Until that board is there or the player has read why not, further wishes come to nothing.
/// </summary>
public sealed class DailyPuzzleOpener(TqvGame game)
{
    public const string DownloadFailed = "Unable to download the puzzle. Please try in sometime.";

    private const float ToastSeconds = 0.5f;

    private bool isOpening;

    /// <summary>What the command line asks for; it is opened over home, once.</summary>
    public static DailyDate? AskedFor { get; set; }

    private PuzzleDatabase Store => game.LocalDatabaseManger.PuzzleDatabase;

    /// <param name="entryFrom">The screen that asks, for analytics.</param>
    public void Open(DailyDate date, ShowPuzzleOrigin origin, string entryFrom)
    {
        if (!isOpening)
            game.Forget(OpenBoard(date, origin, entryFrom));
    }

    /// <summary>A past one as the calendar opens it, and so it may have a price.</summary>
    public void OpenAskedFor()
    {
        if (AskedFor is not { } date)
            return;
        AskedFor = null;
        var daily = game.PuzzleManager.DailyPuzzleAgent;
        if (date.Real == game.Today)
            Open(date, ShowPuzzleOrigin.today, "home_page");
        else if (date.Real < game.Today && date.Real >= daily.GetEarliestDateAvailable(date.Size))
            Open(date, ShowPuzzleOrigin.archives, "calendar");
        else
            game.ViewManager.ShowErrorPopUp(
                $"There is no {date.Size} puzzle of {DailyPuzzleAgent.FormatDate(date.Real)}.");
    }

    private async Task OpenBoard(DailyDate date, ShowPuzzleOrigin origin, string entryFrom)
    {
        isOpening = true;
        PuzzleRecord? record = null;
        try
        {
            record = Store.GetAnyPuzzleRecord(date.Stored) is { IsProxy: false } stored
                && !PuzzleRepair.IsNeeded(Store, stored) ? stored : await Download(date, origin, entryFrom);
            if (record is not null)
                GameStateManager.StateGameBoard(
                    record.ID, origin, isW2EPuzzle: false, entryFrom,
                    needToPay: record.PaymentDue && origin != ShowPuzzleOrigin.today, date.Size);
        }
        finally
        {
            // A board waits for the pop-ups too, and comes first.
            if (record is null)
                isOpening = false;
            else
                GameStateManager.AfterPopups(() => isOpening = false);
        }
    }

    /// <returns>Null when the player was told that it can't be had.</returns>
    private async Task<PuzzleRecord?> Download(DailyDate date, ShowPuzzleOrigin origin, string entryFrom)
    {
        var views = game.ViewManager;
        if (Reachability.Current == 0)
        {
            views.ShowToast(ErrorMessages.InternetUnavailabilityMessage);
            return null;
        }
        var isNew = Store.GetAnyPuzzleRecord(date.Stored) is null;
        views.SetScreenBlock(true, 0);
        views.ShowToast(MessageState.Show, SinglePuzzleDownloader.WaitMessage, ToastSeconds, MessageType.Loading);
        int? id;
        try
        {
            id = await game.Await(game.PuzzleManager.SinglePuzzleDownloader.Acquire(
                new DatePuzzleToken(game.PuzzleManager.DailyPuzzleAgent, date.Stored), origin, entryFrom));
        }
        finally
        {
            views.ShowToast(MessageState.Hide, "", ToastSeconds, MessageType.Loading);
            views.SetScreenBlock(false, 0);
        }
        if (id is null)
        {
            views.ShowErrorPopUp(DownloadFailed);
            return null;
        }
        // Also today's, which is free only if it is begun today.
        if (isNew)
            Store.SetField(PuzzleDatabase.PuzzleColumn.payment_due, bool.TrueString, id.Value);
        return Store.GetAnyPuzzleRecord(date.Stored);
    }
}

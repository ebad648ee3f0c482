using Norvo.Core.Util;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.RNX.Dto;
using Tqv.SQLite;

namespace Tqv.Game.Managers;

// A server that had to go back to an older copy of its file has forgotten the latest solves, and is told them again.
public sealed partial class PuzzleSyncManager
{
    /// <summary>By its beginning it is forgotten with the player's puzzles.</summary>
    private const string ServerStarsKey = "PuzzlesSolvedServerStars";

    private bool hasReminders;

    /// <summary>As many as the server has confirmed. They never become fewer by themselves.</summary>
    private int ServerStars
    {
        get => StringUtil.ParseInt(database.SettingDatabase.LoadSetting(ServerStarsKey, ""), 0);
        set => database.SettingDatabase.SaveSetting(ServerStarsKey, StringUtil.ToStringInvariant(value));
    }

    private void NoteServerStars(int stars)
    {
        var missing = ServerStars - stars;
        if (missing == 0)
            return;
        database.TqvDatabase.Transact(() =>
        {
            // Each solve has a star at least, and one that is told twice does no harm.
            foreach (var record in PuzzleRecord.SelectPuzzlesByQualifier(database.TqvDatabase, $"""
                WHERE completed_datetime_UTC != '' AND sync_data = '' AND source_moniker = {DailyPuzzleAgent.Moniker}
                ORDER BY completed_datetime_UTC DESC LIMIT {Math.Max(0, missing)}
                """))
                AddReminder(record.ID, record.Published!.Value);
            ServerStars = stars;
        });
    }

    private void AddReminder(int id, DateTime storedDate)
    {
        var controller = new PuzzleController();
        controller.Initialize(database.PuzzleDatabase.LoadPuzzle(id, out var state), state);
        var seconds = controller.TimerElapsed;
        var completion = new PuzzleCompletion(
            CreatePuzzleDataFrom(controller, id, "daily", seesWrong: false), seconds,
            getStarCount(seconds, DailyDate.FromStored(storedDate).Size));
        database.UnpostedDatabase.Add(
            database.Owner, PuzzleId.Of(storedDate), UnpostedKind.complete, GameServerJson.Write(completion));
        hasReminders = true;
    }

    private async Task RemindServer()
    {
        if (!hasReminders)
            return;
        hasReminders = false;
        await PostChanges();
    }
}

/*
 * Hooks the process's unhandled-exception event and, when it fires, writes crash.txt, stores the
 * time in the preferences and counts the crash in the analytics. Init must come first, since
 * Report needs its folder; SetPlayer may follow once the player is known.
 */
using System.Globalization;
using Engine;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Core;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Leaves a file in the data folder when the program dies of an error. Nothing is sent.</summary>
public static class CrashReporter
{
    public const string LAST_CRASH_TIME = "bsCrashTime";

    private static DataFolder? folder;
    private static string player = "nobody";

    /// <summary>Null if the last crash is unknown.</summary>
    public static DateTime? GetLastCrashTime() =>
        DateTime.TryParseExact(KeyValueStore.GetString(LAST_CRASH_TIME), TimeUtils.DATETIME_FORMAT,
            CultureInfo.InvariantCulture, DateTimeStyles.None, out var time)
            ? time
            : null;

    /// <summary>Only the first call counts.</summary>
    public static void Init(DataFolder? dataFolder)
    {
        // A null or read-only folder leaves the hook unset, so a later call can still succeed. A
        // game restarted in the same process adds no second handler.
        if (folder is not null || dataFolder is not { IsWritable: true })
            return;
        folder = dataFolder;
        AppDomain.CurrentDomain.UnhandledException += (_, args) => Report(args.ExceptionObject);
    }

    /// <summary>
    /// A null id, zero or a negative one gives "nobody".
    /// </summary>
    public static void SetPlayer(Pid? playerId) => player = playerId is { Value: > 0 } id ? $"{id}" : "nobody";

    internal static void Report(object error)
    {
        var time = TimeUtils.DateTimeString(TimeUtil.CurrentDateTime().ToLocalTime());
        // FileMode.Create replaces the file of an earlier crash.
        using (var file = OwnerOnly.OpenFile(Path.Combine(folder!.Path, "crash.txt"), FileMode.Create))
        using (var report = new StreamWriter(file))
            report.WriteLine(
                $"{time}\nplayer {player}\nversion {Constants.AppVersion}\nin the background: "
                + $"{TqvGame.IsBackgrounded}\n{error}");
        KeyValueStore.SetString(LAST_CRASH_TIME, time);
        KeyValueStore.Preferences.Save();
        // The game may not exist yet, hence the null checks; a thrown object that is no Exception
        // is reported with an empty message.
        GameMvt.InstanceOrNull?.JTrackManager?.TrackCrash((error as Exception)?.Message ?? "");
    }
}

/*
 * Loads the configuration from two sources that start together: the copy in the preferences and
 * the server. The server's answer is applied only after the stored copy has been dealt with, so
 * the newer one wins. Take is the one way in for both; it sets Config and Status and passes the
 * values to BackendSettings. Each source completes its own loading step, also when it brings
 * nothing, so that the start can go on.
 */
using System.Text.Json;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.RNX.Dto;

namespace Tqv.RNX;

/// <summary>The game server's configuration: that of the last run first, then the newest.</summary>
public sealed class TqvSettings
{
    public const string PreferenceKey = "rnx_tqv_settings";

    private readonly TqvGame game;

    public TqvSettings(TqvGame game)
    {
        this.game = game;
        // The argument is evaluated first, so reading the stored copy has begun before the request
        // is prepared. Its task is passed on to be awaited there.
        game.Forget(InitializeFromRnx(InitializeFromPreference()));
    }

    public enum LoadStatus
    {
        /// <summary>
        /// The value before either source has delivered, as it is the enum's default.
        /// </summary>
        NotFound = 0,
        Error = 1,
        LocalCached = 2,
        RemoteCached = 3,
    }

    /// <summary>Null until the server has answered for the first time.</summary>
    public CrosswordVavozConfig? Config { get; private set; }

    public LoadStatus Status { get; private set; }

    private async Task InitializeFromPreference()
    {
        game.GameLoadingManager.StartTask(GameLoadingStep.LoadSettingsCached);
        try
        {
            // The first record of a run takes as long as a frame to read.
            var text = game.Preferences.GetString(PreferenceKey);
            // Parsed on a worker thread to keep the frame free, then brought back to the main
            // thread, where Take runs.
            var reading = Task.Run(() => GameServerJson.ReadOrNull<CrosswordVavozConfig>(text)).OnMainThread();
            if (await game.Await(reading) is { } kept)
                Take(kept, LoadStatus.LocalCached);
        }
        catch (JsonException)
        {
            Log<TqvSettings>.Warn("The stored configuration is damaged, and dropped.");
            // Deleted so that the next run doesn't stumble over the same text.
            game.Preferences.DeleteKey(PreferenceKey);
        }
        // Config can come only from the stored copy at this point, because the server's answer
        // waits for this method to end.
        game.GameLoadingManager.SetTaskCompleted(GameLoadingStep.LoadSettingsCached, Config is not null);
    }

    private async Task InitializeFromRnx(Task stored)
    {
        var loading = game.GameLoadingManager;
        var isOnline = await loading.Try(
            GameLoadingStep.LoadSettingsRemote, static () => Task.FromResult(Reachability.Current != 0), game.Ended);
        // Null when the connection check didn't succeed; it is then treated like a failed answer.
        var answer = isOnline ? await game.Await(game.RnxApiPackage.Vavoz.Config()) : null;
        // Without this wait, a slow read of the stored copy could overwrite the server's newer
        // configuration.
        await stored;
        if (answer is { IsSuccessful: true })
        {
            // Kept for the next run, which starts with it before the server has answered.
            game.Preferences.SetString(PreferenceKey, GameServerJson.Write(answer.SuccessValue));
            Take(answer.SuccessValue, LoadStatus.RemoteCached);
        }
        else if (Config is null)
        {
            // Set only if there is no configuration at all. With a stored one the status stays
            // LocalCached, and the remote step below still completes as failed.
            Status = LoadStatus.Error;
        }
        loading.SetTaskCompleted(GameLoadingStep.LoadSettingsRemote, Status == LoadStatus.RemoteCached);
    }

    private void Take(CrosswordVavozConfig config, LoadStatus status)
    {
        Config = config;
        Status = status;
        BackendSettings.LoadSettings(config);
    }
}

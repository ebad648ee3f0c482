using System.Threading;
using Norvo.Core.JLogger;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Tells the game some minutes before its session ends. Sessions that live longer than a day are left to end.
/// </summary>
public sealed class WuxTokenExpirationWatcher : IDisposable
{
    private static readonly TimeSpan LongestWait = TimeSpan.FromDays(1);

    private readonly AuthenticationFlowSettings settings;
    private readonly IApplicationLifecycleConsumer lifecycle;

    /// <summary>Null when there is nothing to tell.</summary>
    private WuxTokenExpirationInfo? pending;

    private CancellationTokenSource? timer;

    public WuxTokenExpirationWatcher(AuthenticationFlowSettings settings, IApplicationLifecycleConsumer lifecycle)
    {
        this.settings = settings;
        this.lifecycle = lifecycle;
        lifecycle.Paused += OnPaused;
    }

    public bool IsFeatureActive => settings.TokenExpirationWarningMinutes > 0;

    public void OnNewTokenReceived(WuxToken? token)
    {
        OnLogout();
        if (!IsFeatureActive || token is null)
            return;
        pending = new(token, TimeUtil.CurrentDateTime() + (token.ExpiresAt - token.IssuedAt));
        StartTimer();
    }

    public void OnLogout()
    {
        timer?.Cancel();
        pending = null;
    }

    public void Dispose()
    {
        OnLogout();
        lifecycle.Paused -= OnPaused;
    }

    private void OnPaused(bool paused)
    {
        if (paused)
            timer?.Cancel();
        else
            StartTimer();
    }

    private void StartTimer()
    {
        timer?.Cancel();
        timer = new();
        if (pending is { } info)
            _ = TellInTime(info, timer.Token);
    }

    private async Task TellInTime(WuxTokenExpirationInfo info, CancellationToken cancellation)
    {
        try
        {
            var warning = TimeSpan.FromMinutes(settings.TokenExpirationWarningMinutes);
            var delay = info.ExpectedExpirationTimeUtc - warning - TimeUtil.CurrentDateTime();
            if (delay > TimeSpan.Zero && delay <= LongestWait)
                await TaskUtil.Delay(delay, cancellation);
            else
                pending = null;
            if (delay <= LongestWait && !cancellation.IsCancellationRequested)
                settings.AuthenticationFlowCallbacks.OnWuxTokenExpirationPending(info);
        }
        catch (OperationCanceledException)
        {
            // Another token has come, or the game rests.
        }
        catch (Exception trouble)
        {
            Log<WuxTokenExpirationWatcher>.Error(
                trouble, "Wux Token Expiration timer had unexpected exception: {0}", trouble.Message);
        }
    }
}

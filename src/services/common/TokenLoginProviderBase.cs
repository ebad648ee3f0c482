/*
 * Holds the event and the dispose pattern for login providers, which supply Login, Logout and
 * Dispose(bool).
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>Signs a player in who brings a token along.</summary>
public abstract class TokenLoginProviderBase : IDisposable
{
    public event EventHandler? SessionExpired;

    public abstract Task<Result<ServiceClientTokenError>> Login(string? token);

    public abstract void Logout();

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    protected abstract void Dispose(bool disposing);

    /// <summary>
    /// Only the declaring class can raise an event, so derived ones call this. Subscribers get the
    /// provider as the sender.
    /// </summary>
    protected void RaiseSessionExpired() =>
        EventsUtil.SafeInvoke(SessionExpired, Log<TokenLoginProviderBase>.Instance, this, EventArgs.Empty);
}

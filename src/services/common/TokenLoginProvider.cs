/*
 * Signs in and out on a service client that it is given, and passes the client's SessionExpired on
 * as its own. It listens only after a successful Login, until the next Login, Logout or Dispose.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

public sealed class TokenLoginProvider(ServiceClientBase serviceClient) : TokenLoginProviderBase
{
    private bool disposed;

    public override async Task<Result<ServiceClientTokenError>> Login(string? token)
    {
        if (!IsUsable())
            return Result<ServiceClientTokenError>.Error(ServiceClientTokenError.Internal, "Initialization Error");
        serviceClient.SessionExpired -= PassOn;
        var result = await serviceClient.SetSessionFromToken(token);
        // Dispose may have run during the await; subscribing then would keep the client holding on
        // to this object.
        if (result.IsSuccessful && !disposed)
        {
            // Two logins at once must not have it passed on twice.
            serviceClient.SessionExpired -= PassOn;
            serviceClient.SessionExpired += PassOn;
        }
        return result;
    }

    public override void Logout()
    {
        if (!IsUsable())
            return;
        // Comes first, so that clearing the session can't be passed on as an expiry.
        serviceClient.SessionExpired -= PassOn;
        serviceClient.SetSession(null);
    }

    protected override void Dispose(bool disposing)
    {
        disposed = true;
        serviceClient.SessionExpired -= PassOn;
    }

    private bool IsUsable() => Preconditions.False(disposed, "disposed");

    private void PassOn(object? sender, EventArgs args) => RaiseSessionExpired();
}

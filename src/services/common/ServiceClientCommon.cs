using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.Common;

/// <summary>Knows for whom requests speak, and tells when they can.</summary>
public abstract class ServiceClientCommon : ServiceClientBase
{
    private TaskCompletionSource ready = new();
    private readonly TaskCompletionSource readyInternalAuth = new();
    private ServiceSession? session;

    public override event EventHandler<AuthenticationFailedEventArgs>? AuthenticationFailed;

    public override event EventHandler? Ready;

    public override event EventHandler? ReadyInternalAuth;

    public override bool HasUserAuth => !IsDisposed && session is { HasToken: true } && !IsInternalAuth;

    public override bool HasInternalAuth => !IsDisposed && IsInternalAuth;

    public override ServiceSession? Session => IsUsable() ? session : null;

    protected bool IsDisposed { get; private set; }

    protected bool IsInternalAuth { get; private set; }

    protected long? JtAppLoadId { get; private set; }

    public override Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, string? request = null, ServiceSession? session = null,
        ServicesSettings? settings = null, Headers? headers = null) =>
        IsUsable(uri) ? DoRequest(uri, method, request, session, settings, headers) : Refuse();

    public override Task<ServiceClientResult<string>> SimpleRequestString(
        string uri, WebMethod method, string? jsonStr, Headers? headers, ServicesSettings? settings = null) =>
        IsUsable(uri) ? DoSimpleRequest(uri, method, jsonStr, headers, settings) : Refuse();

    public override Task? WaitForReady() => IsUsable() ? ready.Task : null;

    public override Task? WaitForReadyInternalAuth() => IsUsable() ? readyInternalAuth.Task : null;

    public override void SetInternalAuth()
    {
        if (!IsUsable())
            return;
        IsInternalAuth = true;
        readyInternalAuth.TrySetResult();
        ReadyInternalAuth?.Invoke(this, EventArgs.Empty);
    }

    /// <summary>Taking the session away makes nobody wait who did not wait before.</summary>
    public override void SetSession(ServiceSession? session)
    {
        if (!IsUsable())
            return;
        this.session?.TokenSet -= TellReadiness;
        this.session = session;
        if (session is null)
            return;
        session.TokenSet += TellReadiness;
        TellReadiness(session, EventArgs.Empty);
    }

    public override async Task<Result<ServiceClientTokenError>> SetSessionFromToken(string? token)
    {
        var result = await new ServiceClientToken(this).SessionFromToken(token);
        if (result.IsSuccessful)
            SetSession(result.SuccessValue);
        else
            Log<ServiceClientCommon>.Error("SetSessionFromToken Error: {0}", result.ErrorInfo);
        return result;
    }

    public override void SetJtAppLoadId(long? jtAppLoadId)
    {
        if (IsUsable())
            JtAppLoadId = jtAppLoadId;
    }

    /// <summary>Sends a request for the player or the app.</summary>
    protected abstract Task<ServiceClientResult<string>> DoRequest(
        string uri, WebMethod method, string? jsonStr, ServiceSession? session, ServicesSettings? settings,
        Headers? headers);

    /// <summary>Sends a request for nobody.</summary>
    protected abstract Task<ServiceClientResult<string>> DoSimpleRequest(
        string uri, WebMethod method, string? jsonStr, Headers? headers, ServicesSettings? settings);

    /// <summary>Called for each session that can be used, before anybody else hears of it.</summary>
    protected abstract void OnReady();

    protected void RaiseAuthenticationFailed(PbrError pbrError, string? errorMessage) => EventsUtil.SafeInvoke(
        AuthenticationFailed, Log<ServiceClientBase>.Instance, this,
        new AuthenticationFailedEventArgs(pbrError, errorMessage));

    protected override void Dispose(bool disposing)
    {
        IsDisposed = true;
        session?.TokenSet -= TellReadiness;
    }

    private static Task<ServiceClientResult<string>> Refuse() => Task.FromResult(new ServiceClientResult<string>(
        TransportError.PreconditionFailed, errorMessage: "Service Client is disposed or uri is null"));

    private bool IsUsable() => Preconditions.False(IsDisposed, "disposed");

    private bool IsUsable(string uri) => IsUsable() & Preconditions.NotNull(uri, "uri");

    private void TellReadiness(object? sender, EventArgs args)
    {
        if (HasUserAuth)
        {
            OnReady();
            ready.TrySetResult();
            Ready?.Invoke(this, EventArgs.Empty);
        }
        else if (ready.Task.IsCompleted)
        {
            ready = new();
        }
    }
}

using Norvo.Core.Net;
using Norvo.Core.Util;
using Headers = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.Common;

/// <summary>Passes everything on to another client, as a rule with settings of its own. Its <c>SessionExpired</c> is
/// never raised: that of the other client is.</summary>
public class ServiceClientDecorator(ServiceClientBase decoratedInstance, ServicesSettings? settings) : ServiceClientBase
{
    public override event EventHandler<AuthenticationFailedEventArgs>? AuthenticationFailed
    {
        add => decoratedInstance.AuthenticationFailed += value;
        remove => decoratedInstance.AuthenticationFailed -= value;
    }

    public override event EventHandler? Ready
    {
        add => decoratedInstance.Ready += value;
        remove => decoratedInstance.Ready -= value;
    }

    public override event EventHandler? ReadyInternalAuth
    {
        add => decoratedInstance.ReadyInternalAuth += value;
        remove => decoratedInstance.ReadyInternalAuth -= value;
    }

    public override bool HasUserAuth => decoratedInstance.HasUserAuth;

    public override bool HasInternalAuth => decoratedInstance.HasInternalAuth;

    public override ServiceSession? Session => decoratedInstance.Session;

    public override ServicesSettings? Settings => settings ?? decoratedInstance.Settings;

    public override Task<ServiceClientResult<string>> RequestString(
        string uri, WebMethod method, string? request = null, ServiceSession? session = null,
        ServicesSettings? settings = null, Headers? headers = null) =>
        decoratedInstance.RequestString(uri, method, request, session, settings ?? Settings, headers);

    public override Task<ServiceClientResult<string>> SimpleRequestString(
        string uri, WebMethod method, string? jsonStr, Headers? headers, ServicesSettings? settings = null) =>
        decoratedInstance.SimpleRequestString(uri, method, jsonStr, headers, settings ?? Settings);

    public override Task? WaitForReady() => decoratedInstance.WaitForReady();

    public override Task? WaitForReadyInternalAuth() => decoratedInstance.WaitForReadyInternalAuth();

    public override void SetInternalAuth() => decoratedInstance.SetInternalAuth();

    public override void SetSession(ServiceSession? session) => decoratedInstance.SetSession(session);

    public override Task<Result<ServiceClientTokenError>> SetSessionFromToken(string? token) =>
        decoratedInstance.SetSessionFromToken(token);

    public override void SetJtAppLoadId(long? jtAppLoadId) => decoratedInstance.SetJtAppLoadId(jtAppLoadId);

    protected override void Dispose(bool disposing) => decoratedInstance.Dispose();
}

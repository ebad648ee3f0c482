using System.Net;
using System.Net.Http;
using System.Runtime.CompilerServices;
using Engine;
using Norvo.Core.Net;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Tools.Kit;

namespace Norvo.Core.Tests.Net;

/// <summary>A main thread, a server that does everything wrong, and a client between them. The time that requests
/// see is moved on by hand.</summary>
public abstract class NetworkTest : IDisposable
{
    private readonly Application application = new Application(null, _ => { }).MakeMain();

    protected NetworkTest()
    {
        TimeUtil.Clock = Clock;
        Status = new(Client, new ImmediateThreadDispatcher(), Settings);
    }

    protected static NetSettings Settings { get; } = new NetSettings.Builder().Build();

    protected ManualClock Clock { get; } = new();

    protected MisbehavingServer Server { get; } = new();

    protected EngineWebClient Client { get; } = new(Settings);

    protected NetStatus Status { get; }

    protected Loop Loop => application.Loop;

    public virtual void Dispose()
    {
        Status.Dispose();
        Client.Dispose();
        Server.Dispose();
        EngineTaskUtil.Cleanup();
        application.Dispose();
        TimeUtil.Clock = TimeProvider.System;
    }

    protected WebRequestBase Get(string path) => GetFrom(Server.Address + path);

    protected WebRequestBase GetFrom(string url) => Client.CreateRequest(WebMethod.Get, url, null)!;

    /// <summary>Ticks until the task ends.</summary>
    protected T Await<T>(Task<T> task)
    {
        Loop.RunUntil(task);
        return task.Result;
    }

    protected void TickUntil(Func<bool> condition) =>
        Loop.RunUntil(Task.Run(async () =>
        {
            while (!condition())
                await Task.Delay(1);
        }));

    /// <summary>All tests run as on a machine that names a proxy which does not exist: nothing that stays on this
    /// machine may ask for it.</summary>
    [ModuleInitializer]
    internal static void SetProxy() => HttpClient.DefaultProxy = new DeadProxy();

    private sealed class DeadProxy : IWebProxy
    {
        public ICredentials? Credentials { get; set; }

        public Uri GetProxy(Uri destination) => new("http://127.0.0.1:9");

        public bool IsBypassed(Uri host) => false;
    }
}

/*
 * Gives connections their events and the Dispose pattern, while subclasses do the transport. A
 * subclass reports through the FireOn methods, which all end in Fire; there EventsUtil.SafeInvoke
 * gets the handlers, this class's log and the connection as sender.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.WebSocket;

/// <summary>A connection for messages both ways. Its events come on any thread.</summary>
public abstract class WebSocketBase : IDisposable
{
    public event EventHandler<WebSocketOpenEventArgs>? OnOpen;

    public event EventHandler<WebSocketMessageEventArgs>? OnMessage;

    public event EventHandler<WebSocketCloseEventArgs>? OnClose;

    public event EventHandler<WebSocketErrorEventArgs>? OnError;

    public abstract ReadyState ReadyState { get; }

    public abstract void Connect(Uri url, IReadOnlyCollection<string> protocols);

    public abstract void Send(string data);

    public abstract void Send(byte[] data);

    public abstract void Close(ushort code, string reason);

    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Empty for connections that hold nothing; one with a network behind it overrides this to say
    /// goodbye.
    /// </summary>
    protected virtual void Dispose(bool disposing)
    {
    }

    /// <summary>
    /// C# lets an event be raised only in the class that declares it, so subclasses need these
    /// methods.
    /// </summary>
    protected void FireOnOpen(WebSocketOpenEventArgs openEvent) => Fire(OnOpen, openEvent);

    protected void FireOnMessage(WebSocketMessageEventArgs messageEvent) => Fire(OnMessage, messageEvent);

    protected void FireOnClose(WebSocketCloseEventArgs closeEvent) => Fire(OnClose, closeEvent);

    protected void FireOnError(WebSocketErrorEventArgs errorEvent) => Fire(OnError, errorEvent);

    /// <summary>
    /// Takes the handlers as they were at the call: subscribing during an event counts from the
    /// next one.
    /// </summary>
    private void Fire<T>(EventHandler<T>? handlers, T args) =>
        EventsUtil.SafeInvoke(handlers, Log<WebSocketBase>.Instance, this, args);
}

/*
 * Defines what handlers receive: a message or the details of a close, while opening and errors
 * carry no data.
 */
using Norvo.Core.Util;

namespace Norvo.Core.WebSocket;

public class WebSocketOpenEventArgs : EventArgs
{
    /// <summary>
    /// Hides EventArgs.Empty, whose type is too general for handlers of this event.
    /// </summary>
    public static new readonly WebSocketOpenEventArgs Empty = new();
}

public class WebSocketMessageEventArgs(Either<string, byte[]> data) : EventArgs
{
    /// <summary>
    /// A string for a text message, bytes for a binary one.
    /// </summary>
    public Either<string, byte[]> Data { get; } = data;
}

public class WebSocketCloseEventArgs(ushort code, string reason, bool wasClean) : EventArgs
{
    public ushort Code { get; } = code;

    public string Reason { get; } = reason;

    /// <summary>Whether both sides said goodbye.</summary>
    public bool WasClean { get; } = wasClean;
}

public class WebSocketErrorEventArgs : EventArgs
{
    public static new readonly WebSocketErrorEventArgs Empty = new();
}

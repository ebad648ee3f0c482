/*
 * Lists a connection's stages in order; an unconnected one reports Closed.
 */
namespace Norvo.Core.WebSocket;

public enum ReadyState : ushort { Connecting, Open, Closing, Closed }

/*
 * Tells handlers which request failed, with what error text, and whether another attempt follows;
 * its values never change.
 */
namespace Norvo.Core.Net.EngineWebRequestImplementation;

/// <summary>An attempt whose connection failed.</summary>
public class InternalWebErrorEventArgs(WebRequestBase request, string? error, bool willRetry) : EventArgs
{
    public WebRequestBase Request { get; } = request;

    public string? Error { get; } = error;

    public bool WillRetry { get; } = willRetry;
}

/*
 * Carries either a key or an error, which goes to the base class and leaves SendKey null.
 */
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Track;

public sealed class SendKeyResult : Result
{
    public SendKeyResult(string? sendKey) => SendKey = sendKey;

    public SendKeyResult(ErrorInfo error)
        : base(error)
    {
    }

    /// <summary>A success may have none, too.</summary>
    public string? SendKey { get; }
}

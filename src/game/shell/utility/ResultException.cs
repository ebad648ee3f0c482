using Norvo.Core.Util;

namespace Tqv.Utility;

/// <summary>The failure of a result, for those who wait for tasks.</summary>
public sealed class ResultException(ErrorInfo errorInfo) : Exception(errorInfo.Message, errorInfo.Exception)
{
    public ErrorInfo ErrorInfo { get; } = errorInfo;

    /// <summary>As a rule a member of an error enumeration.</summary>
    public object? Error => ErrorInfo.Error;
}

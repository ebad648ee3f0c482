namespace Norvo.Core.Util;

/// <summary>What went wrong, in words and as a code, with the failure behind it.</summary>
public class ErrorInfo(object? error, string? message, ErrorInfo? innerError = null, Exception? exception = null)
{
    /// <summary>As a rule a member of an error enumeration.</summary>
    public object? Error { get; } = error;

    public string Message { get; } = message ?? error?.ToString() ?? innerError?.Message ?? exception?.Message ?? "";

    public Exception? Exception { get; } = exception;

    public ErrorInfo? InnerError { get; } = innerError;

    public override string ToString()
    {
        var text = FormattableString.Invariant($"Error={Error}, Message={Message}");
        if (Exception is not null)
        {
            return $"{text}, Exception Type={Exception.GetType().FullName}, Exception Message={Exception.Message}, "
                + $"Stack Trace: {Exception.StackTrace}";
        }
        return InnerError is null ? $"{text}." : $"{text}.  Inner Error: \n{InnerError}";
    }
}

/// <inheritdoc cref="ErrorInfo"/>
public class ErrorInfo<TError>(
    TError error, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
    : ErrorInfo(error, message, innerError, exception)
{
    public new TError Error { get; } = error;
}

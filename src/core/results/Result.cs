using System.Diagnostics.CodeAnalysis;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>The outcome of an operation that can fail: a success, or a failure with its description. It also
/// remembers whether somebody looked at the outcome.</summary>
public class Result
{
    protected readonly ErrorInfo? errorInfo;

    private readonly bool isSuccessful;

    protected Result() => isSuccessful = true;

    protected Result(ErrorInfo error)
    {
        errorInfo = error;
        if (AnyError is { } handlers)
            EventsUtil.SafeInvoke(handlers, Log<Result>.Instance, this, new ResultEventArgs(this));
    }

    /// <summary>Raised for every failure, on the thread that makes it and before a derived class has set fields of
    /// its own.</summary>
    public static event EventHandler<ResultEventArgs>? AnyError;

    /// <summary>Meant for failures that nobody looked at. Nobody reports them yet, so it is never raised and
    /// <see cref="DrainTrackedResults"/> is always empty.</summary>
    public static event EventHandler<UncheckedErrorEventArgs> UncheckedError
    {
        add { }
        remove { }
    }

    public static bool TrackAllResults { get; set; }

    /// <summary>Reading it counts as looking at the outcome; <see cref="PeekSuccessful"/> does not.</summary>
    [MemberNotNullWhen(false, nameof(ErrorInfo))]
    public bool IsSuccessful
    {
        get
        {
            ErrorChecked = true;
            return isSuccessful;
        }
    }

    public ErrorInfo? ErrorInfo
    {
        get
        {
            ErrorChecked = true;
            return errorInfo;
        }
    }

    /// <summary>Asked of a success it logs an error and is null.</summary>
    public object? ErrorValue => HasError() ? errorInfo!.Error : null;

    public bool IsErrorChecked => ErrorChecked;

    protected bool ErrorChecked { get; set; }

    public static Result Success() => new();

    public static Result Error(
        object? error, string? message = null, ErrorInfo? innerError = null, Exception? e = null) =>
        new(new ErrorInfo(error, message, innerError, e));

    /// <summary>Wraps the very object. <paramref name="useErrorInfo"/> only tells this form from the other.</summary>
    public static Result Error(ErrorInfo errorInfo, bool useErrorInfo = true) => new(errorInfo);

    public static List<Result> DrainTrackedResults() => [];

    public bool PeekSuccessful() => isSuccessful;

    public void PreventUncheckedError() => ErrorChecked = true;

    public Result ResetErrorCheck()
    {
        ErrorChecked = false;
        return this;
    }

    public override string ToString() => isSuccessful ? "Success" : $"Error: {errorInfo}";

    /// <summary>Whether there is an error to hand out; if not, the question was a mistake and is logged.</summary>
    private protected bool HasError()
    {
        if (!Preconditions.False(isSuccessful))
            return false;
        ErrorChecked = true;
        return true;
    }
}

using System.Diagnostics.CodeAnalysis;
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>A result whose failure carries a typed code.</summary>
public class Result<TError> : Result
{
    protected readonly ErrorInfo<TError>? error;

    protected Result()
    {
    }

    protected Result(ErrorInfo<TError> error)
        : base(error) => this.error = error;

    /// <inheritdoc cref="Result.IsSuccessful"/>
    [MemberNotNullWhen(false, nameof(ErrorInfo))]
    public new bool IsSuccessful => base.IsSuccessful;

    public new ErrorInfo<TError>? ErrorInfo
    {
        get
        {
            ErrorChecked = true;
            return error;
        }
    }

    /// <summary>Asked of a success it logs an error and is the default value.</summary>
    public new TError ErrorValue => HasError() ? error!.Error : default!;

    public static new Result<TError> Success() => new();

    public static Result<TError> Error(
        TError error, string? errorMessage = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(new ErrorInfo<TError>(error, errorMessage, innerError, exception));

    /// <summary>Wraps the very object.</summary>
    public static Result<TError> Error(ErrorInfo<TError> errorInfo) => new(errorInfo);

    public new Result<TError> ResetErrorCheck()
    {
        ErrorChecked = false;
        return this;
    }
}

/// <summary>A result whose success carries a value and whose failure carries a typed code.</summary>
public class Result<TSuccess, TError> : Result<TError>
{
    private readonly TSuccess? value;

    protected Result(ErrorInfo<TError> error)
        : base(error)
    {
    }

    protected Result(TSuccess value) => this.value = value;

    /// <summary>Asked of a failure it logs an error and is the default value.</summary>
    public TSuccess SuccessValue => Preconditions.True(PeekSuccessful()) ? value! : default!;

    public static Result<TSuccess, TError> Success(TSuccess value) => new(value);

    public static new Result<TSuccess, TError> Error(
        TError error, string? errorMessage = null, ErrorInfo? innerError = null, Exception? exception = null) =>
        new(new ErrorInfo<TError>(error, errorMessage, innerError, exception));

    /// <summary>Wraps the very object.</summary>
    public static new Result<TSuccess, TError> Error(ErrorInfo<TError> errorInfo) => new(errorInfo);

    public TSuccess? GetValueOrDefaultOnError() => IsSuccessful ? value : default;

    public new Result<TSuccess, TError> ResetErrorCheck()
    {
        ErrorChecked = false;
        return this;
    }

    public override string ToString() =>
        PeekSuccessful() ? FormattableString.Invariant($"Success: {value}") : $"Error: {error}";
}

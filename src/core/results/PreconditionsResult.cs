namespace Norvo.Core.ErrorHandling;

/// <summary>True when the check passed; otherwise it has the text that was logged.</summary>
public readonly struct PreconditionsResult(string? errorMessage)
{
    public string? ErrorMessage { get; } = errorMessage;

    public static implicit operator bool(PreconditionsResult result) => result.ErrorMessage is null;
}

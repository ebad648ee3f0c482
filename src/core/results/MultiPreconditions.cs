/*
 * Gathers the outcome of several checks without stopping at the first failure. Each named method
 * runs its namesake in Preconditions, which logs a failure by itself, and hands the result to
 * CheckForFailure, which counts it and stores its text. The caller runs the checks first and then
 * reads IsSuccessful, ErrorMessage or AsPreconditionsResult. The state is a mutable struct: a copy
 * has its own counters but shares the builder once there is one, so pass it by reference and don't
 * keep it in a readonly field.
 */
using System.Globalization;
using System.Text;

namespace Norvo.Core.ErrorHandling;

/// <summary>Runs several checks in a row and collects their failures into one text of bounded length. Declare one as
/// a local variable: <c>MultiPreconditions preconditions = default;</c></summary>
public struct MultiPreconditions
{
    /// <summary>
    /// Sixteen texts of at most 8192 characters, joined by fifteen two-character separators, bound
    /// the stored part to 131102 characters; the line with the count comes on top.
    /// </summary>
    private const uint MaxNumberMessages = 16;
    private const int MaxErrorMessageLength = 8192;

    /// <summary>
    /// Counts failures beyond the stored ones too, so subtracting the maximum gives the number left
    /// out.
    /// </summary>
    private uint failCount;
    /// <summary>
    /// Created at the first failure, so a run of passing checks allocates no builder and null means
    /// that nothing failed.
    /// </summary>
    private StringBuilder? errorMessage;

    /// <summary>Where the last message that was stored ends and the count of the others begins.</summary>
    private int errorMessageLength;

    public readonly bool IsSuccessful => failCount == 0;

    /// <summary>
    /// Gives an empty string when nothing failed, unlike AsPreconditionsResult, which passes null
    /// on.
    /// </summary>
    public readonly string ErrorMessage => errorMessage?.ToString() ?? "";

    /// <summary>
    /// The null of a clean run matters: CheckForFailure takes a result with a null message as
    /// passed, so one collector can be fed into another.
    /// </summary>
    public readonly PreconditionsResult AsPreconditionsResult() => new(errorMessage?.ToString());

    /// <summary>
    /// The returned result is that of this check alone, so the caller can skip later checks that
    /// depend on it, while the failure is recorded here either way.
    /// </summary>
    public PreconditionsResult True(
        bool subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.True(subject, customMessage, arguments));

    public PreconditionsResult True<T1>(bool subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.True(subject, customMessage, argument));

    /// <summary>
    /// The typed arguments are passed on as they are and get boxed only if the check fails.
    /// </summary>
    public PreconditionsResult True<T1, T2>(bool subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.True(subject, customMessage, argument1, argument2));

    public PreconditionsResult False(
        bool subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.False(subject, customMessage, arguments));

    public PreconditionsResult False<T1>(bool subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.False(subject, customMessage, argument));

    public PreconditionsResult False<T1, T2>(bool subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.False(subject, customMessage, argument1, argument2));

    public PreconditionsResult Null(
        object? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.Null(subject, customMessage, arguments));

    public PreconditionsResult Null<T1>(object? subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.Null(subject, customMessage, argument));

    public PreconditionsResult Null<T1, T2>(object? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.Null(subject, customMessage, argument1, argument2));

    public PreconditionsResult NotNull(
        object? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.NotNull(subject, customMessage, arguments));

    public PreconditionsResult NotNull<T1>(object? subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.NotNull(subject, customMessage, argument));

    public PreconditionsResult NotNull<T1, T2>(object? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.NotNull(subject, customMessage, argument1, argument2));

    /// <summary>
    /// Takes the nullable itself, so a struct subject is not boxed as it would be by the object
    /// parameter of Null.
    /// </summary>
    public PreconditionsResult NullStruct<T>(
        T? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments)
        where T : struct =>
        CheckForFailure(Preconditions.NullStruct(subject, customMessage, arguments));

    public PreconditionsResult NullStruct<T, T1>(T? subject, string? customMessage, T1 argument)
        where T : struct =>
        CheckForFailure(Preconditions.NullStruct(subject, customMessage, argument));

    public PreconditionsResult NullStruct<T, T1, T2>(T? subject, string? customMessage, T1 argument1, T2 argument2)
        where T : struct =>
        CheckForFailure(Preconditions.NullStruct(subject, customMessage, argument1, argument2));

    public PreconditionsResult NotNullStruct<T>(
        T? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments)
        where T : struct =>
        CheckForFailure(Preconditions.NotNullStruct(subject, customMessage, arguments));

    public PreconditionsResult NotNullStruct<T, T1>(T? subject, string? customMessage, T1 argument)
        where T : struct =>
        CheckForFailure(Preconditions.NotNullStruct(subject, customMessage, argument));

    public PreconditionsResult NotNullStruct<T, T1, T2>(T? subject, string? customMessage, T1 argument1, T2 argument2)
        where T : struct =>
        CheckForFailure(Preconditions.NotNullStruct(subject, customMessage, argument1, argument2));

    public PreconditionsResult NullOrEmpty(
        string? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.NullOrEmpty(subject, customMessage, arguments));

    public PreconditionsResult NullOrEmpty<T1>(string? subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.NullOrEmpty(subject, customMessage, argument));

    public PreconditionsResult NullOrEmpty<T1, T2>(
        string? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.NullOrEmpty(subject, customMessage, argument1, argument2));

    public PreconditionsResult NotNullOrEmpty(
        string? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(Preconditions.NotNullOrEmpty(subject, customMessage, arguments));

    public PreconditionsResult NotNullOrEmpty<T1>(string? subject, string? customMessage, T1 argument) =>
        CheckForFailure(Preconditions.NotNullOrEmpty(subject, customMessage, argument));

    public PreconditionsResult NotNullOrEmpty<T1, T2>(
        string? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(Preconditions.NotNullOrEmpty(subject, customMessage, argument1, argument2));

    /// <summary>Records the outcome of any check and hands it back.</summary>
    public PreconditionsResult CheckForFailure(PreconditionsResult result)
    {
        // A passed check leaves the state untouched.
        if (result.ErrorMessage is not { } text)
            return result;

        failCount++;
        errorMessage ??= new StringBuilder();
        if (failCount <= MaxNumberMessages)
        {
            // The separator goes before each text but the first, so the message never ends in one.
            if (failCount > 1)
                errorMessage.Append(";\n");
            // A text of 9000 characters keeps its first 8189 and gets three dots, which makes 8192
            // again; one of exactly 8192 is stored whole.
            if (text.Length > MaxErrorMessageLength)
                errorMessage.Append(text, 0, MaxErrorMessageLength - 3).Append("...");
            else
                errorMessage.Append(text);
            // Remembered only while texts are being stored, so it stays behind the sixteenth.
            errorMessageLength = errorMessage.Length;
        }
        else
        {
            // Cuts off the count written last time before writing the new one. The 17th failure
            // adds "1 additional error messages not included"; the 18th removes that and writes 2.
            errorMessage.Length = errorMessageLength;
            errorMessage.Append(
                CultureInfo.InvariantCulture,
                $"\n{failCount - MaxNumberMessages} additional error messages not included");
        }
        return result;
    }
}

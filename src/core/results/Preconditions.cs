/*
 * Tests conditions and reports failures as results instead of exceptions. The named checks only
 * work out a condition and pick a default message; CheckForFailure returns the default result if
 * the condition holds and otherwise calls LogFailure. That builds the text, logs it under the name
 * of PreconditionsFail, informs the callback and returns the text in the result.
 * MultiPreconditions builds on these methods to collect several failures. The callback is the only
 * state that can change, and the whole process shares it.
 */
using System.Globalization;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.ErrorHandling;

/// <summary>Checks that never throw: a failed one is logged and returned, so the caller can answer with an error of
/// its own. A passing check allocates nothing.</summary>
/// <remarks>A custom message is a template; its placeholders {0}, {1} stand for the arguments.</remarks>
public static class Preconditions
{
    /// <summary>
    /// The default messages are part of the failure text even when the caller gives a custom one,
    /// which is added behind them.
    /// </summary>
    public const string TrueDefaultMessage = "Statement is not true.";
    public const string FalseDefaultMessage = "Statement is not false.";
    public const string NullObjectDefaultMessage = "Object is not null when it's supposed to be null.";
    public const string NotNullObjectDefaultMessage = "Object is null when it's supposed to be not null.";
    public const string NullStructDefaultMessage = "Nullable struct is not null when it's supposed to be null.";
    public const string NotNullStructDefaultMessage = "Nullable struct is null when it's supposed to be not null.";
    public const string NullOrEmptyDefaultMessage =
        "String is not null or empty when it's supposed to be null or empty.";
    public const string NotNullOrEmptyDefaultMessage =
        "String is null or empty when it's supposed to be not null or empty.";

    /// <summary>
    /// Holds a single callback: enabling another replaces the first, and disabling clears it
    /// whoever set it.
    /// </summary>
    private static Action<string>? preconditionFailCallback;

    /// <summary>The callback hears of every failed check in the process.</summary>
    public static void EnablePreconditionFailCallback(Action<string> callback) => preconditionFailCallback = callback;

    public static void DisablePreconditionFailCallback() => preconditionFailCallback = null;

    /// <summary>
    /// Serves calls without arguments or with three and more. The span lets the compiler keep the
    /// arguments off the heap, though value types among them are boxed before the check.
    /// </summary>
    public static PreconditionsResult True(
        bool subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(subject, TrueDefaultMessage, customMessage, arguments);

    /// <summary>
    /// Keeps the argument in its own type until the check has failed, so a passing check does not
    /// box it.
    /// </summary>
    public static PreconditionsResult True<T1>(bool subject, string? customMessage, T1 argument) =>
        CheckForFailure(subject, TrueDefaultMessage, customMessage, argument);

    public static PreconditionsResult True<T1, T2>(bool subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(subject, TrueDefaultMessage, customMessage, argument1, argument2);

    /// <summary>
    /// Negates the subject, because CheckForFailure expects true to mean that the check has passed.
    /// </summary>
    public static PreconditionsResult False(
        bool subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(!subject, FalseDefaultMessage, customMessage, arguments);

    public static PreconditionsResult False<T1>(bool subject, string? customMessage, T1 argument) =>
        CheckForFailure(!subject, FalseDefaultMessage, customMessage, argument);

    public static PreconditionsResult False<T1, T2>(bool subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(!subject, FalseDefaultMessage, customMessage, argument1, argument2);

    /// <summary>
    /// For reference types. A nullable struct would be boxed on its way into the object parameter;
    /// NullStruct avoids that.
    /// </summary>
    public static PreconditionsResult Null(
        object? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(subject is null, NullObjectDefaultMessage, customMessage, arguments);

    public static PreconditionsResult Null<T1>(object? subject, string? customMessage, T1 argument) =>
        CheckForFailure(subject is null, NullObjectDefaultMessage, customMessage, argument);

    public static PreconditionsResult Null<T1, T2>(
        object? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(subject is null, NullObjectDefaultMessage, customMessage, argument1, argument2);

    public static PreconditionsResult NotNull(
        object? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(subject is not null, NotNullObjectDefaultMessage, customMessage, arguments);

    public static PreconditionsResult NotNull<T1>(object? subject, string? customMessage, T1 argument) =>
        CheckForFailure(subject is not null, NotNullObjectDefaultMessage, customMessage, argument);

    public static PreconditionsResult NotNull<T1, T2>(
        object? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(subject is not null, NotNullObjectDefaultMessage, customMessage, argument1, argument2);

    /// <summary>
    /// Looks only at HasValue, so a nullable that holds the default of its type, such as 0, counts
    /// as not null.
    /// </summary>
    public static PreconditionsResult NullStruct<T>(
        T? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments)
        where T : struct =>
        CheckForFailure(!subject.HasValue, NullStructDefaultMessage, customMessage, arguments);

    public static PreconditionsResult NullStruct<T, T1>(T? subject, string? customMessage, T1 argument)
        where T : struct =>
        CheckForFailure(!subject.HasValue, NullStructDefaultMessage, customMessage, argument);

    public static PreconditionsResult NullStruct<T, T1, T2>(
        T? subject, string? customMessage, T1 argument1, T2 argument2)
        where T : struct =>
        CheckForFailure(!subject.HasValue, NullStructDefaultMessage, customMessage, argument1, argument2);

    public static PreconditionsResult NotNullStruct<T>(
        T? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments)
        where T : struct =>
        CheckForFailure(subject.HasValue, NotNullStructDefaultMessage, customMessage, arguments);

    public static PreconditionsResult NotNullStruct<T, T1>(T? subject, string? customMessage, T1 argument)
        where T : struct =>
        CheckForFailure(subject.HasValue, NotNullStructDefaultMessage, customMessage, argument);

    public static PreconditionsResult NotNullStruct<T, T1, T2>(
        T? subject, string? customMessage, T1 argument1, T2 argument2)
        where T : struct =>
        CheckForFailure(subject.HasValue, NotNullStructDefaultMessage, customMessage, argument1, argument2);

    /// <summary>
    /// White space counts as content: a subject of one blank fails here and passes NotNullOrEmpty.
    /// </summary>
    public static PreconditionsResult NullOrEmpty(
        string? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(string.IsNullOrEmpty(subject), NullOrEmptyDefaultMessage, customMessage, arguments);

    public static PreconditionsResult NullOrEmpty<T1>(string? subject, string? customMessage, T1 argument) =>
        CheckForFailure(string.IsNullOrEmpty(subject), NullOrEmptyDefaultMessage, customMessage, argument);

    public static PreconditionsResult NullOrEmpty<T1, T2>(
        string? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(string.IsNullOrEmpty(subject), NullOrEmptyDefaultMessage, customMessage, argument1, argument2);

    public static PreconditionsResult NotNullOrEmpty(
        string? subject, string? customMessage = null, params ReadOnlySpan<object?> arguments) =>
        CheckForFailure(!string.IsNullOrEmpty(subject), NotNullOrEmptyDefaultMessage, customMessage, arguments);

    public static PreconditionsResult NotNullOrEmpty<T1>(string? subject, string? customMessage, T1 argument) =>
        CheckForFailure(!string.IsNullOrEmpty(subject), NotNullOrEmptyDefaultMessage, customMessage, argument);

    public static PreconditionsResult NotNullOrEmpty<T1, T2>(
        string? subject, string? customMessage, T1 argument1, T2 argument2) =>
        CheckForFailure(
            !string.IsNullOrEmpty(subject), NotNullOrEmptyDefaultMessage, customMessage, argument1, argument2);

    /// <summary>The step behind all checks, for checks with a default message of their own.</summary>
    public static PreconditionsResult CheckForFailure(
        bool condition, string defaultMessage, string? customMessage = null,
        params ReadOnlySpan<object?> arguments) =>
        condition ? default : LogFailure(defaultMessage, customMessage, arguments);

    /// <summary>
    /// The conditional evaluates only one branch, so the argument is boxed and put into a span only
    /// on failure. An array passed as T1 remains one argument for one placeholder.
    /// </summary>
    public static PreconditionsResult CheckForFailure<T1>(
        bool condition, string defaultMessage, string? customMessage, T1 argument) =>
        condition ? default : LogFailure(defaultMessage, customMessage, argument);

    public static PreconditionsResult CheckForFailure<T1, T2>(
        bool condition, string defaultMessage, string? customMessage, T1 argument1, T2 argument2) =>
        condition ? default : LogFailure(defaultMessage, customMessage, argument1, argument2);

    /// <summary>
    /// Returns the same text that the callback receives. Its parameters are spans of objects, so
    /// the generic callers box their arguments at this call.
    /// </summary>
    private static PreconditionsResult LogFailure(
        string defaultMessage, string? customMessage, params ReadOnlySpan<object?> arguments)
    {
        // Complete as it stands when there is no custom message, and the starting point if
        // formatting one fails.
        var text = $"Precondition Failed! {defaultMessage}";
        if (string.IsNullOrEmpty(customMessage))
        {
            Log<PreconditionsFail>.Error(text);
        }
        else
        {
            // The logger overwrites the values with their texts, so the failure text is made first.
            var template = $"Precondition Failed! {{{arguments.Length}}} {customMessage}";
            // The default message goes behind the arguments, under the number equal to their
            // count, so the caller's {0} and {1} keep their meaning. For True(false, "Size {0}",
            // 5) the template is "Precondition Failed! {1} Size {0}" and the text "Precondition
            // Failed! Statement is not true. Size 5".
            object?[] values = [.. arguments, defaultMessage];
            // Both formatting and logging lie inside the try, because a malformed custom message
            // must not make a check throw.
            try
            {
                text = string.Format(CultureInfo.InvariantCulture, template, values);
                Log<PreconditionsFail>.ErrorParams(template, values);
            }
            catch (Exception)
            {
                // With "Size {5}" and one argument string.Format throws before text is assigned,
                // so the raw message is added to the default one: "Precondition Failed! Statement
                // is not true. Size {5}".
                text += $" {customMessage}";
                Log<PreconditionsFail>.Error(text);
            }
        }

        // Comes after the logging and passes on the finished text, not the template, so the
        // callback needs no values.
        EventsUtil.SafeInvoke(preconditionFailCallback, Log<PreconditionsFail>.Instance, text);
        // A text that is not null marks the result as failed; a passing check returns the default
        // result instead.
        return new PreconditionsResult(text);
    }
}

/// <summary>Gives failed checks a logger name of their own.</summary>
public sealed class PreconditionsFail;

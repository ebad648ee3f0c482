/*
 * Turns a failed condition into an AssertionException. The checks hand their condition and a
 * default text to Check, which does nothing when the condition holds; otherwise DoAssert settles
 * the message, then throws or calls the registered callback. That callback is one slot for the
 * whole process, guarded by LockObj. While one is set, a failed check returns to its caller, so
 * the code after it runs on with the condition unmet.
 */
using System.Collections;
using System.Globalization;
using System.Threading;

namespace Norvo.Core.Util;

/// <summary>Checks that throw, or hand the failure to a callback. <see cref="ErrorHandling.Preconditions"/> are those
/// that never throw.</summary>
public static class Assert
{
    private static readonly Lock LockObj = new();
    private static Action<AssertionException>? assertCallback;

    public static void True(bool b, string? msg = null, params object?[] args) =>
        Check(b, $"Statement not true.", msg, args);

    public static void False(bool b, string? msg = null, params object?[] args) =>
        Check(!b, $"Statement not false.", msg, args);

    public static void Null(object? o, string? msg = null, params object?[] args) =>
        Check(o is null, $"Object is not null, when it's supposed to be null.", msg, args);

    public static void NotNull(object? o, string? msg = null, params object?[] args) =>
        Check(o is not null, $"Object is null, when it's suppose to be not null.", msg, args);

    /// <summary>
    /// Compares with object.Equals, so two nulls are equal, but the boxed numbers 1 and 1L are not,
    /// because their types differ.
    /// </summary>
    public static void Equal(object? expected, object? actual, string? msg = null, params object?[] args) =>
        Check(Equals(expected, actual), $"{expected} expected, but {actual} actual.", msg, args);

    public static void NotEqual(object? notExpected, object? actual, string? msg = null, params object?[] args) =>
        Check(!Equals(notExpected, actual), $"{actual} is equal to expected.", msg, args);

    /// <summary>
    /// Value types are boxed separately for each parameter, so Same(1, 1) fails; this check is
    /// meaningful for references only.
    /// </summary>
    public static void Same(object? expected, object? actual, string? msg = null, params object?[] args) =>
        Check(
            ReferenceEquals(expected, actual), $"{expected} expected, but is not same as {actual} actual.", msg, args);

    public static void NotSame(object? expected, object? actual, string? msg = null, params object?[] args) =>
        Check(!ReferenceEquals(expected, actual), $"{expected} expected, but is same as {actual} actual.", msg, args);

    public static void Fail(string? msg = null, params object?[] args) =>
        Check(false, $"Should not reach this point.", msg, args);

    /// <summary>Asserts nothing: there is no step to take.</summary>
    public static IEnumerator Becomes(
        object? expected, Func<object?> check, float time, string? msg = null, params object?[] args) =>
        Becomes(expected, check, TimeSpan.FromSeconds(time), msg, args);

    /// <inheritdoc cref="Becomes(object?, Func{object?}, float, string?, object?[])"/>
    public static IEnumerator Becomes(
        object? expected, Func<object?> check, TimeSpan time, string? msg = null, params object?[] args)
    {
        yield break;
    }

    public static void EnableAssertCallback(Action<AssertionException> callback) => SetCallback(callback);

    public static void DisableAssertCallback() => SetCallback(null);

    private static void SetCallback(Action<AssertionException>? callback)
    {
        // Waits for a callback that is running on another thread, so once this returns the old one
        // is no longer in use.
        lock (LockObj)
            assertCallback = callback;
    }

    /// <summary>
    /// A FormattableString puts off the formatting, so the compared values are turned into text
    /// only when the check fails.
    /// </summary>
    private static void Check(bool passed, FormattableString defaultMessage, string? customMessage, object?[] args)
    {
        if (!passed)
            DoAssert(FormattableString.Invariant(defaultMessage), customMessage, args);
    }

    private static void DoAssert(string defaultMessage, string? customMessage, object?[] args)
    {
        var detail = customMessage ?? defaultMessage;
        try
        {
            // Only a custom message is a format: "Score {0}" with 5 becomes "Score 5". The default
            // text already contains the values, whose own braces must not be read as placeholders.
            if (customMessage is not null)
                detail = string.Format(CultureInfo.InvariantCulture, customMessage, args);
        }
        catch (FormatException)
        {
            // A message with stray braces stays as it stands.
        }

        var failure = new AssertionException($"Assertion Failed! {detail}");
        // The callback runs inside the lock, so failures from several threads reach it one by one.
        // The lock is re-entrant, which lets a callback disable itself.
        lock (LockObj)
        {
            if (assertCallback is null)
                throw failure;
            assertCallback(failure);
        }
    }
}

public class AssertionException(string message) : Exception(message);

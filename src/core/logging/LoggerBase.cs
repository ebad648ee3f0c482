/*
 * Funnels the logging calls of five levels through one gate: the public overloads fix the level
 * and pass on to a private Write, which asks IsEnabled and calls the abstract Log only when the
 * level is on. A subclass supplies those two abstract members and may add its clean-up in
 * Dispose(bool). The overloads for one to three values are generic, so the values stay unboxed
 * until the gate has opened, while the Params methods take any number of values in an array. Log
 * receives the raw template, so turning it into text is up to the subclass.
 */
namespace Norvo.Core.JLogger;

/// <summary>What classes log through. A message is a template whose placeholders {0}, {1} stand for the values after
/// it; these are boxed only when somebody listens to the level.</summary>
public abstract class LoggerBase : IDisposable
{
    /// <summary>
    /// The clean-up belongs in Dispose(bool), which a subclass overrides; SuppressFinalize then
    /// keeps a finalizer that a subclass may declare from running after an explicit dispose.
    /// </summary>
    public void Dispose()
    {
        Dispose(true);
        GC.SuppressFinalize(this);
    }

    /// <summary>
    /// Write asks this before each message, so its cost is paid even when nothing is logged.
    /// </summary>
    public abstract bool IsEnabled(LogLevel logLevel);

    /// <param name="substitutions">Those that the message names are replaced by their texts.</param>
    public abstract void Log(LogLevel level, Exception? e, string? message, object?[] substitutions);

    /// <summary>
    /// Goes straight to the abstract Log without asking IsEnabled, so a caller who wants the level
    /// respected asks first or uses the methods named after a level.
    /// </summary>
    public void Log(LogLevel level, string? message, object?[] substitutions) =>
        Log(level, null, message, substitutions);

    public void Trace(string? message) => Write(LogLevel.Trace, null, message);

    /// <summary>
    /// Spreads its array over the placeholders: with a two-element object array, TraceParams("{0}
    /// {1}", items) fills both, whereas Trace("{0}", items) binds to the generic overload and logs
    /// the whole array as one value. The array and the boxes in it are made before the level is
    /// asked.
    /// </summary>
    public void TraceParams(string? message, params object?[] substitutions) =>
        Write(LogLevel.Trace, null, message, substitutions);

    public void Trace<T1>(string? message, T1 x) => Write(LogLevel.Trace, null, message, x);

    public void Trace<T1, T2>(string? message, T1 x, T2 y) => Write(LogLevel.Trace, null, message, x, y);

    public void Trace<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Write(LogLevel.Trace, null, message, x, y, w);

    /// <summary>
    /// The exception travels beside the template and needs no placeholder of its own.
    /// </summary>
    public void Trace(Exception? e, string? message) => Write(LogLevel.Trace, e, message);

    public void TraceParams(Exception? e, string? message, params object?[] substitutions) =>
        Write(LogLevel.Trace, e, message, substitutions);

    public void Trace<T1>(Exception? e, string? message, T1 x) => Write(LogLevel.Trace, e, message, x);

    public void Trace<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Write(LogLevel.Trace, e, message, x, y);

    public void Trace<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Write(LogLevel.Trace, e, message, x, y, w);

    public void Debug(string? message) => Write(LogLevel.Debug, null, message);

    /// <summary>
    /// An array that the caller built goes on to Log as it is, and Log replaces the named elements
    /// by their texts, so the caller can't count on its contents afterwards.
    /// </summary>
    public void DebugParams(string? message, params object?[] substitutions) =>
        Write(LogLevel.Debug, null, message, substitutions);

    public void Debug<T1>(string? message, T1 x) => Write(LogLevel.Debug, null, message, x);

    public void Debug<T1, T2>(string? message, T1 x, T2 y) => Write(LogLevel.Debug, null, message, x, y);

    public void Debug<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Write(LogLevel.Debug, null, message, x, y, w);

    public void Debug(Exception? e, string? message) => Write(LogLevel.Debug, e, message);

    public void DebugParams(Exception? e, string? message, params object?[] substitutions) =>
        Write(LogLevel.Debug, e, message, substitutions);

    public void Debug<T1>(Exception? e, string? message, T1 x) => Write(LogLevel.Debug, e, message, x);

    public void Debug<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Write(LogLevel.Debug, e, message, x, y);

    public void Debug<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Write(LogLevel.Debug, e, message, x, y, w);

    public void Info(string? message) => Write(LogLevel.Info, null, message);

    public void InfoParams(string? message, params object?[] substitutions) =>
        Write(LogLevel.Info, null, message, substitutions);

    public void Info<T1>(string? message, T1 x) => Write(LogLevel.Info, null, message, x);

    public void Info<T1, T2>(string? message, T1 x, T2 y) => Write(LogLevel.Info, null, message, x, y);

    public void Info<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Write(LogLevel.Info, null, message, x, y, w);

    public void Info(Exception? e, string? message) => Write(LogLevel.Info, e, message);

    public void InfoParams(Exception? e, string? message, params object?[] substitutions) =>
        Write(LogLevel.Info, e, message, substitutions);

    public void Info<T1>(Exception? e, string? message, T1 x) => Write(LogLevel.Info, e, message, x);

    public void Info<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Write(LogLevel.Info, e, message, x, y);

    public void Info<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Write(LogLevel.Info, e, message, x, y, w);

    public void Warn(string? message) => Write(LogLevel.Warn, null, message);

    public void WarnParams(string? message, params object?[] substitutions) =>
        Write(LogLevel.Warn, null, message, substitutions);

    public void Warn<T1>(string? message, T1 x) => Write(LogLevel.Warn, null, message, x);

    public void Warn<T1, T2>(string? message, T1 x, T2 y) => Write(LogLevel.Warn, null, message, x, y);

    public void Warn<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Write(LogLevel.Warn, null, message, x, y, w);

    public void Warn(Exception? e, string? message) => Write(LogLevel.Warn, e, message);

    public void WarnParams(Exception? e, string? message, params object?[] substitutions) =>
        Write(LogLevel.Warn, e, message, substitutions);

    public void Warn<T1>(Exception? e, string? message, T1 x) => Write(LogLevel.Warn, e, message, x);

    public void Warn<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Write(LogLevel.Warn, e, message, x, y);

    public void Warn<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Write(LogLevel.Warn, e, message, x, y, w);

    public void Error(string? message) => Write(LogLevel.Error, null, message);

    public void ErrorParams(string? message, params object?[] substitutions) =>
        Write(LogLevel.Error, null, message, substitutions);

    public void Error<T1>(string? message, T1 x) => Write(LogLevel.Error, null, message, x);

    /// <summary>
    /// Error("{0} of {1}", 3, 8) reaches Log with the values [3, 8]; their order in the call
    /// decides which number they answer to.
    /// </summary>
    public void Error<T1, T2>(string? message, T1 x, T2 y) => Write(LogLevel.Error, null, message, x, y);

    public void Error<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Write(LogLevel.Error, null, message, x, y, w);

    public void Error(Exception? e, string? message) => Write(LogLevel.Error, e, message);

    public void ErrorParams(Exception? e, string? message, params object?[] substitutions) =>
        Write(LogLevel.Error, e, message, substitutions);

    public void Error<T1>(Exception? e, string? message, T1 x) => Write(LogLevel.Error, e, message, x);

    public void Error<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Write(LogLevel.Error, e, message, x, y);

    public void Error<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Write(LogLevel.Error, e, message, x, y, w);

    /// <summary>
    /// Does nothing, so a subclass without resources need not override it.
    /// </summary>
    protected virtual void Dispose(bool disposing)
    {
    }

    /// <summary>
    /// Passes an empty array, so Log gets a non-null one even for a message without values.
    /// </summary>
    private void Write(LogLevel level, Exception? e, string? message) => Write(level, e, message, []);

    /// <summary>
    /// Being non-generic, this overload wins over the generic one when the argument is an object
    /// array. The Params methods rely on that: otherwise their array would arrive in Log wrapped as
    /// a single value.
    /// </summary>
    private void Write(LogLevel level, Exception? e, string? message, object?[] substitutions)
    {
        if (IsEnabled(level))
            Log(level, e, message, substitutions);
    }

    /// <summary>
    /// The array is built inside the condition, so a disabled level costs neither the array nor the
    /// boxing of a value type.
    /// </summary>
    private void Write<T1>(LogLevel level, Exception? e, string? message, T1 x)
    {
        if (IsEnabled(level))
            Log(level, e, message, [x]);
    }

    private void Write<T1, T2>(LogLevel level, Exception? e, string? message, T1 x, T2 y)
    {
        if (IsEnabled(level))
            Log(level, e, message, [x, y]);
    }

    /// <summary>
    /// Three values are the most that get deferred boxing; a call with four goes through a Params
    /// method.
    /// </summary>
    private void Write<T1, T2, T3>(LogLevel level, Exception? e, string? message, T1 x, T2 y, T3 w)
    {
        if (IsEnabled(level))
            Log(level, e, message, [x, y, w]);
    }
}

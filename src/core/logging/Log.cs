/*
 * Forwards warnings and errors of class T to a logger made on first use, while the Trace, Debug
 * and Info calls do nothing and so never create it. The Warn and Error overloads pass their
 * arguments unchanged to the method of the same name on Instance. LogLevel takes its level at run
 * time and goes to Instance whatever that level is.
 */
namespace Norvo.Core.JLogger;

/// <summary>The logger of class <typeparamref name="T"/>. Only warnings and errors are ever written: the calls for
/// the lower levels are empty and cost nothing.</summary>
public static class Log<T>
{
    /// <summary>
    /// A static field of a generic class exists once for each T. Threads that race on first use may
    /// each call ForType, and the last store stays. If ForType throws, the field remains null and
    /// the next use tries again.
    /// </summary>
    private static LoggerBase? log;

    /// <summary>Made on first use and without a lock: a type initializer would hold one while the configuration takes
    /// its own, and two threads could wait for each other.</summary>
    public static LoggerBase Instance => log ??= LoggerFactory.Instance.ForType<T>();

    /// <summary>
    /// A call for Info still creates the logger, unlike the Info methods. If that is a Logger, its
    /// Log then drops the entry, as it does a null or empty message at any level.
    /// </summary>
    public static void LogLevel(JLogger.LogLevel level, Exception? e, string? message, object?[] substitutions) =>
        Instance.Log(level, e, message, substitutions);

    /// <summary>
    /// There is no params here, so even a single value has to come in an array.
    /// </summary>
    public static void LogLevel(JLogger.LogLevel level, string? message, object?[] substitutions) =>
        Instance.Log(level, message, substitutions);

    /// <summary>
    /// The body is empty, but C# evaluates arguments before a call: Trace(Describe()) still runs
    /// Describe and drops its text.
    /// </summary>
    public static void Trace(string? message) { }

    /// <summary>
    /// TraceParams("{0}", 5) boxes 5 and builds an array of one for the call; the overloads with
    /// one to three typed values need neither.
    /// </summary>
    public static void TraceParams(string? message, params object?[] substitutions) { }

    public static void Trace<T1>(string? message, T1 x) { }

    public static void Trace<T1, T2>(string? message, T1 x, T2 y) { }

    public static void Trace<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) { }

    public static void Trace(Exception? e, string? message) { }

    public static void TraceParams(Exception? e, string? message, params object?[] substitutions) { }

    public static void Trace<T1>(Exception? e, string? message, T1 x) { }

    public static void Trace<T1, T2>(Exception? e, string? message, T1 x, T2 y) { }

    public static void Trace<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) { }

    public static void Debug(string? message) { }

    public static void DebugParams(string? message, params object?[] substitutions) { }

    public static void Debug<T1>(string? message, T1 x) { }

    public static void Debug<T1, T2>(string? message, T1 x, T2 y) { }

    public static void Debug<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) { }

    public static void Debug(Exception? e, string? message) { }

    public static void DebugParams(Exception? e, string? message, params object?[] substitutions) { }

    public static void Debug<T1>(Exception? e, string? message, T1 x) { }

    public static void Debug<T1, T2>(Exception? e, string? message, T1 x, T2 y) { }

    public static void Debug<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) { }

    /// <summary>
    /// Empty even though the default rule in Config starts at Info, so no rule can bring these
    /// entries out.
    /// </summary>
    public static void Info(string? message) { }

    public static void InfoParams(string? message, params object?[] substitutions) { }

    public static void Info<T1>(string? message, T1 x) { }

    public static void Info<T1, T2>(string? message, T1 x, T2 y) { }

    public static void Info<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) { }

    public static void Info(Exception? e, string? message) { }

    public static void InfoParams(Exception? e, string? message, params object?[] substitutions) { }

    public static void Info<T1>(Exception? e, string? message, T1 x) { }

    public static void Info<T1, T2>(Exception? e, string? message, T1 x, T2 y) { }

    public static void Info<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) { }

    public static void Warn(string? message) => Instance.Warn(message);

    /// <summary>
    /// An object array given alone is taken as the whole list: with ["a", 2], WarnParams passes two
    /// values, while Warn would pass the array as its one value x.
    /// </summary>
    public static void WarnParams(string? message, params object?[] substitutions) =>
        Instance.WarnParams(message, substitutions);

    public static void Warn<T1>(string? message, T1 x) => Instance.Warn(message, x);

    public static void Warn<T1, T2>(string? message, T1 x, T2 y) => Instance.Warn(message, x, y);

    public static void Warn<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Instance.Warn(message, x, y, w);

    /// <summary>
    /// A bare null as first argument also fits the overload with a string and one value, which
    /// makes the call ambiguous; a variable or cast of type Exception settles it.
    /// </summary>
    public static void Warn(Exception? e, string? message) => Instance.Warn(e, message);

    public static void WarnParams(Exception? e, string? message, params object?[] substitutions) =>
        Instance.WarnParams(e, message, substitutions);

    public static void Warn<T1>(Exception? e, string? message, T1 x) => Instance.Warn(e, message, x);

    public static void Warn<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Instance.Warn(e, message, x, y);

    /// <summary>
    /// Typed values end at three; a fourth needs WarnParams.
    /// </summary>
    public static void Warn<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Instance.Warn(e, message, x, y, w);

    /// <summary>
    /// A rule that sends from Warn up covers errors too, since 4 &gt;= 3, but a later rule that
    /// keeps them away wins.
    /// </summary>
    public static void Error(string? message) => Instance.Error(message);

    public static void ErrorParams(string? message, params object?[] substitutions) =>
        Instance.ErrorParams(message, substitutions);

    public static void Error<T1>(string? message, T1 x) => Instance.Error(message, x);

    public static void Error<T1, T2>(string? message, T1 x, T2 y) => Instance.Error(message, x, y);

    public static void Error<T1, T2, T3>(string? message, T1 x, T2 y, T3 w) => Instance.Error(message, x, y, w);

    public static void Error(Exception? e, string? message) => Instance.Error(e, message);

    /// <summary>
    /// A bare null for substitutions arrives as a null array, not as an array holding one null.
    /// </summary>
    public static void ErrorParams(Exception? e, string? message, params object?[] substitutions) =>
        Instance.ErrorParams(e, message, substitutions);

    public static void Error<T1>(Exception? e, string? message, T1 x) => Instance.Error(e, message, x);

    public static void Error<T1, T2>(Exception? e, string? message, T1 x, T2 y) => Instance.Error(e, message, x, y);

    public static void Error<T1, T2, T3>(Exception? e, string? message, T1 x, T2 y, T3 w) =>
        Instance.Error(e, message, x, y, w);
}

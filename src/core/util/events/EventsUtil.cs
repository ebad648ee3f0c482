/*
 * Takes a delegate with several subscribers apart and calls them one after another, each in its
 * own try block. The public overloads only pack their arguments and name the way to call;
 * InvokeEach does the work for all of them. Calls are synchronous and in the order of
 * subscription, so a slow handler delays those after it.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Raises events subscriber by subscriber: one that fails is logged and the others still hear.</summary>
public static class EventsUtil
{
    /// <summary>
    /// The 0 is a filler, since InvokeEach always passes on one argument.
    /// </summary>
    public static void SafeInvoke(Action? action, LoggerBase log) =>
        InvokeEach(action, log, 0, static (handler, _) => handler());

    public static void SafeInvoke<T>(Action<T>? action, LoggerBase log, T arg) =>
        InvokeEach(action, log, arg, static (handler, value) => handler(value));

    /// <summary>
    /// Sender and arguments travel as one tuple, which lets the lambda stay static and capture
    /// nothing.
    /// </summary>
    public static void SafeInvoke(EventHandler? handler, LoggerBase log, object? sender, EventArgs eventArgs) =>
        InvokeEach(handler, log, (sender, eventArgs), static (each, call) => each(call.sender, call.eventArgs));

    public static void SafeInvoke<T>(EventHandler<T>? handler, LoggerBase log, object? sender, T eventArgs) =>
        InvokeEach(handler, log, (sender, eventArgs), static (each, call) => each(call.sender, call.eventArgs));

    private static void InvokeEach<THandler, TArguments>(
        THandler? handlers, LoggerBase log, TArguments arguments, Action<THandler, TArguments> invoke)
        where THandler : Delegate
    {
        // Without a logger no handler is called at all.
        if (!Preconditions.NotNull(log, "log"))
            return;
        // A null delegate, as of an event without subscribers, enumerates as empty.
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                invoke(handler, arguments);
            }
            catch (Exception e)
            {
                log.Error(e, "Encountered exception in event handler: {0}.", NameOf(handler));
            }
        }
    }

    private static string NameOf(Delegate handler) =>
        handler.Method.DeclaringType is { } type
            ? $"{KnownTypes.NameOf(type)}.{handler.Method.Name}"
            : handler.Method.Name;
}

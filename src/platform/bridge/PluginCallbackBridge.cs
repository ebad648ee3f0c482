using System.Globalization;
using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;

namespace Norvo.Core.EngineUtil;

/// <summary>Brings the answers of plug-ins to those who asked: a callback gets an id, the plug-in gets the id, and its
/// answer names it. Callbacks run one at a time, on the thread that brings the answer.</summary>
public sealed class PluginCallbackBridge
{
    private const int MaxCallbacks = 1024;

    private readonly Lock callbacksLockObject = new();
    private readonly Dictionary<string, PluginCallback> callbacks = [];
    private int callbackIndex;

    private PluginCallbackBridge()
    {
    }

    public static PluginCallbackBridge Instance { get; } = new();

    /// <summary>Answers the id, or null when the callback was refused.</summary>
    /// <param name="keepRegisteredOnCallback">Whether more than one answer will come.</param>
    public static string? RegisterPluginCallback(
        Action<PluginCallbackResult> callback, bool keepRegisteredOnCallback = false) =>
        Preconditions.NotNull(callback) ? Instance.Register(new(keepRegisteredOnCallback, callback)) : null;

    /// <summary>Whether there was such a callback.</summary>
    public static bool UnregisterCallback(string callbackId) =>
        Preconditions.NotNull(callbackId) && Instance.Unregister(callbackId);

    /// <inheritdoc cref="InvokeCallback"/>
    public static void ManuallyInvokeCallback(string rawResponse) => Instance.InvokeCallback(rawResponse);

    /// <summary>Hands on an answer: a JSON object with "callbackId", "data" and "error". What the callback throws
    /// reaches the caller.</summary>
    public void InvokeCallback(string rawResponse)
    {
        if (Json.Deserialize(rawResponse) is not Dictionary<string, object?> response)
        {
            Log<PluginCallbackBridge>.Error("Could not deserialize to JSON.");
            return;
        }
        if (response.GetString("callbackId", null) is not { } id)
        {
            Log<PluginCallbackBridge>.Error("CallbackId was null.");
            return;
        }

        var data = response.GetValueOrDefault("data");
        var error = response.GetValueOrDefault("error");
        lock (callbacksLockObject)
        {
            if (callbacks.TryGetValue(id, out var registered))
            {
                if (!registered.KeepRegisteredOnCallback)
                    callbacks.Remove(id);
                registered.Callback(new(id, data, error));
                return;
            }
        }
        Log<PluginCallbackBridge>.Warn(
            "Callback with ID {0} cannot be found. This may have been unregistered purposely, but notifying just in "
            + "case not. Called with data: {1}, error: {2}", id, data, error);
    }

    /// <summary>Forgets all callbacks. No id is given twice, so a late answer can't reach a stranger.</summary>
    internal void Clear()
    {
        lock (callbacksLockObject)
            callbacks.Clear();
    }

    private string? Register(PluginCallback callback)
    {
        lock (callbacksLockObject)
        {
            var id = (++callbackIndex).ToString(CultureInfo.InvariantCulture);
            if (callbacks.Count < MaxCallbacks)
            {
                callbacks[id] = callback;
                return id;
            }
            Log<PluginCallbackBridge>.Error(
                "Plugin callback with id: " + id + " was not registered because maximum number of registered callbacks "
                + "was reached.");
            return null;
        }
    }

    private bool Unregister(string id)
    {
        lock (callbacksLockObject)
            if (callbacks.Remove(id))
                return true;
        Log<PluginCallbackBridge>.Warn("The callback identified by {0} was not found. Did not remove anything.", id);
        return false;
    }

    private readonly record struct PluginCallback(bool KeepRegisteredOnCallback, Action<PluginCallbackResult> Callback);
}

using System.Collections.Immutable;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Passes on what the host of the application tells. It keeps no state: every call raises its event again.
/// </summary>
public class ApplicationLifecycle : IApplicationLifecycleProducer, IApplicationLifecycleConsumer
{
    private ImmutableArray<Action<float>> updateDelegates = [];

    public event Action? Started;

    /// <summary>Heard before the update handlers.</summary>
    public event Action<float>? Updated;

    public event Action<bool>? Paused;

    public event Action? Stopped;

    private static LoggerBase Logger => Log<ApplicationLifecycle>.Instance;

    public void Start() => EventsUtil.SafeInvoke(Started, Logger);

    public void Update(float deltaTimeSeconds)
    {
        EventsUtil.SafeInvoke(Updated, Logger, deltaTimeSeconds);
        foreach (var handler in updateDelegates)
            EventsUtil.SafeInvoke(handler, Logger, deltaTimeSeconds);
    }

    public void Pause(bool paused) => EventsUtil.SafeInvoke(Paused, Logger, paused);

    public void Stop() => EventsUtil.SafeInvoke(Stopped, Logger);

    public void AddUpdateHandler(Action<float> action) => updateDelegates = updateDelegates.Add(action);

    public void RemoveUpdateHandler(Action<float> action) => updateDelegates = updateDelegates.Remove(action);
}

namespace Norvo.Core.Util;

/// <summary>The side of services that want to hear how the application fares.</summary>
public interface IApplicationLifecycleConsumer
{
    event Action? Started;

    event Action<bool>? Paused;

    event Action? Stopped;

    /// <param name="action">Gets the seconds since the previous update.</param>
    void AddUpdateHandler(Action<float> action);

    void RemoveUpdateHandler(Action<float> action);
}

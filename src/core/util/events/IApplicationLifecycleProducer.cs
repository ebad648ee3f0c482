namespace Norvo.Core.Util;

/// <summary>The side of whoever hosts the application.</summary>
public interface IApplicationLifecycleProducer
{
    void Start();

    void Update(float deltaTimeSeconds);

    /// <param name="paused">True when the application goes to the background, false when it comes back.</param>
    void Pause(bool paused);

    void Stop();
}

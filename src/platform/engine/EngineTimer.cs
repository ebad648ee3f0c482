using Engine;
using Norvo.Core.Util;

namespace Norvo.Core.EngineUtil;

/// <summary>Runs its action on the main thread, once for each start. It dies with its dispatcher.</summary>
public sealed class EngineTimer : ITimer
{
    private readonly EngineThreadDispatcher dispatcher;
    private readonly Action action;
    private readonly System.Threading.Lock access = new();
    private Routine waiting;

    public EngineTimer(EngineThreadDispatcher dispatcher, TimeSpan delay, Action action)
    {
        this.dispatcher = dispatcher;
        this.action = action;
        waiting = Start(delay);
    }

    public void Cancel()
    {
        lock (access)
            waiting.Stop();
    }

    public void RestartWithTime(float seconds) => RestartWithTime(TimeSpan.FromSeconds(seconds));

    public void RestartWithTime(TimeSpan newTime)
    {
        lock (access)
        {
            waiting.Stop();
            waiting = Start(newTime);
        }
    }

    private Routine Start(TimeSpan delay) => dispatcher.Loop.Routines.Start(Steps(delay), dispatcher);

    private IEnumerator<Wait?> Steps(TimeSpan delay)
    {
        yield return Wait.Seconds(delay.TotalSeconds);
        action();
    }
}

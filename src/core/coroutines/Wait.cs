using Norvo.Core.Util;

namespace Norvo.Core.CustomCoroutines;

/// <summary>A pause. It begins when a coroutine first waits for it.</summary>
public class Wait(float timeInSeconds) : ICoroutineWait
{
    private ITimer? timer;
    private bool done;

    public bool IsDone() => done;

    public void Cancel() => timer?.Cancel();

    public void NotifyWhenDone(Action callback, ThreadDispatcherBase threadDispatcher) =>
        timer = threadDispatcher.StartTimer(TimeSpan.FromSeconds(timeInSeconds), () =>
        {
            timer = null;
            done = true;
            callback();
        });
}

namespace Norvo.Core.Util;

public interface ITimer
{
    void Cancel();

    void RestartWithTime(TimeSpan newTime);
}

public interface ITimerFactory
{
    /// <summary>The timer is already running.</summary>
    ITimer CreateTimerBase(TimeSpan delay, Action action);
}

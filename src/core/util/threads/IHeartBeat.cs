/*
 * Describes a disposable source of repeated beats and the factory that ties one to a dispatcher.
 */
namespace Norvo.Core.Util;

public interface IHeartBeat : IDisposable
{
    event Action? HeartBeat;
}

public interface IHeartBeatFactory
{
    IHeartBeat CreateTimerHeartBeat(ThreadDispatcherBase threadDispatcher, TimeSpan delay);
}

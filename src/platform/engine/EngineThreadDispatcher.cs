using Engine;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.EngineUtil;

/// <summary>Runs work on the main thread: at once when called there, else in the next tick, before the heart beat.
/// What waits when it is disposed never runs.</summary>
public sealed class EngineThreadDispatcher : ThreadDispatcherBase, IMortal
{
    private readonly ManualHeartBeat heartBeat = new();
    private LoopRegistration? beating;

    bool IMortal.IsAlive => !IsDisposed;

    internal Loop Loop { get; } = Application.Main.Loop;

    public override void Invoke(Action action)
    {
        if (!Preconditions.False(IsDisposed, "disposed"))
            return;
        if (Loop.IsMainThread)
            Run(action);
        else
            Loop.Post(() =>
            {
                if (!IsDisposed)
                    Run(action);
            });
    }

    /// <summary>It ends in the first tick at or after the delay.</summary>
    public override ITimer? StartTimer(TimeSpan delay, Action action) =>
        Preconditions.False(IsDisposed, "disposed") ? new EngineTimer(this, delay, action) : null;

    /// <summary>The same one each time: it beats once a tick.</summary>
    public override IHeartBeat? GenerateHeartBeat()
    {
        if (!Preconditions.False(IsDisposed, "disposed"))
            return null;
        Invoke(() => beating ??= Loop.Register(LoopPlace.HeartBeat, _ => heartBeat.Pump()));
        return heartBeat;
    }

    protected override void Dispose(bool disposing)
    {
        IsDisposed = true;
        beating?.Dispose();
    }

    private static void Run(Action action) => RunGuarded<EngineThreadDispatcher>(action);
}

using Engine;
using Norvo.Core.Util;
using EngineWait = Engine.Wait;

namespace Norvo.Core.CustomCoroutines;

/// <summary>Lets the core's coroutines yield the engine's waits, and null for the next tick.</summary>
public sealed class EngineCoroutineAdapter : ICoroutineAdapter, IMortal
{
    public bool IsAlive { get; private set; } = true;

    public ICoroutineWait? Convert(object? obj) =>
        obj is null or EngineWait ? new YieldInstructionWrapper((EngineWait?)obj, this) : null;

    /// <summary>What waits then waits for ever.</summary>
    public void Dispose() => IsAlive = false;

    private sealed class YieldInstructionWrapper : ICoroutineWait
    {
        private readonly Routine routine;
        private Action? callback;
        private bool isDone;

        public YieldInstructionWrapper(EngineWait? wait, IMortal owner) =>
            routine = Application.Main.Loop.Routines.Start(Steps(wait), owner);

        public bool IsDone() => isDone;

        public void Cancel() => routine.Stop();

        public void NotifyWhenDone(Action callback, ThreadDispatcherBase threadDispatcher) => this.callback = callback;

        private IEnumerator<EngineWait?> Steps(EngineWait? wait)
        {
            yield return wait;
            isDone = true;
            callback?.Invoke();
        }
    }
}

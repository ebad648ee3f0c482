using System.Collections;
using EngineWait = Engine.Wait;

namespace Norvo.Core.CustomCoroutines;

/// <summary>Where the core's coroutines and the engine's step functions meet.</summary>
public static class EngineCoroutines
{
    /// <summary>For the coroutines that are to be able to yield the engine's waits; they own it.</summary>
    public static EngineCoroutineAdapter CreateAdapter() => new();

    /// <summary>A step function that begins the coroutine, unless that runs already, and lasts as long as it.</summary>
    public static IEnumerator<EngineWait?> ToEngine(Coroutines coroutines, IEnumerator rawCoroutine)
    {
        var coroutine = CustomCoroutine.Wrap(rawCoroutine);
        if (!coroutine.Started)
            coroutines.Begin(coroutine);
        if (!coroutine.Executed)
            yield return EngineWait.Until(() => coroutine.Executed);
    }
}

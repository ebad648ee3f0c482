/*
 * Checks that engine routines and core coroutines can wait for one another. The engine's loop
 * drives Outer, which steps through Inner by way of ToEngine, while Inner yields an engine wait
 * that the adapter given to Coroutines understands. Both write into at, whose text shows how far
 * each has come.
 */
using System.Collections;
using Engine;
using Norvo.Core.CustomCoroutines;
using Norvo.Core.EngineUtil;
using EngineWait = Engine.Wait;

namespace Norvo.Core.Tests.EngineUtil;

public class EngineCoroutinesTests
{
    [Fact]
    public void TheCoreAndTheEngineWaitForEachOther()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        using var coroutines = new Coroutines(new EngineThreadDispatcher(), [EngineCoroutines.CreateAdapter()]);
        var at = "";
        application.Loop.Routines.Start(Outer());

        Tick("outer inner");
        Tick("outer inner tick");
        Tick("outer inner tick");
        Tick("outer inner tick pause");
        Tick("outer inner tick pause end");

        void Tick(string expected)
        {
            // Compares before ticking, so each expected text is the result of the tick before. The
            // wait of 0.2 seconds takes two ticks of 0.1, hence the repeated text.
            Assert.Equal(expected, at);
            application.Loop.Tick(0.1);
        }

        IEnumerator<EngineWait?> Outer()
        {
            at += "outer";
            var inner = EngineCoroutines.ToEngine(coroutines, Inner());
            while (inner.MoveNext())
                yield return inner.Current;
            at += " end";
        }

        IEnumerator Inner()
        {
            at += " inner";
            yield return null;
            at += " tick";
            yield return EngineWait.Seconds(0.2);
            at += " pause";
        }
    }
}

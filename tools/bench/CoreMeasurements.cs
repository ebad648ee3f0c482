/*
 * Times calls so short that a single one would vanish in the clock's resolution, and adds the JSON
 * figures to them.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Bench;

public static class CoreMeasurements
{
    public static readonly Measurement Core = new("core", Run);

    private static IEnumerable<Figure> Run() =>
    [
        .. Call("a passing check", () => Preconditions.NotNull(Core, "{0} of {1}", 1, 2)),
        .. Call("a log call of a disabled level", () => Log<Figure>.Instance.Debug("{0} of {1}", 1, 2)),
        .. JsonFigures.Run(),
    ];

    /// <summary>Time and memory of something too short to be timed alone.</summary>
    private static Figure[] Call(string name, Action action)
    {
        // A timed run of 2 ms would thus mean 2 * 1e6 / 100,000 = 20 ns a call, the loop and the
        // delegate's call included.
        const int calls = 100_000;
        var milliseconds = Measure.Milliseconds(() =>
        {
            for (var call = 0; call < calls; call++)
                action();
        });
        return [new(name, milliseconds * 1e6 / calls, "ns"), new(name, Measure.AllocatedBytes(action), "bytes")];
    }
}

using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Bench;

public static class CoreMeasurements
{
    public static readonly Measurement Core = new("core", Run);

    private static IEnumerable<Figure> Run()
    {
        yield return Bytes("a passing check", () => Preconditions.NotNull(Core, "{0} of {1}", 1, 2));
        yield return Bytes("a log call of a disabled level", () => Log<Figure>.Instance.Debug("{0} of {1}", 1, 2));
    }

    private static Figure Bytes(string name, Action action) => new(name, Measure.AllocatedBytes(action), "bytes");
}

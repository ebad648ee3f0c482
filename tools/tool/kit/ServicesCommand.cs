/*
 * Records how the platform's container builds its services and prints them in order of readiness,
 * then in order of disposal. The handlers are attached before CoreServices.Run, since construction
 * happens inside it. They fill ready and the profiler's timings, which the callback then reads.
 */
using Norvo.Core;
using Norvo.Core.Performance;

namespace Tools.Kit;

/// <summary>Shows how the container of the platform comes and goes.</summary>
public static class ServicesCommand
{
    public static readonly ToolCommand Command = new(
        "services", "", "the services in the order in which they are ready, and in that of their end", Run);

    private static int Run(string[] args)
    {
        // Constructions nest, hence a stack. If A asks for B, the order is push A, push B, pop B,
        // pop A: B is ready first, and A's time includes B's.
        var scopes = new Stack<PerformanceScope>();
        var ready = new List<string>();
        PerformanceProfiler.SetEnabled(true);
        Mvt.Initializer.OnTypeConstructionStarted += name => scopes.Push(new(name, name));
        Mvt.Initializer.OnTypeConstructionFinished += name =>
        {
            scopes.Pop().Dispose();
            ready.Add(name);
        };

        return CoreServices.Run(mvt =>
        {
            var timings = PerformanceProfiler.GetPerformanceProfilingResult()!;
            Console.WriteLine("ready, with the time that each took together with those it asked for:");
            foreach (var name in ready)
            {
                var type = Find(name);
                var milliseconds = timings.GetPerformanceScopeInfo(name)!.TimingInfo.Microseconds / 1000;
                Console.WriteLine(FormattableString.Invariant(
                    $"  {type.Name,-32} {mvt.Get(type)?.GetType().Name,-32} {milliseconds,8:0.000} ms"));
                // Only registers the line; it is printed when the service is disposed, below the
                // heading written last.
                mvt.OnDispose(type, () => Console.WriteLine($"  {type.Name}"));
            }
            Console.WriteLine("disposed:");
            return Task.FromResult(0);
        });
    }

    /// <summary>
    /// A full name without its assembly isn't enough for Type.GetType to search every assembly, so
    /// all loaded ones are asked. First throws if none knows it.
    /// </summary>
    private static Type Find(string fullName) => AppDomain.CurrentDomain.GetAssemblies()
        .Select(each => each.GetType(fullName)).First(each => each is not null)!;
}

/*
 * Times what the platform services cost: building and disposing them, handing an action from a
 * worker to the main thread, and a web request to a server on this machine. The last two stand
 * beside a reference that does the same with a plain queue and a plain HttpClient. Run is an
 * iterator, so each step is taken only when the next figure is asked for, and the later steps
 * share one set of services.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.Http;
using System.Threading;
using Engine;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tools.Kit;

namespace Bench;

public static class PlatformMeasurements
{
    public static readonly Measurement Platform = new("platform", Run);

    private static IEnumerable<Figure> Run()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        yield return new("building and disposing the services", Measure.Milliseconds(() =>
        {
            PlatformHost.Stop(PlatformHost.BuildCore(new("0", "0")));
            application.Loop.Tick(0);
        }), "ms");

        var mvt = PlatformHost.BuildCore(new("0", "0"));
        using var plainQueue = new BlockingCollection<Action>();
        _ = Task.Run(() =>
        {
            foreach (var action in plainQueue.GetConsumingEnumerable())
                action();
        });
        // OneWay blocks its thread until the action has run, so it needs a worker while the main
        // thread turns the loop in RunUntil.
        var times = Task.Run(() => (
            OneWay(mvt.Get<ThreadDispatcherBase>().Invoke), OneWay(plainQueue.Add)));
        application.Loop.RunUntil(times);
        // Lets the consumer's foreach end; without it that task would go on waiting for actions.
        plainQueue.CompleteAdding();
        yield return new("from a worker to the main thread", times.Result.Item1, "ms", times.Result.Item2);

        using var server = new MisbehavingServer();
        using var plainClient = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        var address = server.Address + "/ok";
        var (ours, plain) = Measure.MillisecondsOfBoth(
            () =>
            {
                using var request = mvt.Get<WebClientBase>().CreateRequest(WebMethod.Get, address, null)!;
                application.Loop.RunUntil(request.Send());
            },
            () => plainClient.GetByteArrayAsync(address).GetAwaiter().GetResult());
        yield return new("a request to this machine", ours, "ms", plain);
        PlatformHost.Stop(mvt);
    }

    /// <summary>The middle time in milliseconds until an action runs on the other side, which sleeps before.</summary>
    private static double OneWay(Action<Action> send)
    {
        // The receiving side adds to this list, and the sender goes on only after the signal, so
        // the two never use it at once.
        var times = new List<double>();
        using var arrived = new AutoResetEvent(false);
        for (var run = 0; run < 200; run++)
        {
            Thread.Sleep(1);
            var start = Stopwatch.GetTimestamp();
            send(() =>
            {
                times.Add(Stopwatch.GetElapsedTime(start).TotalMilliseconds);
                arrived.Set();
            });
            arrived.WaitOne();
        }
        return Measure.Median(times);
    }
}

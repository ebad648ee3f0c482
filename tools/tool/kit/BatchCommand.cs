/*
 * Sends the jobs 1 to N through a Batcher twice and compares what arrives with what was added. The
 * batch callback collects the jobs in a list, and the heartbeat is pumped by hand after each round
 * of adding. The exit code is 0 if both rounds were right, 1 if not, and 2 for a bad argument.
 */
using Norvo.Core.Util;

namespace Tools.Kit;

public static class BatchCommand
{
    public static readonly ToolCommand Command = new(
        "batch", "N", "N jobs sent in batches, added by one thread and then by four at once", Run);

    private static int Run(string[] args)
    {
        if (args.Length != 1 || !int.TryParse(args[0], out var count) || count < 1)
        {
            Console.Error.WriteLine("batch needs the number of jobs, such as 4500.");
            return 2;
        }

        var heartBeat = new ManualHeartBeat();
        var sent = new List<int>();
        using var batcher = new Batcher<int>(heartBeat, (jobs, finish) =>
        {
            Timeline.Write($"batch of {jobs.Count()}, from {jobs.First()} to {jobs.Last()}");
            sent.AddRange(jobs);
            finish();
        }, new BatcherSettings(maxQueuedJobs: count, interval: 0));

        Timeline.Write($"one thread adds 1 to {count}; one tick");
        batcher.Add(Enumerable.Range(1, count));
        heartBeat.Pump();
        var isInOrder = sent.SequenceEqual(Enumerable.Range(1, count));
        Timeline.Write(isInOrder ? "all jobs were sent, in order" : "jobs are missing or out of order");

        // Without this the second comparison would also see the jobs of the first round.
        sent.Clear();
        Timeline.Write("four threads add a quarter each; one tick");
        Task.WaitAll(Enumerable.Range(1, 4).Select(first => Task.Run(() =>
        {
            // The threads' numbers never overlap: of 10 jobs, the first adds 1, 5 and 9, the
            // second 2, 6 and 10, the third 3 and 7, the fourth 4 and 8.
            for (var job = first; job <= count; job += 4)
                batcher.Add(job);
        })));
        heartBeat.Pump();
        // Sorted first, because the threads' jobs may interleave in any order; a lost or doubled
        // job still breaks the match.
        var isComplete = sent.Order().SequenceEqual(Enumerable.Range(1, count));
        Timeline.Write(isComplete ? "every job was sent once" : "jobs are missing or were sent twice");
        return isInOrder && isComplete ? 0 : 1;
    }
}

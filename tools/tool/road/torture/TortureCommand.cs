/*
 * Runs many rounds on several threads and reports those that fail. Run fills a queue with seeds,
 * and each worker takes the next one until none is left, so a slow round holds up only its own
 * worker. Play runs one round in its own folder and returns the command that repeats it if it
 * fails.
 */
using System.Collections.Concurrent;
using System.Diagnostics;

namespace Tools.Road;

/// <summary>Rounds side by side. Each has a seed of its own, and the first one that of the command.</summary>
public static class TortureCommand
{
    public static readonly ToolCommand Command = new(
        "torture", "[--rounds N] [--seed S] [--only FAULT] [--beside N]",
        "pulls a plug while he plays, and checks that nothing is lost", Run);

    private static int Run(string[] words)
    {
        var rounds = RoadCommands.TakeNumber(ref words, "--rounds", 20);
        var seed = RoadCommands.TakeNumber(ref words, "--seed", 1);
        var beside = RoadCommands.TakeNumber(ref words, "--beside", Environment.ProcessorCount / 2 + 1);
        var only = ToolOptions.Take(ref words, "--only") is { } name ? Find(name) : null;

        var random = new Random(seed);
        // The first seed is the command's own, so "--rounds 1 --seed S" repeats exactly the round
        // of S. The queue is filled before the workers start, so they don't share the Random.
        var seeds = new ConcurrentQueue<int>(Enumerable.Range(0, rounds).Select(at => at == 0 ? seed : random.Next()));
        var failures = new ConcurrentQueue<string>();
        // At least one worker runs, even with "--beside 0".
        Task.WaitAll(Enumerable.Range(0, Math.Max(1, beside)).Select(_ => Task.Factory.StartNew(() =>
        {
            while (seeds.TryDequeue(out var next))
                if (Play(next, only) is { } failure)
                    failures.Enqueue(failure);
        }, TaskCreationOptions.LongRunning)));

        foreach (var failure in failures)
            Console.WriteLine(failure);
        Console.WriteLine($"{rounds - failures.Count} rounds passed, {failures.Count} failed");
        return failures.IsEmpty ? 0 : 1;
    }

    private static Fault Find(string name) => Array.Find(Fault.All, fault => fault.Name == name)
        ?? throw new FormatException(
            $"There is no fault \"{name}\"; there are: {string.Join(", ", Fault.All.Select(each => each.Name))}.");

    /// <returns>Null, or how to repeat the failure.</returns>
    private static string? Play(int seed, Fault? only)
    {
        var start = Stopwatch.GetTimestamp();
        // Declared out here because its story is printed after it is disposed. It stays null if
        // the constructor throws, and then prints as nothing.
        Round? round = null;
        var failure = RoadCommands.InFolder(folder =>
        {
            using (round = new(folder, seed, only))
                round.Play();
        });
        Console.WriteLine($"{(failure is null ? "ok" : "FAILED"),-6} {seed,10} "
            + $"{Stopwatch.GetElapsedTime(start).TotalSeconds,3:0} s  {round}"
            + (failure is null ? "" : $": {failure}"));
        // A round draws its fault from the seed unless one is given, so the same "--only" has to
        // go with the seed.
        return failure is null
            ? null
            : $"Repeat with: ./tool player torture --rounds 1 --seed {seed}"
                + (only is null ? "" : $" --only {only.Name}");
    }
}

using System.Globalization;
using System.Text.Json;
using System.Threading;
using Engine;
using LocalBackend.Requests;
using Norvo.Core.Util;
using Tqv.Core;

namespace Tools.Road;

/// <summary>The other end of a <see cref="GameProcess"/>: the program as <c>./play</c> starts it, which takes an order
/// from each line of its input and writes a line for each new <see cref="Sight"/>.</summary>
public sealed class PlayedGame
{
    /// <summary>Has the tool be that program. A port follows, which is 0 unless it is a back end alone, and then the
    /// options of <c>./play</c>.</summary>
    public const string Word = "--played";

    /// <summary>Begins the line of an exception that nobody has expected.</summary>
    public const string Crash = "crash: ";

    /// <summary>The line for a game that has begun anew in its window.</summary>
    public const string Restart = "restart";

    private readonly FaultRules faults = new();
    private readonly MovableClock clock = new();
    private readonly TaskCompletionSource<Application> running = new();
    private readonly Queue<(string Verb, string What)> waiting = [];
    private int done;
    private int told = -1;

    public static int Run(string[] words)
    {
        var (game, options) = (new PlayedGame(), Velloran.CommandLine.Parse(words[1..]));
        game.faults.Become(options.Faults);
        game.clock.Set(options.Clock ?? DateTimeOffset.UtcNow);
        TimeUtil.Clock = game.clock;
        EngineConsole.Written += static entry =>
        {
            if (entry.Kind == ConsoleEntryKind.Exception)
                Console.WriteLine(Crash + entry.Text.ReplaceLineEndings(" "));
        };
        new Thread(game.TakeOrders) { IsBackground = true }.Start();
        return Velloran.Program.Run(
            options with { Faults = game.faults, Clock = null, ServePort = Number(words[0]) }, game.Watch);
    }

    private static int Number(string text) => int.Parse(text, CultureInfo.InvariantCulture);

    private void Watch(Application application)
    {
        TqvGame? game = null;
        application.Loop.Register(LoopPlace.LateUpdate, _ =>
        {
            if (game is { Ended.IsCancellationRequested: true })
                Console.WriteLine(Restart);
            game = GameMvt.InstanceOrNull;
            if (!application.Stage.NeedsFrame && told == done && waiting.Count == 0)
                return;
            application.Stage.Settle();
            // Only now, when nothing moves any more before the click arrives.
            while (waiting.TryDequeue(out var order))
                Obey(application, order.Verb, order.What);
            var sight = new Eyes(application.Stage).Look(told = done);
            Console.WriteLine(JsonSerializer.Serialize(sight, SightJson.Default.Sight));
        });
        running.SetResult(application);
    }

    private void TakeOrders()
    {
        // Console.In would wait for a terminal's lock.
        using var orders = new StreamReader(Console.OpenStandardInput());
        while (orders.ReadLine()?.Split(' ', 2) is [var verb, var what])
        {
            if (verb == "fail")
                faults.Become(what == "" ? FaultRules.None : FaultRules.Parse(what));
            else if (verb == "clock")
                clock.Set(ShiftedClock.ParseTime(what)!.Value);
            else if (verb == "speed")
                running.Task.Result.Loop.Speed = Number(what);
            else
                running.Task.Result.Loop.Post(() => waiting.Enqueue((verb, what)));
        }
        // Whoever played is gone.
        Environment.Exit(1);
    }

    private void Obey(Application application, string verb, string what)
    {
        var (eyes, hands) = (new Eyes(application.Stage), new Hands(application.Stage));
        Action deed = verb switch
        {
            "key" => () => hands.Press(what),
            "click" => () => hands.Click(eyes.FindButton(what)),
            "square" => () => hands.Click(eyes.FindSquare(Number(what))),
            "resize" => () => hands.Resize(Number(what.Split('x')[0]), Number(what.Split('x')[1])),
            "minimise" => hands.Minimise,
            "restore" => hands.Restore,
            "close" => hands.Close,
            _ => throw new FormatException($"There is no order \"{verb}\"."),
        };
        deed();
        // The window reads its queue before the next tick.
        application.Loop.Post(() => done++);
    }

    private sealed class MovableClock : TimeProvider
    {
        private volatile TimeProvider shifted = System;

        public void Set(DateTimeOffset now) => shifted = new ShiftedClock(now);

        public override DateTimeOffset GetUtcNow() => shifted.GetUtcNow();
    }
}

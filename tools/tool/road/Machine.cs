using System.Globalization;
using System.Threading;
using Tqv.Game.Core.IO;
using Tqv.Utility;

namespace Tools.Road;

/// <summary>The scripted player's computer: a data folder, a clock, and the programs that run on them.</summary>
/// <param name="folder">Gets the data folder, and <c>terminal.log</c> with what the programs say.</param>
public sealed class Machine(string folder, DateTimeOffset time) : IDisposable
{
    /// <summary>The ports are below those that systems give away by themselves, so one stays free for a restart.
    /// </summary>
    private static int lastPort = Random.Shared.Next(20_000, 30_000);

    private TimeSpan shift = time - DateTimeOffset.UtcNow;
    private string faults = "";
    private int port;

    public string Data { get; } = Directory.CreateDirectory(Path.Combine(folder, "data")).FullName;

    /// <summary>The one started last.</summary>
    public GameProcess? Game { get; private set; }

    /// <summary>Null as long as the game has its own.</summary>
    public GameProcess? BackEnd { get; private set; }

    /// <summary>What each command line begins with.</summary>
    public string[] Launcher { get; set; } = [];

    /// <summary>So many times as fast go animations and the puzzle's timer, from the next start on.</summary>
    public int Speed { get; set; } = 1;

    public DateTimeOffset Now
    {
        get => DateTimeOffset.UtcNow + shift;
        set
        {
            shift = value - DateTimeOffset.UtcNow;
            Tell("clock", Clock);
        }
    }

    /// <summary>The date of today's puzzles.</summary>
    public DateTime Today => DailyPuzzleAgent.GetLatestDateAvailable(Now.UtcDateTime);

    /// <summary>When the next ones come: at ten in the evening in New York.</summary>
    public DateTimeOffset TurnOver => TimeZoneInfo.ConvertTimeToUtc(
        DateTime.SpecifyKind(Today.AddHours(22), DateTimeKind.Unspecified), TimeUtils.NYC_TimeZone);

    /// <summary>Rules as for <c>--fail</c>, for the back end that runs and those to come; empty for none.</summary>
    public string Faults { set => Tell("fail", faults = value); }

    private string Clock => Now.UtcDateTime.ToString("O", CultureInfo.InvariantCulture);

    private string[] Options =>
        ["--data", Data, "--clock", Clock, .. faults == "" ? [] : new[] { "--fail", faults }];

    private string[] Server => BackEnd is null ? [] : ["--server", $"http://127.0.0.1:{port}/"];

    public void StartGame(params string[] options)
    {
        Game?.Dispose();
        Game = Start([PlayedGame.Word, "0", .. Options, .. Server, .. options]);
        Game.Order("speed", $"{Speed}");
    }

    /// <summary>In a process of its own, which the games use from now on.</summary>
    public void StartBackEnd()
    {
        var isFirst = BackEnd is null;
        for (var tries = 0; tries < 10; tries++)
        {
            port = isFirst ? Interlocked.Increment(ref lastPort) : port;
            BackEnd?.Dispose();
            BackEnd = Start([PlayedGame.Word, $"{port}", .. Options, "--serve"]);
            if (BackEnd.ReadLine(ScriptedPlayer.Patience) is not null)
                return;
        }
        throw new RoadFailure("The back end doesn't start.");
    }

    /// <summary>Runs a command of <c>./tool</c>, which has to succeed.</summary>
    public void RunTool(params string[] words)
    {
        using var tool = Start([.. words, .. Options, .. Server]);
        var said = "";
        while (tool.ReadLine(ScriptedPlayer.Patience) is { } line)
            said += " " + line;
        RoadFailure.Unless(tool is { IsOver: true, ExitCode: 0 }, $"./tool {words[0]} {words[1]} fails.{said}");
    }

    public void Dispose()
    {
        Game?.Dispose();
        BackEnd?.Dispose();
    }

    private GameProcess Start(string[] words) =>
        new([.. Launcher, GameProcess.Tool, .. words], Path.Combine(folder, "terminal.log"));

    private void Tell(string verb, string what)
    {
        Game?.Order(verb, what);
        BackEnd?.Order(verb, what);
    }
}

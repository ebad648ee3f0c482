namespace Tools.Road;

/// <summary>A plug that can be pulled.</summary>
/// <param name="Strike">Runs on another thread than the player.</param>
/// <param name="Mend">Null for what is over at once.</param>
/// <param name="Prepare">Runs before the first start.</param>
public sealed record Fault(string Name, Action<Round> Strike, Action<Round>? Mend = null, Action<Round>? Prepare = null)
{
    public static readonly Fault[] All =
    [
        new("kill", static round => round.Machine.Game!.Kill()),
        new("kill-server", static round => round.Machine.BackEnd!.Kill(), static round => round.Machine.StartBackEnd(),
            Prepare: static round => round.Machine.StartBackEnd()),
        OfServer("silent", "silent"),
        OfServer("slow", "slow:1.5"),
        OfServer("500", "500"),
        OfServer("401", "401"),
        OfServer("half", "cut"),
        OfServer("lost-answer", "drop"),
        new("full-disk", static round => round.FillDisk(true), static round => round.FillDisk(false),
            Prepare: static round => round.UseSmallDisk()),
        new("cut-file", CutFile),
        OfClock("clock-back", static round => -round.DrawSpan()),
        OfClock("clock-forward", static round => round.DrawSpan()),
        OfClock("turn-over", static round => round.Machine.TurnOver.AddSeconds(-0.5) - round.Machine.Now),
    ];

    private static Fault OfServer(string name, string rule) =>
        new(name, round => round.Machine.Faults = $"*={rule}", static round => round.Machine.Faults = "");

    /// <summary>One that was set back is put right again; the other stays.</summary>
    private static Fault OfClock(string name, Func<Round, TimeSpan> jump) => new(
        name, round => round.Machine.Now += round.ClockError = jump(round),
        static round => round.Machine.Now -= round.ClockError < TimeSpan.Zero ? round.ClockError : TimeSpan.Zero);

    private static void CutFile(Round round)
    {
        round.Machine.Game!.Kill();
        round.CutFile();
    }
}

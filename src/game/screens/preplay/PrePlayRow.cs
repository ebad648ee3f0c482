using Tqv.Game.Managers;
using static Tqv.Game.Managers.CoinTransaction;

namespace Tqv.UI.Controllers;

/// <summary>What differs between the sizes in the pop-up before a puzzle.</summary>
public sealed record PrePlayRow
{
    public static readonly PrePlayRow Regular = new()
    {
        ArchiveDebit = DebitArchivePuzzle, ReplayDebit = DebitReplayPuzzle, HasHelpCard = true,
        BestTime = PlayerStatsManager.GetBestSolveTime,
    };

    public static readonly PrePlayRow Mini = new()
    {
        ArchiveDebit = DebitArchiveMiniPuzzle, ReplayDebit = DebitReplayMiniPuzzle, SeeWrongSetting = "MiniSeeWrong",
        BestTime = static _ => PlayerStatsManager.BestDailySolveTimeForMini,
    };

    public static readonly PrePlayRow Midi = new()
    {
        ArchiveDebit = DebitArchiveMidiPuzzle, ReplayDebit = DebitReplayMidiPuzzle, SeeWrongSetting = "MidiSeeWrong",
        BestTime = static _ => PlayerStatsManager.BestDailySolveTimeForMidi,
    };

    public required CoinTransaction ArchiveDebit { get; init; }

    public required CoinTransaction ReplayDebit { get; init; }

    public required Func<DayOfWeek, int?> BestTime { get; init; }

    /// <summary>The key under which the choice of See Wrong also stands in the settings table.</summary>
    public string? SeeWrongSetting { get; init; }

    /// <summary>It explains the keys before a player's first puzzles.</summary>
    public bool HasHelpCard { get; init; }
}

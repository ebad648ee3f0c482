using Tqv.Core;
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
        Offers = static stock => Where(stock.PreplayExperimentEnabled,
            (PowerUp.SeeWrong, stock.PreplaySeeWrongEnabled),
            (PowerUp.LetterBlast, stock.PreplayLetterBlastEnabled),
            (PowerUp.RevealWord, stock.PreplayRevealWordEnabled)),
        LetterBlastNames = static _ => ("letter_blast", "letter_blast"),
    };

    public static readonly PrePlayRow Mini = new()
    {
        ArchiveDebit = DebitArchiveMiniPuzzle, ReplayDebit = DebitReplayMiniPuzzle, SeeWrongSetting = "MiniSeeWrong",
        BestTime = static _ => PlayerStatsManager.BestDailySolveTimeForMini,
        Offers = static stock => Where(stock.MinisPreplayExperimentEnabled,
            (PowerUp.SeeWrong, stock.MinisPreplaySeeWrongEnabled),
            (PowerUp.LetterBlast, stock.MinisPreplayLetterBlastEnabled)),
        LetterBlastNames = static _ => ("letter_blast", "five_letter"),
    };

    public static readonly PrePlayRow Midi = new()
    {
        ArchiveDebit = DebitArchiveMidiPuzzle, ReplayDebit = DebitReplayMidiPuzzle, SeeWrongSetting = "MidiSeeWrong",
        BestTime = static _ => PlayerStatsManager.BestDailySolveTimeForMidi,
        Offers = static stock => Where(stock.MidisPreplayExperimentEnabled,
            (PowerUp.SeeWrong, stock.MidisPreplaySeeWrongEnabled),
            (PowerUp.LetterBlast, stock.MidisPreplayLetterBlastEnabled)),
        LetterBlastNames = static game =>
            (game.MidiHelper.GetLetterBlastStringForMidis(), game.MidiHelper.GetLetterBlastStringForMidis()),
    };

    public required CoinTransaction ArchiveDebit { get; init; }

    public required CoinTransaction ReplayDebit { get; init; }

    public required Func<DayOfWeek, int?> BestTime { get; init; }

    /// <summary>The power-ups that the experiments have switched on.</summary>
    public required Func<InventoryManager, PowerUp[]> Offers { get; init; }

    /// <summary>What analytics call Letter Blast where it is offered, and where it is chosen.</summary>
    public required Func<TqvGame, (string Offered, string Chosen)> LetterBlastNames { get; init; }

    /// <summary>The key under which the choice of See Wrong also stands in the settings table.</summary>
    public string? SeeWrongSetting { get; init; }

    /// <summary>It explains the keys before a player's first puzzles.</summary>
    public bool HasHelpCard { get; init; }

    private static PowerUp[] Where(bool isOfferOn, params (PowerUp PowerUp, bool IsOn)[] switches) =>
        [.. from each in switches where isOfferOn && each.IsOn select each.PowerUp];
}

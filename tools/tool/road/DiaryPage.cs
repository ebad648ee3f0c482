using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tools.Road;

/// <summary>What the player remembers of one puzzle, and so what he may expect when he opens it again.</summary>
public sealed class DiaryPage(DailyDate date)
{
    /// <summary>The board as it was at the last save, and as it has been since.</summary>
    private readonly List<BoardSight> sinceSave = [];

    /// <summary>Where the purchases begin that belong to the grid as it is, and not to one before a replay.</summary>
    private int firstOfGrid;

    /// <summary>The time is saved with the letters, not by itself.</summary>
    private int savedSeconds;

    private Purchase? admission;
    private Purchase? replay;

    public DailyDate Date => date;

    public List<Purchase> Purchases { get; } = [];

    /// <summary>He has seen its timer run.</summary>
    public bool IsBegun { get; private set; }

    public bool IsSolved { get; set; }

    /// <summary>He has pressed "Replay", and not yet seen the empty grid stored.</summary>
    public bool WantsReplay => replay is not null;

    /// <summary>He has not seen what came of his last key.</summary>
    public bool IsKeyUnderWay { get; set; }

    /// <summary>It was solved since the last save.</summary>
    public bool WasCelebrated => sinceSave.Any(static board => board.IsCelebrating);

    private IEnumerable<Purchase> OfGrid => Purchases.Skip(firstOfGrid);

    /// <summary>However often he asks, he buys it once.</summary>
    public void AskFor(bool isReplay)
    {
        var kind = (date.Size, isReplay) switch
        {
            (ShowPuzzleGridType.mini, false) => CoinTransaction.DebitArchiveMiniPuzzle,
            (ShowPuzzleGridType.mini, true) => CoinTransaction.DebitReplayMiniPuzzle,
            (ShowPuzzleGridType.midi, false) => CoinTransaction.DebitArchiveMidiPuzzle,
            (ShowPuzzleGridType.midi, true) => CoinTransaction.DebitReplayMidiPuzzle,
            (_, false) => CoinTransaction.DebitArchivePuzzle,
            (_, true) => CoinTransaction.DebitReplayPuzzle,
        };
        ref var purchase = ref isReplay ? ref replay : ref admission;
        if (purchase is null)
            Purchases.Add(purchase = new(kind));
    }

    /// <summary>Play has begun. Without a price it may have been paid in a visit that broke off.</summary>
    public void NoteAdmission(bool hadPrice)
    {
        admission?.IsReceived = true;
        admission?.IsOwed |= hadPrice;
    }

    /// <summary>The rule is that each tick of the timer saves, and so does the solve.</summary>
    public void Note(BoardSight board, bool canStore)
    {
        if (replay is not null && board.Letters != board.Solution && canStore)
        {
            replay.IsReceived = replay.IsOwed = true;
            (replay, IsSolved, firstOfGrid, savedSeconds) = (null, false, Purchases.Count, 0);
            sinceSave.Clear();
        }
        if (board.HasSeeWrong && !OfGrid.Any(static each => each.Kind == CoinTransaction.DebitSeeWrong))
            Purchases.Add(new(CoinTransaction.DebitSeeWrong) { IsReceived = true });

        var last = sinceSave.LastOrDefault();
        if (board != last)
            sinceSave.Add(board);
        if (canStore && (board.Seconds > last?.Seconds || board.IsCelebrating))
        {
            IsBegun = true;
            NoteSave();
        }
    }

    /// <summary>What he saw last has to be stored by now.</summary>
    public void NoteSave()
    {
        IsSolved |= replay is null && WasCelebrated;
        foreach (var (before, after) in sinceSave.Zip(sinceSave.Skip(1)))
            savedSeconds = before.Letters == after.Letters ? savedSeconds : before.Seconds;
        sinceSave.RemoveRange(0, Math.Max(0, sinceSave.Count - 1));
    }

    /// <summary>Holds the puzzle that has just opened against his memory, which then begins anew.</summary>
    public void Compare(BoardSight board, bool isSolved)
    {
        if (replay is not null && !isSolved)
            Note(board, canStore: true);
        RoadFailure.Unless(isSolved || !IsSolved, $"The puzzle of {date} was solved, and is not any more.");
        if (sinceSave is [var saved, ..] && replay is null)
        {
            var strange = Enumerable.Range(0, board.Letters.Length).Count(at => board.Revealed[at] != board.Solution[at]
                && !sinceSave.Any(seen => seen.Letters[at] == board.Letters[at]));
            RoadFailure.Unless(strange <= (IsKeyUnderWay ? 1 : 0),
                $"The puzzle of {date} was saved as {saved.Letters}, and is now {board.Letters}.");
            RoadFailure.Unless(board.Seconds >= savedSeconds,
                $"The puzzle of {date} was saved after {savedSeconds} s, and has now {board.Seconds} s.");
        }
        foreach (var purchase in OfGrid.Where(static each => each.RevealedBefore is not null))
            purchase.IsReceived = isSolved || board.RevealedCount > purchase.RevealedBefore;
        (IsSolved, IsKeyUnderWay) = (isSolved, false);
        sinceSave.Clear();
        sinceSave.Add(board);
    }
}

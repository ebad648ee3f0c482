using Tqv.Core;
using Tqv.Game.Core.IO;

namespace Tqv.UI.Models;

public sealed class GameBoardModel : ModelBase
{
    /// <summary>Read at the first question: a board opens without it.</summary>
    private List<PuzzleRecord> Puzzles => field ??= PuzzleRecord.SelectPuzzlesByQualifier(
        GameMvt.Instance.LocalDatabaseManger.TqvDatabase, $"WHERE source_moniker = {DailyPuzzleAgent.Moniker}");

    /// <summary>The stored daily puzzle of that date, if there is one.</summary>
    public PuzzleRecord? GetPuzzle(DateTime publishedDate) =>
        Puzzles.FindLast(record => record.Published == publishedDate);
}

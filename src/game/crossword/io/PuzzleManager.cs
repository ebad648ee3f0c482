namespace Tqv.Core;

public sealed class PuzzleManager
{
    /// <summary>Years from the real date of a mini to the one under which it is stored.</summary>
    public const int CurrentDateToMinis = -1000;

    /// <summary>Years from the real date of a midi to the one under which it is stored.</summary>
    public const int CurrentDateToMidis = -500;

    /// <summary>Where a puzzle was opened from; the names are also sent to the server.</summary>
    public enum ShowPuzzleOrigin
    {
        undefined = 0,
        today = 1,
        archives = 2,
        in_progress = 3,
        replay = 4,
        starter = 5,
        puzzle_pack = 6,
        advent_event = 7,
        collection_event = 8,
        dbc = 9,
    }

    public enum ShowPuzzleGridType
    {
        regular = 0,
        mini = 1,
        midi = 2,
    }
}

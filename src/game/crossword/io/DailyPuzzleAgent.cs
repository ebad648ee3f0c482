namespace Tqv.Game.Core.IO;

/// <summary>The daily crosswords of all sizes.</summary>
public partial class DailyPuzzleAgent
{
    public const string Moniker = "KD_DAILY";

    /// <summary>The title of all puzzles of a weekday.</summary>
    public static string GetPuzzlePersistenceName(DayOfWeek day) => day switch
    {
        DayOfWeek.Monday => "Melody Monday",
        DayOfWeek.Tuesday => "Tasty Tuesday",
        DayOfWeek.Wednesday => "Wild Wednesday",
        DayOfWeek.Thursday => "Theater Thursday",
        DayOfWeek.Friday => "Field Day Friday",
        DayOfWeek.Saturday => "Science Saturday",
        _ => "Sunday Stroll",
    };
}

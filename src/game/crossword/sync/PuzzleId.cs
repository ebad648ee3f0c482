using System.Globalization;

namespace Tqv.Game.Managers;

/// <summary>How the game server names puzzles: by the stored date, as in 20260105.</summary>
public static class PuzzleId
{
    public const string Starter = "starter";

    private const string DateFormat = "yyyyMMdd";

    public static string Of(DateTime storedDate) => storedDate.ToString(DateFormat, CultureInfo.InvariantCulture);

    /// <summary>Null for the name of anything but a daily puzzle.</summary>
    public static DateTime? ToStoredDate(string puzzleId) => DateTime.TryParseExact(
        puzzleId, DateFormat, CultureInfo.InvariantCulture, DateTimeStyles.None, out var date) ? date : null;
}

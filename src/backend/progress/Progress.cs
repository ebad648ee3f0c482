using System.Globalization;
using LocalBackend.Requests;

namespace LocalBackend.Progress;

/// <summary>How far a player is with a puzzle, as a device sends it.</summary>
/// <param name="Record">The game's own record of the grid; nothing here looks inside.</param>
internal sealed record Progress(string PuzzleId, int Time, int Stars, string Record)
{
    public static Progress From(Fields fields)
    {
        var data = fields.GetObject("data");
        return new Progress(
            PuzzleIdFrom(fields), data.GetNumber("time", 0), data.GetNumber("stars", 0, 3),
            data.GetObject("puzzle_data").Text);
    }

    public static string PuzzleIdFrom(Fields fields) => CheckPuzzleId(fields.GetText("puzzle_id"));

    public static string CheckPuzzleId(string? id) =>
        id == "starter"
        || DateOnly.TryParseExact(id, "yyyyMMdd", CultureInfo.InvariantCulture, DateTimeStyles.None, out _)
            ? id
            : throw Fields.Bad("\"puzzle_id\" must be a date such as 20260105, or \"starter\".");
}

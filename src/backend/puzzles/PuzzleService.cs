/*
 * Serves a puzzle by a file name such as 2026-01-05.json, whose date is the stored one, so minis
 * and midis are asked for under earlier years. A malformed name and a date without a puzzle get
 * the same 404.
 */
using System.Globalization;
using LocalBackend.Requests;

namespace LocalBackend.Puzzles;

/// <summary>Hands out the daily puzzles as files.</summary>
internal sealed class PuzzleService(PuzzleShelf shelf) : IService
{
    public string Name => "puzzles";

    public void Map(Routes routes) => routes.File("puzzles/KD_DAILY/{file}", Find);

    private Answer Find(Request request) =>
        DateOnly.TryParseExact(
            request.FindPart("file"), "yyyy-MM-dd'.json'", CultureInfo.InvariantCulture, DateTimeStyles.None,
            out var date)
        && shelf.Find(date) is { } puzzle
            ? new Answer(puzzle)
            : throw new Refusal(404, "no_puzzle", "There is no puzzle of this date.");
}

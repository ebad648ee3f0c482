using System.Globalization;
using LocalBackend.Requests;

namespace LocalBackend.Puzzles;

/// <summary>Hands out the daily puzzles as files.</summary>
internal sealed class PuzzleService(PuzzleShelf shelf) : IService
{
    public string Name => "puzzles";

    public void Map(Routes routes) => routes.Public("GET", "puzzles/KD_DAILY/{date}.json", Find);

    private Answer Find(Request request) =>
        DateOnly.TryParseExact(
            request.GetPart("date"), "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var date)
        && shelf.Find(date) is { } puzzle
            ? new Answer(puzzle)
            : throw new Refusal(404, "no_puzzle", "There is no puzzle of this date.");
}

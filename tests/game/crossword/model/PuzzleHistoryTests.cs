/*
 * Checks how histories merge and how a single time is taken back. A history is made from three UTC
 * texts, of which an empty one stands for an event without a time.
 */
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.Model;

public class PuzzleHistoryTests
{
    [Fact]
    public void Two_histories_make_one_with_the_first_of_each_time_and_the_last_save()
    {
        var history = PuzzleHistory.FromUtc("2026-01-05 10:00:00", "2026-01-05 11:00:00", "");

        // The first and third times keep the earliest value and the second, the save, the latest.
        // An empty text displaces nothing: the last history has no save and leaves 12:00 standing,
        // and its other times, on the 6th, come too late.
        history.Merge(PuzzleHistory.FromUtc("2026-01-04 10:00:00", "2026-01-05 12:00:00", "2026-01-05 12:00:00"));
        history.Merge(PuzzleHistory.FromUtc("2026-01-06 10:00:00", "", "2026-01-06 12:00:00"));

        var differences = new List<string>();
        PuzzleHistory.Diff(history,
            PuzzleHistory.FromUtc("2026-01-04 10:00:00", "2026-01-05 12:00:00", "2026-01-05 12:00:00"), differences);
        Assert.Empty(differences);
    }

    [Fact]
    public void An_empty_text_takes_a_time_back()
    {
        var history = PuzzleHistory.FromUtc("", "", "2026-01-05 10:00:00");
        history.SetUtcString(PuzzleHistoryEvent.Completed, "");
        Assert.False(history.IsDateSet(PuzzleHistoryEvent.Completed));
        Assert.Null(history.GetLocal(PuzzleHistoryEvent.Completed));
    }
}

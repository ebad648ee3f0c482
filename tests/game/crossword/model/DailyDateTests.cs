/*
 * Checks the way from a date and size to the stored date and back. A regular puzzle keeps its
 * year, a mini is stored 1000 years earlier and a midi 500, and 29 February survives because 1024
 * and 1524 are leap years too.
 */
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Crossword.Model;

public class DailyDateTests
{
    [Theory]
    [InlineData(ShowPuzzleGridType.regular, "2012-10-01", "2012-10-01")]
    [InlineData(ShowPuzzleGridType.mini, "2024-02-29", "1024-02-29")]
    [InlineData(ShowPuzzleGridType.midi, "2024-02-29", "1524-02-29")]
    public void Sizes_share_one_calendar(ShowPuzzleGridType size, string real, string stored)
    {
        var date = new DailyDate(DateTime.Parse(real), size);
        Assert.Equal(DateTime.Parse(stored), date.Stored);
        Assert.Equal(date, DailyDate.FromStored(date.Stored));
    }
}

/*
 * Checks how a DailyPuzzle numbers its words, survives being written and read, and refuses
 * incomplete JSON. It also pins down how PuzzleSize turns a stored date into a size and a real
 * date.
 */
using LocalBackend.Puzzles;

namespace LocalBackend.Tests.Puzzles;

public class DailyPuzzleTests
{
    /// <summary>
    /// The cells run row by row, with a dot for a black one: ARM., LOAF, LANE, .DEW. The F below
    /// the dot starts a word downwards, which is how 5 Down becomes FEW.
    /// </summary>
    private static readonly DailyPuzzle Small = new(
        new DateOnly(2026, 1, 5), "Melody Monday", 4, 4, "ARM.LOAFLANE.DEW",
        ["It fills a sleeve", "Baker's unit", "Narrow way between hedges", "Early drops on the lawn"],
        ["Every one of them", "Cars keep to it", "A lion's \"pride\", up front", "Not many"]);

    [Fact]
    public void A_word_stands_beside_its_number_and_clue() => Assert.Equal(
        ["1 Across ARM", "4 Across LOAF", "6 Across LANE", "7 Across DEW", "1 Down ALL", "2 Down ROAD", "3 Down MANE",
            "5 Down FEW"],
        Small.Entries().Select(entry => $"{entry.Slot} {entry.Answer}"));

    [Fact]
    public void What_is_written_can_be_read_again()
    {
        var copy = DailyPuzzle.FromJson(Small.ToJson());

        // Record equality compares the clue lists by reference, so they are taken from the copy
        // here and compared item by item below.
        Assert.Equal(Small with { Across = copy.Across, Down = copy.Down }, copy);
        Assert.Equal(Small.Across, copy.Across);
        Assert.Equal(Small.Down, copy.Down);
    }

    [Theory]
    [InlineData("")]
    [InlineData("[]")]
    [InlineData("""{"puzzle": {"metadata": {"published_date": "2026-01-05"}}}""")]
    [InlineData("""{"puzzle": {"metadata": {"published_date": "soon", "title": ""}, "grid": {}, "clues": {}}}""")]
    public void Half_a_puzzle_is_refused(string text) => Assert.Throws<InvalidDataException>(
        () => DailyPuzzle.FromJson(System.Text.Encoding.UTF8.GetBytes(text)));

    /// <summary>
    /// Minis are stored 1000 years early and midis 500, while regular dates are real. So 1522-10-01
    /// is the midi of 2022-10-01. Days before a size's first date, such as 1022-03-01, give null.
    /// </summary>
    [Theory]
    [InlineData("2012-09-30", "midi 2512-09-30")]
    [InlineData("2012-10-01", "regular 2012-10-01")]
    [InlineData("1022-03-01", null)]
    [InlineData("1022-03-02", "mini 2022-03-02")]
    [InlineData("1522-10-01", "midi 2022-10-01")]
    [InlineData("1024-02-29", "mini 2024-02-29")]
    [InlineData("1600-02-29", null)] // 2100 has no such day.
    [InlineData("0001-01-01", null)]
    [InlineData("9999-12-31", "regular 9999-12-31")]
    public void A_stored_date_tells_size_and_real_date(string stored, string? expected)
    {
        var found = PuzzleSize.OfStored(DateOnly.Parse(stored));

        Assert.Equal(expected, found is var (size, date) ? $"{size} {date:yyyy-MM-dd}" : null);
    }
}

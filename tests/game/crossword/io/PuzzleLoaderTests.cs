/*
 * Feeds puzzle documents to the loaders and checks the puzzle, the description or the message that
 * comes out. One stored example serves several tests, which replace a piece of its text before
 * Load turns it into bytes and parses it. The daily loader gets stored files unchanged, picked by
 * their stored date.
 */
using System.Text;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;

namespace Tqv.Tests.Crossword.IO;

public class PuzzleLoaderTests
{
    /// <summary>
    /// The example files must lie beside the test assembly, in a folder named by the agent's
    /// moniker.
    /// </summary>
    private static string Folder => Path.Combine(AppContext.BaseDirectory, "puzzles", DailyPuzzleAgent.Moniker);

    [Fact]
    public void A_document_becomes_a_puzzle()
    {
        var puzzle = Load(ReadExample());
        Assert.Equal(("Small Change", "Velloran", new DateTime(2026, 1, 5)),
            (puzzle.Description.Title, puzzle.Description.Author, puzzle.Description.Published));
        // A block is printed as "#", though the document itself writes it as ".", and each row
        // ends in a line feed.
        Assert.Equal("ARM#\nLOAF\nLANE\n#DEW\n", puzzle.GetGridSolution());
        Assert.Equal("6a. Narrow way between hedges (4)", puzzle.Entry(6, GridDirection.Across).ToString());
        Assert.Equal("5d. Not many (3)", puzzle.Entry(5, GridDirection.Down).ToString());
        // The document circles square 5, counted from 0 row by row: in a grid four wide that is
        // row 1, column 1.
        Assert.Equal(puzzle.At(1, 1), Assert.Single(puzzle.Cells, cell => cell.Circled));
    }

    [Theory]
    [InlineData("2026-01-05", "Melody Monday")]
    [InlineData("1026-01-05", "Melody Monday")]
    [InlineData("1526-01-05", "Melody Monday")]
    [InlineData("2026-01-06", "Tasty Tuesday")]
    public void A_daily_puzzle_keeps_its_stored_date_and_tells_the_real_one(string stored, string title)
    {
        var loader = new DailyPuzzleAgent.DailyPuzzlePuzzleLoader(DailyPuzzleAgent.Moniker)
        {
            Date = DateTime.Parse(stored),
            Data = File.ReadAllBytes(Path.Combine(Folder, $"{stored}.json")),
        };
        var description = loader.LoadPuzzle(0).Description;
        Assert.Equal((title, "©2026 Norvo", loader.Date),
            (description.Title, description.Copyright, description.Published));
        Assert.Equal($"urn:brambleton:vrel:puzzle:KD_DAILY:{stored}", description.URN);
    }

    /// <summary>
    /// Each row spoils one thing, and the message must name the place in the document. Types count
    /// as well as values: a height of "4" in quotes is refused. If the example changes so that a
    /// row's text no longer occurs in it, nothing is replaced, the document loads and Throws fails.
    /// </summary>
    [Theory]
    [InlineData("ARM.LOAF", "ARM.LOA", "puzzle.grid.cells holds 15 squares instead of 16")]
    [InlineData("ARM.", "arm.", "puzzle.grid.cells holds \"a\", but only A to Z and \".\" are allowed")]
    [InlineData("ARM.LOAFLANE.DEW", "A.A..A.AA.A..A.A", "puzzle.grid.cells holds no word")]
    [InlineData("\"width\": 4", "\"width\": 22", "puzzle.grid.width is no number from 1 to 21")]
    [InlineData("\"height\": 4", "\"height\": \"4\"", "puzzle.grid.height is no number from 1 to 21")]
    [InlineData("[5]", "null", "puzzle.grid.circled is no list of the right kind")]
    [InlineData("\"It fills a sleeve\", ", "", "puzzle.clues.across holds 3 clues instead of 4")]
    [InlineData("\"down\"", "\"up\"", "puzzle.clues.down holds 0 clues instead of 4")]
    [InlineData("\"author\"", "\"writer\"", "puzzle.metadata.author is missing")]
    [InlineData("2026-01-05", "5 January", "puzzle.metadata.published_date is no date: 5 January")]
    [InlineData("}}}", "", "it is no JSON document")]
    public void A_faulty_document_is_refused_by_name(string text, string replacement, string fault) =>
        Assert.Equal($"This puzzle can't be used: {fault}.",
            Assert.Throws<FormatException>(() => Load(ReadExample().Replace(text, replacement))).Message);

    [Fact]
    public void Author_and_title_may_be_null()
    {
        // A null becomes an empty text, whereas a missing key is refused, as the "writer" row
        // above shows.
        var puzzle = Load(ReadExample().Replace("\"Small Change\"", "null").Replace("\"Velloran\"", "null"));
        Assert.Equal(("", ""), (puzzle.Description.Title, puzzle.Description.Author));
    }

    private static string ReadExample() => File.ReadAllText(Path.Combine(Folder, "2026-01-05.json"));

    /// <summary>
    /// The preamble puts a byte order mark before the text, so each document loaded this way also
    /// checks that the loader gets past it.
    /// </summary>
    private static Puzzle Load(string document) => new JsonPuzzleLoader("TEST")
    {
        Data = [.. Encoding.UTF8.Preamble, .. Encoding.UTF8.GetBytes(document)],
    }.LoadPuzzle(0);
}

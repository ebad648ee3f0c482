/*
 * Builds puzzles from plain text: one string for the squares, one for the clues. Regular and Mini
 * hold written ones, OfSide computes a grid of any size, and all of them end in Create, which
 * fills the cells and hands out the clues by position.
 */
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>Puzzles for the gallery, half solved. In a grid a small letter is an empty square.</summary>
public static class SamplePuzzles
{
    /// <summary>
    /// The clues follow the numbering, first all across and then all down. Changing a black square
    /// can add or remove words, and then each later clue lands on the wrong one.
    /// </summary>
    public static Puzzle Regular() => Create(
        """
        LAW..TAGS..CALF ECHO.OGRE.RADIO AREA.REAL.ELDER SEASON.PLACE... ESTIMATE.CENTER ...SIDE..ENDURE
        PRO.TONAL.TALON EACH.SOLAR.RIDE STEEL.rebel.PEW Tiaras..opal... SOnata.provides ...ledge.ravine
        roads.last.ease inlet.ache.drum meld..deer..yes
        """,
        """
        What a judge upholds|Price labels|Young cow|Sound that comes back|Fairy-tale brute|It has stations but no trains
        Length times width|Not imagined|Village sage|Spring or fall|Spot|Rough figure|Bull's-eye|Fries, to a burger
        Put up with|No amateur|Having a key, in music|Eagle's claw|Apiece|Kind of panel on a roof|Go by bike
        Girder metal|One who won't obey|Church bench|Small crowns|October birthstone|Recital piece in several movements
        Supplies|Narrow shelf on a cliff|Steep little valley|Lines on a driver's map|Final|Effortless manner|Small bay
        Dull pain|Instrument played with sticks|Blend together|Antlered forest animals|Welcome answer
        Renter's contract|Farm measures|Bread grain|Twisters|Candle count on a cake|Vine fruit|Choose|Diary of days
        Do sums|Tell a fib|In favor of|Desert stop|Not long ago|Leave out|Not bad at all|Male voice|Flower from a bulb
        Wear away|Extend a loan|Garden nuisances|Two to one, for one|Home of whales|Pub pint|Hard work
        Announced with trumpets|One with a notebook and a deadline|Most up to date|Volcano's flow|Feeling blue
        Had a home|Dove's message|Daily notebook|Come next|Appears to be|Happy|Edge of a cup|Single|Every bit|That woman
        """);

    public static Puzzle Mini() => Create(
        ".COLA LEmoN EvenT AlgaE Foal.",
        """
        Fizzy drink|Sour yellow fruit|Item on a calendar|Pond scum|Young horse
        Big violin|Last Greek letter|Allowed by law|Poker stake|Bit of a tree
        """);

    /// <summary>Made-up letters, and clues up to the longest that a puzzle might have.</summary>
    public static Puzzle OfSide(int side)
    {
        // Row 0 has no black squares, so its word spans the whole side; in row 1 they fall on
        // columns 3, 10, 17. Letters step by 7 along a row, so the first begins A, H, O, V, C. For
        // side 11, rows 0 to 4 are filled and the rest empty.
        var rows = Enumerable.Range(0, side).Select(row => string.Concat(Enumerable.Range(0, side).Select(column =>
            row > 0 && (row * 2 + column) % 7 == 5 ? '.'
            : (char)((row < side / 2 ? 'A' : 'a') + (row * 11 + column * 7) % 26))));
        // One clue for each square is more than there are words; Create drops the surplus. The
        // text must not contain a bar, which separates clues.
        var clues = Enumerable.Range(0, side * side).Select(static index => (index % 3) switch
        {
            0 => "What a very patient editor writes when no short clue will do, and the word is so long that it "
                + "crosses the whole grid from one edge to the other",
            1 => "Short one",
            _ => "A clue of the length that most of them have",
        });
        return Create(string.Join(' ', rows), string.Join('|', clues));
    }

    private static Puzzle Create(string squares, string clues)
    {
        // A space and a line break both end a row, so a doubled one would make an empty row. The
        // first row sets the width: a longer row throws, a shorter one leaves black squares at its
        // end.
        var rows = squares.Split(' ', '\n');
        var grid = new GridCell?[rows.Length, rows[0].Length];
        for (var row = 0; row < rows.Length; row++)
        for (var column = 0; column < rows[row].Length; column++)
            if (rows[row][column] is not '.' and var letter)
                grid[row, column] = new(row, column, char.ToUpperInvariant(letter), null, false)
                {
                    Response = char.IsUpper(letter) ? $"{letter}" : null,
                };
        var puzzle = new Puzzle(new PuzzleDescription(), grid);
        // Zip stops at the shorter side: spare clues are ignored, and entries beyond the last clue
        // keep what they had.
        foreach (var (entry, clue) in puzzle.EntriesAcrossDown.Zip(clues.Split('|', '\n')))
            entry.Clue = clue;
        return puzzle;
    }
}

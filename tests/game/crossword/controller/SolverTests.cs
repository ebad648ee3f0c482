/*
 * Checks how a SolverPuzzleController turns keys into letters and moves under different settings,
 * and what it reports for tracking. The class is itself the screen and the tracker that the
 * controller is given: Start passes it in for both, and tracked actions land in a list. Press
 * feeds the controller a string of keys, after which a test compares the letters and the selected
 * square. One test plays two controllers side by side to show that saving and loading lose nothing
 * that matters to the play.
 */
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Tests.Crossword.Controller;

public class SolverTests : ISolverScreen, IJTrackManager
{
    /// <summary>
    /// These are shared by all cases, so a test must not change them. The other three each turn off
    /// one setting.
    /// </summary>
    private static readonly UserSettings Settings = new();
    private static readonly UserSettings NoAdvance = new() { AutoAdvanceEntry = false };
    private static readonly UserSettings NoSkippedCells = new() { SkipCompletedCells = false };
    private static readonly UserSettings NoSkippedEntries = new() { SkipCompletedEntries = false };

    /// <summary>
    /// Fourteen white squares, which the random test relies on when it picks one by its index.
    /// </summary>
    private readonly Puzzle puzzle = Grids.Create("ARM.", "LOAF", "LANE", ".DEW");
    private readonly List<string> tracked = [];

    /// <summary>
    /// The controller reads this through ISolverScreen, so a test can switch it on.
    /// </summary>
    public bool SeeWrong { get; set; }

    public bool GridVisible { get; set; } = true;

    /// <summary>Letters in the grid, the selected square, keys ("&lt;" deletes, "&gt;" is the next clue), settings, and
    /// what becomes of it.</summary>
    public static TheoryData<string, string, string, UserSettings, string, string> Keys => new()
    {
        // A full entry leads to the next open one.
        { "", "0 0 Across", "ARM", Settings, "ARM. ---- ---- .---", "1 0 Across" },
        { "-RMLOAF", "0 0 Across", "A", Settings, "ARM. LOAF ---- .---", "2 0 Across" },
        { "ARMLOAF", "0 2 Across", "M", NoSkippedEntries, "ARM. LOAF ---- .---", "1 0 Across" },
        { "ARMLOAFLANEDE", "3 3 Across", "W", Settings, "ARM. LOAF LANE .DEW", "3 3 Across" },
        { "", "0 0 Across", "ARM", NoAdvance, "ARM. ---- ---- .---", "0 2 Across" },
        // One that was full is typed over to its end.
        { "ELM", "0 0 Across", "AR", Settings, "ARM. ---- ---- .---", "0 2 Across" },
        { "ELM", "0 0 Across", "ARM", Settings, "ARM. ---- ---- .---", "1 0 Across" },
        // Within an entry one goes on to open squares, also to earlier ones.
        { "-R", "0 0 Across", "A", Settings, "AR-. ---- ---- .---", "0 2 Across" },
        { "-R", "0 0 Across", "A", NoSkippedCells, "AR-. ---- ---- .---", "0 1 Across" },
        { "", "0 2 Across", "M", Settings, "--M. ---- ---- .---", "0 0 Across" },
        { "", "0 2 Across", "M", NoSkippedCells, "--M. ---- ---- .---", "0 0 Across" },
        // Delete empties the square, or else the one before.
        { "ARM", "0 1 Across", "<", Settings, "A-M. ---- ---- .---", "0 1 Across" },
        { "ARM", "0 1 Across", "<<", Settings, "--M. ---- ---- .---", "0 0 Across" },
        { "ARM", "1 0 Across", "<", Settings, "ARM. ---- ---- .---", "0 2 Across" },
        { "ARM", "1 0 Across", "<", NoAdvance, "ARM. ---- ---- .---", "1 0 Across" },
        // Right after a word it takes the last letter back, and spares those of the next word.
        { "---LOAFL", "0 0 Across", "ARX<", Settings, "AR-. LOAF L--- .---", "0 2 Across" },
        { "", "0 0 Across", "ARX><", Settings, "ARX. ---- ---- .---", "1 3 Across" },
        // The clue bar's arrow skips full entries, as long as there are others.
        { "ARMLOAF", "0 0 Across", ">", Settings, "ARM. LOAF ---- .---", "2 0 Across" },
        { "ARMLOAFLANEDEW", "0 0 Across", ">", Settings, "ARM. LOAF LANE .DEW", "1 0 Across" },
    };

    /// <summary>
    /// The letters go in before the square is picked, so the entry is already full or open at that
    /// moment. A string shorter than the grid leaves the rest empty. With "---LOAFL" and "ARX&lt;",
    /// the X fills row 0 and leads to row 2, whose L is there already; the delete then goes back to
    /// 0 2, takes the X and leaves the L. In "ARX&gt;&lt;" the step to the next clue comes between,
    /// so the X stays and the cursor only moves one square back, to 1 3.
    /// </summary>
    [Theory]
    [MemberData(nameof(Keys))]
    public void Keys_do_what_the_settings_say(string letters, string selection, string keys, UserSettings settings,
        string expectedLetters, string expectedSelection)
    {
        var solver = Start(settings, ShowPuzzleOrigin.today);
        solver.EnterLocalGridData(new PuzzleData { grid_data = letters }, fireEvent: false);
        solver.PickVector(GridVector.Parse(selection));
        Press(solver, keys);
        Assert.Equal((expectedLetters, expectedSelection), (puzzle.Responses(), solver.Selection.ToString()));
    }

    [Fact]
    public void Delete_steps_over_revealed_squares_and_always_saves()
    {
        var solver = Start(Settings, ShowPuzzleOrigin.today);
        var saves = 0;
        solver.PuzzleAction += (_, _) => saves++;
        Press(solver, "AX");
        // Revealing puts the solution's R in place of the X.
        puzzle.At(0, 1).IsRevealed = true;
        // The selected square 0 2 is empty, so the cursor goes back, passes the revealed R and
        // stops at 0 0. The A is not deleted yet.
        Press(solver, "<");
        Assert.Equal(("AR-. ---- ---- .---", "0 0 Across"), (puzzle.Responses(), solver.Selection.ToString()));
        // The first of these empties the A. The second finds nothing before the first entry and
        // goes round to the end of the last one, 3 3 Down. Three deletes give three saves, though
        // only one took a letter; typing gave none.
        Press(solver, "<<");
        Assert.Equal(("-R-. ---- ---- .---", "3 3 Down", 3), (puzzle.Responses(), solver.Selection.ToString(), saves));
    }

    [Fact]
    public void While_mistakes_are_shown_the_cursor_stays_in_a_wrong_word()
    {
        SeeWrong = true;
        var solver = Start(Settings, ShowPuzzleOrigin.today);
        // The word is full but wrong, so the cursor goes to the X at 0 1 and not to the next word.
        // Once the R is right, it moves on.
        Press(solver, "AXM");
        Assert.Equal("0 1 Across", solver.Selection.ToString());
        Press(solver, "R");
        Assert.Equal("1 0 Across", solver.Selection.ToString());
    }

    /// <summary>Two players press the same keys; one of them is interrupted at every key.</summary>
    [Fact]
    public void A_saved_game_goes_on_as_if_nothing_had_happened()
    {
        // Both begin on the same Puzzle object. They part in the first round, before any key, when
        // the interrupted one gets a grid of its own.
        var solver = Start(Settings, ShowPuzzleOrigin.today);
        var interrupted = Start(Settings, ShowPuzzleOrigin.today);
        // The fixed seed makes a failure come again with the same keys.
        var random = new Random(1);
        for (var key = 0; key < 2000; key++)
        {
            // The letters travel in the packed grid and the rest in the saved state, so both are
            // needed to go on.
            var grid = Puzzle.UnpackGrid(interrupted.Puzzle.PackGrid());
            interrupted.Initialize(new Puzzle(puzzle.Description, grid), interrupted.SaveState());
            // Thirteen keys, with delete in it twice so that it comes up more often.
            var pressed = "ARMLOFNEDW<<>".Substring(random.Next(13), 1);
            // Which letter came last is not saved.
            var isTapped = key % 5 == 0 || pressed == "<";
            // Drawn in every round, also when no tap follows. X is the column and Y the row, so
            // they change places in At.
            var tapped = puzzle.Cells[random.Next(14)].Location;
            foreach (var each in new[] { solver, interrupted })
            {
                // Each controller picks the square of its own puzzle, since the two hold different
                // cells.
                if (isTapped)
                    each.PickCell(each.Puzzle.At(tapped.Y, tapped.X));
                Press(each, pressed);
            }

            Assert.Equal(solver.Selection, interrupted.Selection);
            Assert.Equal(solver.Puzzle.Responses(), interrupted.Puzzle.Responses());
            // The puzzle's own counts must agree with a count over the squares, however the
            // letters came and went.
            solver.Puzzle.GetFilledCellCount(out var correct, out var incorrect, out _);
            Assert.Equal(solver.Puzzle.Cells.Count(cell => cell.IsCorrect), correct);
            Assert.Equal(solver.Puzzle.Cells.Count(cell => !cell.IsEmpty), correct + incorrect);
        }
    }

    [Fact]
    public void Letters_and_full_words_are_tracked()
    {
        // The weekday tracked is that of the date a thousand years later: 4 January 2026 is a
        // Sunday, while in 1026 it is a Wednesday. The word counts as completed when it is full,
        // even with the wrong X in it.
        var solver = Start(Settings, ShowPuzzleOrigin.today, ShowPuzzleGridType.mini, "1026-01-04");
        Press(solver, "AXM");
        Assert.Equal(
        [
            "enter_letter gameboard_reg mini_daily 1026-01-04 correct 1",
            "enter_letter gameboard_reg mini_daily 1026-01-04 incorrect 1",
            "enter_letter gameboard_reg mini_daily 1026-01-04 correct 1",
            "clue_completed mini_daily mini_1026-01-04 sunday 0 0",
        ], tracked);
    }

    /// <summary>
    /// The clock in Start says 4 January 2026. A puzzle of that day is daily and active from the
    /// archives too, with 4 in place of 0. For 1526 the weekday is that of 2026, five hundred years
    /// later. Starters, packs and events need no date, and an undefined origin gives only the -1.
    /// Parts without a value leave nothing between the spaces.
    /// </summary>
    [Theory]
    [InlineData(ShowPuzzleOrigin.today, "2026-01-04", "daily 2026-01-04 sunday 0 active sunday_")]
    [InlineData(ShowPuzzleOrigin.archives, "2026-01-04", "daily 2026-01-04 sunday 4 active sunday_")]
    [InlineData(ShowPuzzleOrigin.archives, "1526-01-03", "archive 1526-01-03 saturday 4 archive ")]
    [InlineData(ShowPuzzleOrigin.dbc, "2026-01-03", "bonus 2026-01-03 saturday 3 dbc ")]
    [InlineData(ShowPuzzleOrigin.starter, null, "starters starters starters -1 starter ")]
    [InlineData(ShowPuzzleOrigin.puzzle_pack, null, "puzzle_pack puzzle_pack puzzle_pack 2  ")]
    [InlineData(ShowPuzzleOrigin.collection_event, null, "collection_event collection_event collection_event 1  ")]
    [InlineData(ShowPuzzleOrigin.undefined, "2026-01-04", "   -1  ")]
    public void A_puzzle_is_named_by_where_it_was_opened(ShowPuzzleOrigin origin, string? published, string expected)
    {
        var solver = Start(Settings, origin, published: published);
        Assert.Equal(expected, string.Join(' ', solver.PuzzleTrackingType, solver.PuzzleTrackingName,
            solver.PuzzleTrackingDOW, solver.PuzzleTrackingGenus, solver.PuzzleTrackingRecency,
            solver.PuzzleTrackingGoodsPrefix));
    }

    /// <summary>
    /// A null part becomes empty text, so its space stays in the line.
    /// </summary>
    void IJTrackManager.TrackGameAction(
        string gameActionName, string? phylum, string? clazz, string? family, string? genus, int value) =>
        tracked.Add(string.Join(' ', gameActionName, phylum, clazz, family, genus, value));

    /// <summary>
    /// Each key acts on the square that the one before it left: "&lt;&lt;" from 0 1 empties the R,
    /// then goes back and empties the A.
    /// </summary>
    private static void Press(SolverPuzzleController solver, string keys)
    {
        foreach (var key in keys)
            if (key == '<')
                solver.KeyboardDelete();
            else if (key == '>')
                solver.AdvanceEntry(SequenceDirection.Next);
            else
                solver.KeyboardLetter(key);
    }

    /// <summary>
    /// A second call within a test gets the same puzzle with the letters it already holds. The
    /// description is set before the controller is made, and without a saved state the selection
    /// begins at 0 0 Across.
    /// </summary>
    private SolverPuzzleController Start(UserSettings settings, ShowPuzzleOrigin origin,
        ShowPuzzleGridType gridType = ShowPuzzleGridType.regular, string? published = null)
    {
        puzzle.Description = new PuzzleDescription { Published = published is null ? null : DateTime.Parse(published) };
        var solver = new SolverPuzzleController(this, settings, origin, gridType, () => new DateTime(2026, 1, 4), this);
        solver.Initialize(puzzle, null);
        return solver;
    }
}

/*
 * Runs PuzzleChecker over the word list and all finished puzzles, then spoils one good puzzle in
 * different ways to see that each fault is reported. Checker is shared by the tests because it is
 * built from the whole material. Faults checks a single puzzle as a regular one, while the check
 * of a series also compares its days.
 */
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Tests.Puzzles.Making;

public class PuzzleCheckerTests
{
    private static readonly PuzzleChecker Checker = new(Samples.Material);

    /// <summary>A whole day's puzzle to spoil.</summary>
    private static DailyPuzzle Good => PuzzleArchive.ReadAll(Samples.Daily, PuzzleSize.Regular).First();

    [Fact]
    public void The_list_of_answers_is_without_fault() => Assert.Empty(Checker.CheckList());

    [Fact]
    public void The_whole_shelf_is_without_fault_and_without_gap()
    {
        foreach (var size in PuzzleSize.All)
        {
            var puzzles = PuzzleArchive.ReadAll(Samples.Daily, size).ToArray();

            // Twenty faults are enough to see what is wrong and keep a failure readable.
            Assert.Empty(Checker.Check(size, puzzles).Take(20));
            // Counted from the first date of the size, the puzzles must be 0, 1, 2 and so on up to
            // 2030-12-31, so a gap, a double or a wrong order fails.
            Assert.Equal(
                Enumerable.Range(0, new DateOnly(2031, 1, 1).DayNumber - size.FirstDate.DayNumber),
                puzzles.Select(puzzle => puzzle.Date.DayNumber - size.FirstDate.DayNumber));
        }
    }

    [Fact]
    public void A_clue_that_holds_its_answer_is_found()
    {
        // The first entry is an Across one, so its clue is the first of Across, which is replaced
        // below.
        var (slot, answer, _) = Good.Entries().First();

        Assert.Contains($"{slot}: \"A kind of {answer}\" holds its answer.",
            Faults(Good with { Across = [$"A kind of {answer}", .. Good.Across[1..]] }));
    }

    [Fact]
    public void An_unknown_word_is_found() => Assert.Contains(
        Faults(Good with { Cells = Good.Cells.Replace('E', 'Q') }), fault => fault.EndsWith("is not in the list."));

    [Fact]
    public void A_grid_of_another_form_is_found()
    {
        // A wrong form is the only fault reported, since words can't be read from such a grid.
        // Blackening just the first three cells breaks the symmetry with the opposite corner, and
        // may bring further faults, so that check doesn't ask for a single one.
        Assert.Contains("no square of 15", Assert.Single(Faults(Good with { Cells = Good.Cells.ToLowerInvariant() })));
        Assert.Contains("Its grid is not symmetric.", Faults(Good with { Cells = "..." + Good.Cells[3..] }));
        Assert.Contains("number of clues", Assert.Single(Faults(Good with { Across = Good.Across[1..] })));
    }

    [Fact]
    public void The_same_puzzle_a_week_later_is_found()
    {
        var faults = Checker.Check(PuzzleSize.Regular, [Good, Good with { Date = Good.Date.AddDays(7) }]).ToArray();

        Assert.Contains((Good.Date.AddDays(7), "Its pattern comes again too soon."), faults);
        // One fault for each entry that comes again, and one more for the pattern.
        Assert.Equal(Good.Entries().Count() + 1, faults.Length);
    }

    private static string[] Faults(DailyPuzzle puzzle) => [.. Checker.Check(PuzzleSize.Regular, puzzle)];
}

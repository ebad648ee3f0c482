/*
 * Makes the same 40-day run of mini puzzles twice, compares both as JSON and has the checker look
 * for faults in the first.
 */
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Tests.Puzzles.Making;

public class PuzzleMakerTests
{
    [Fact]
    public void A_run_is_the_same_each_time_and_without_fault()
    {
        // MakeRun is given the last day, so 39 is added to the first to span 40 days.
        var last = Rota.FirstDay(Rota.RunOf(new DateOnly(2040, 2, 29))).AddDays(39);
        var run = Make();

        Assert.Equal(40, run.Length);
        Assert.Equal(run.Select(puzzle => puzzle.ToJson()), Make().Select(puzzle => puzzle.ToJson()));
        Assert.Empty(new PuzzleChecker(Samples.Material).Check(PuzzleSize.Mini, run));

        DailyPuzzle[] Make() =>
            [.. new PuzzleMaker(Samples.Material).MakeRun(PuzzleSize.Mini, last, _ => null, _ => null)];
    }
}

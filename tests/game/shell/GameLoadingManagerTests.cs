/*
 * Checks the board on which loading steps are started, completed, awaited and retried. Each step
 * has one task that completes once, and DelayTask answers whether a failed try may be repeated.
 */
using Tqv.Game.Managers;

namespace Tqv.Tests.Shell;

public class GameLoadingManagerTests
{
    private const GameLoadingStep Step = GameLoadingStep.PuzzleSyncCompleted;

    [Fact]
    public async Task The_first_completion_decides_and_each_is_tracked()
    {
        var track = new Track();
        var board = new GameLoadingManager(() => track);
        // Taken before the step starts, to show that early and late callers get the same answer.
        // The second completion doesn't change it but is tracked all the same.
        var before = board.GetTask(Step);

        board.StartTask(Step);
        board.SetTaskCompleted(Step, true);
        board.SetTaskCompleted(Step, false);

        Assert.True(await before);
        Assert.True(await board.GetTask(Step));
        Assert.Equal(
            ["PuzzleSyncCompleted started", "PuzzleSyncCompleted True", "PuzzleSyncCompleted False"], track.Lines);
    }

    [Fact]
    public void A_step_may_be_tried_again_twice_at_once_and_thrice_after_a_pause()
    {
        var board = new GameLoadingManager();

        // Seven requests in a row: two are granted at once, three are still waiting for their
        // pause when they are looked at, and the last two are refused at once.
        var answers = Enumerable.Range(0, 7).Select(_ => board.DelayTask(Step)).ToArray();

        Assert.Equal(
            ["yes", "yes", "later", "later", "later", "no", "no"],
            answers.Select(each => !each.IsCompleted ? "later" : each.Result ? "yes" : "no"));
    }

    /// <summary>
    /// The step was completed with false: being completed is enough to refuse another try, whether
    /// it went well or not.
    /// </summary>
    [Fact]
    public async Task A_completed_step_is_not_tried_again()
    {
        var board = new GameLoadingManager();
        board.SetTaskCompleted(Step, false);
        Assert.False(await board.DelayTask(Step));
    }

    private sealed class Track : IJTrackManager
    {
        public List<string> Lines { get; } = [];

        public void TrackLoadStep(string name, string family) => Lines.Add($"{name} {family}");
    }

    /// <summary>
    /// The waiting methods go on inside SetTaskCompleted, on its thread, so the list is full when
    /// that call returns and needs no lock. Task.Run keeps a synchronization context of the test
    /// runner from taking the continuations elsewhere.
    /// </summary>
    [Fact]
    public Task AllWhoWaitForAStepGoOnWhereItEnds() => Task.Run(() =>
    {
        var board = new GameLoadingManager();
        List<int> threads = [];
        Task[] waiting = [Wait(), Wait(), Wait()];
        board.SetTaskCompleted(GameLoadingStep.BackendUserLoaded, true);
        Assert.Equal(waiting.Select(_ => Environment.CurrentManagedThreadId), threads);

        async Task Wait()
        {
            await board.GetTask(GameLoadingStep.BackendUserLoaded);
            threads.Add(Environment.CurrentManagedThreadId);
        }
    }, TestContext.Current.CancellationToken);
}

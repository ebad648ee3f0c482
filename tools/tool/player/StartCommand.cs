/*
 * Tells how the start of the game went: a table of the loading steps, the skipped ones, and the
 * player's state. Run waits until the game has come to rest before it reads any times, as steps
 * might otherwise still be under way.
 */
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tools.Players;

public static class StartCommand
{
    public static readonly ToolCommand Command = new(
        "start", "", "starts the game, and tells how each loading step went", words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        await WindowlessGame.ComeToRest(game);
        var loading = game.GameLoadingManager;
        // Steps with an owner go into the table, those without are listed as skipped.
        var steps = Enum.GetValues<GameLoadingStep>().ToLookup(GameLoadingManager.HasOwner);
        Console.WriteLine($"{"step",-24} {"result",-8} {"ms",6} {"ended at",9}");
        // Sorted by their end; steps that haven't ended come last.
        foreach (var step in steps[true].OrderBy(step => loading.GetTimes(step).Ended ?? TimeSpan.MaxValue))
        {
            var (started, ended) = loading.GetTimes(step);
            // Only an ended step is awaited, since an open one might keep the command waiting.
            var result = ended is null ? "open" : await loading.GetTask(step) ? "success" : "failure";
            Console.WriteLine(
                $"{step,-24} {result,-8} {(ended - started)?.TotalMilliseconds,6:0} {ended?.TotalMilliseconds,9:0}");
        }
        Console.WriteLine($"skipped: {string.Join(", ", steps[false])}");
        var stars = PlayerProgression.Stars < 0 ? "unknown" : $"{PlayerProgression.Stars}";
        Console.WriteLine($"player {game.PlayerId}: {Belongings.Describe(game)}, stars: {stars}");
        // The exit code depends on this step alone; failures of others show only in the table.
        return await loading.GetTask(GameLoadingStep.UserDataSyncCompleted) ? 0 : 1;
    }
}

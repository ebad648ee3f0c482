using System.Runtime.CompilerServices;
using Engine.Tests;
using Tqv.Game.Managers;
using Tqv.Tests.Crossword.Storage;
using Tqv.Utility;

namespace Tqv.Tests.Crossword.Sync;

/// <summary>Kills the game and its back end while puzzles are solved and played again. After the next start the server
/// knows of each what the player did last.</summary>
public sealed class KilledGameTests : OnlineTest
{
    private const string PlaceToPlay = "VELLORAN_PLACE_TO_PLAY";

    [Theory]
    [InlineData(1)]
    [InlineData(20)]
    [InlineData(41)]
    [InlineData(62)]
    public void The_server_hears_of_everything(int steps)
    {
        var last = KilledProgram.Run(PlaceToPlay, Place, steps);

        var solved = Play("phone", SyncAndListSolved);
        Assert.Equal(solved, Play("tablet", SyncAndListSolved));
        Assert.Contains(solved.Split(' ').Length, new[] { CountSolved(last), CountSolved(last + 1) });
        var boards = ReadBoards();
        Assert.All(solved.Split(' '), date => Assert.Contains($"perm---{date.Replace("-", "")} ", boards));
    }

    /// <summary>The player is this very program, started with the name of a folder.</summary>
    [ModuleInitializer]
    internal static void PlayUntilKilled()
    {
        if (Environment.GetEnvironmentVariable(PlaceToPlay) is not { } place)
            return;
        Play(place, "phone", SolveAndReplay, "nowhere=500", 100001);
        Environment.Exit(1);
    }

    /// <summary>Of three steps two solve a puzzle each, and the third begins the first of them anew.</summary>
    private static int CountSolved(int steps) => steps / 3 + steps % 3;

    private static async Task<bool> SolveAndReplay(PuzzleGame game)
    {
        var (sync, store) = (game.Puzzles.PuzzleSyncManager, game.Database.PuzzleDatabase);
        Console.WriteLine(0);
        for (var step = 1; step < 3000; step++)
        {
            Task told;
            if (step % 3 == 0)
            {
                var date = Databases.Today.AddDays(2 - step);
                told = sync.OnPuzzleReplayed(
                    PuzzleId.Of(date), () => store.ResetPuzzle(store.GetAnyPuzzleRecord(date)!.ID));
            }
            else
            {
                var puzzle = Databases.CreateDaily(TimeUtils.DateString(Databases.Today.AddDays(-step)));
                told = sync.OnPuzzleCompleted(game.Open(store.CreatePuzzles([puzzle]).Single()));
            }
            // What was done is stored by now, and the server is about to hear of it.
            Console.WriteLine(step);
            await told;
        }
        return true;
    }
}

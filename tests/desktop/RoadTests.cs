/*
 * Plays one guest's whole visit on a scripted machine: half a puzzle, a break, the rest of it, and
 * a close. The player then starts again on the same machine, so the level, streak and stars
 * checked there must have outlasted the first run.
 */
using Engine.Tests;
using Tools.Road;
using static Tqv.Core.PuzzleManager;

namespace Velloran.Tests;

public class RoadTests
{
    /// <summary>The scripted player checks each step himself, and says which one failed.</summary>
    [Fact]
    public void A_guest_solves_a_puzzle_in_the_real_window_and_finds_it_all_kept()
    {
        // Locals are disposed in reverse order, so the machine ends before the folder it was
        // given.
        using var place = new TestFolder();
        using var machine = new Machine(place.Path, new(2026, 1, 5, 17, 0, 0, TimeSpan.Zero));
        var player = new ScriptedPlayer(machine, new(1));

        player.Start();
        player.Open(ShowPuzzleGridType.mini);
        player.Play();
        player.Fill(0.5);
        player.Leave();
        player.Open(ShowPuzzleGridType.mini);
        player.Play();
        player.Fill();
        player.SeeResult();
        player.CheckHome();
        player.Close();

        player.Start();
        player.CheckHome();
        player.Until("level and streak", () => player.Sight.Says("Level: 2 |") && player.Sight.Says("Streak 1 day"));
        player.Open(ShowPuzzleGridType.mini);
        Assert.Equal(3, player.Sight.Stars);
        player.Close();
    }
}

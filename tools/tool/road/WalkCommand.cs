/*
 * Plays a scripted player through a run of game days on one Machine whose clock is moved by hand,
 * and turns a failure into exit code 1. Run hands Walk to RoadCommands.InFolder and takes a
 * non-null answer as the failure. Walk passes the night, solves a few puzzles and waits for the
 * streak, day by day, then visits the dates in the diary again. The draws hang on one seed, so a
 * draw added or moved changes what an old seed plays.
 */
using System.Diagnostics;
using static Tqv.Core.PuzzleManager;

namespace Tools.Road;

/// <summary>A player with whims, day after day. Some nights the window stays open.</summary>
public static class WalkCommand
{
    public static readonly ToolCommand Command = new(
        "walk", "[--days N] [--seed S]", "a scripted player plays day after day in the real window", Run);

    private static int Run(string[] words)
    {
        var days = RoadCommands.TakeNumber(ref words, "--days", 7);
        var seed = RoadCommands.TakeNumber(ref words, "--seed", 1);
        var failure = RoadCommands.InFolder(folder => Walk(folder, days, new(seed)));
        Console.WriteLine(failure is null ? $"{days} days without a fault." : $"Seed {seed} fails: {failure}");
        return failure is null ? 0 : 1;
    }

    private static void Walk(string folder, int days, Random random)
    {
        using var machine = new Machine(folder, RoadCommands.DrawTime(random));
        var player = new ScriptedPlayer(machine, new(random.Next())) { Whims = 6 };
        player.Start();
        // The first day has no night before it, as the player has just started.
        for (var day = 0; day < days; day++)
        {
            var start = Stopwatch.GetTimestamp();
            // Next(3) gives 0, 1 or 2, so the window stays open on about two nights in three.
            if (day > 0)
                PassNight(machine, player, isWindowOpen: random.Next(3) > 0);
            if (day % 7 == 0)
                player.Until("a coin for each puzzle of the week",
                    () => player.Diary.GiftCoins == player.Diary.Pages.Count());
            player.CheckHome();
            var sizes = Enum.GetValues<ShowPuzzleGridType>();
            random.Shuffle(sizes);
            // The upper bound is exclusive, so between one size and all of them are solved. The
            // cut list is stored back in sizes because the day's printed line names what was
            // played.
            foreach (var size in sizes = sizes[..random.Next(1, sizes.Length + 1)])
                Solve(player, size, random);
            var streak = day == 0 ? "Streak 1 day" : $"Streak {day + 1} days";
            player.Until($"\"{streak}\"", () => player.Sight.Says(streak));
            player.CheckHome();
            Console.WriteLine($"{machine.Today:yyyy-MM-dd ddd}  {string.Join(", ", sizes),-20} "
                + $"{player.Sight.Coins,4} coins  {Stopwatch.GetElapsedTime(start).TotalSeconds,3:0} s");
        }
        player.Close();
        // Every day once more: each has to be solved still.
        foreach (var page in player.Diary.Pages.DistinctBy(static page => page.Date.Real).ToArray())
        {
            player.Start(page.Date);
            player.Close();
        }
        machine.RunTool("player", "check");
    }

    /// <summary>An open window has to turn to the next day by itself, and not before its time.</summary>
    private static void PassNight(Machine machine, ScriptedPlayer player, bool isWindowOpen)
    {
        var turnOver = machine.TurnOver;
        if (isWindowOpen)
        {
            // The home screen is checked about 3.5 seconds before the turn-over, when it must
            // still show the old day. The second rest reads the clock again, so the time that the
            // check took is not waited for twice.
            machine.Now = turnOver.AddSeconds(-5);
            player.Rest(TimeSpan.FromSeconds(1.5));
            player.CheckHome();
            player.Rest(turnOver.AddSeconds(0.1) - machine.Now);
            return;
        }
        player.Close();
        // The clock jumps while the window is closed, so the new day is met by a fresh start.
        machine.Now = turnOver.AddHours(12);
        player.Start();
    }

    private static void Solve(ScriptedPlayer player, ShowPuzzleGridType size, Random random)
    {
        player.Open(size);
        player.Play();
        player.Fill(random.NextDouble() * 0.6);
        if (random.Next(2) == 0)
            player.UsePowerUp();
        // The coin is tossed before the grid is looked at, so a full grid doesn't shift the later
        // draws. The first letters and the power-up may have filled the grid, and then there is
        // nothing to come back to.
        if (random.Next(2) == 0 && !player.IsGridFull)
        {
            player.Leave();
            player.Open(size);
            player.Play();
        }
        player.Fill();
        player.SeeResult();
    }
}

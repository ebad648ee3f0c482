/*
 * Checks which solve times reach the server's leaderboards and when, by playing on named devices
 * with the helpers of OnlineTest and reading the boards or the unposted entries afterwards.
 */
using Tqv.SQLite;

namespace Tqv.Tests.Crossword.Sync;

public sealed class SolveTimesTests : OnlineTest
{
    private const string Time = """perm---20260105 75 1 {"Streak":0,"BestTime":75,"BadgeImage":null}""";

    [Fact]
    public void Only_a_regular_puzzle_has_a_board()
    {
        Play("phone", async game =>
        {
            await Solve(game, "2026-01-05");
            return await Solve(game, "1026-01-05");
        });
        Assert.Equal(Time, ReadBoards());
    }

    [Theory]
    [InlineData("leaderboards=500")]
    [InlineData("leaderboards=drop")]
    public void A_time_that_no_board_got_comes_later(string faults)
    {
        // Solve and sync both run under the fault, yet the tablet still lists the puzzle as
        // solved: only the board's time is outstanding, and the clean sync below delivers it.
        Play("phone", game => Solve(game, "2026-01-05"), faults);
        Play("phone", SyncAndListSolved, faults);
        Assert.Equal("2026-01-05", Play("tablet", SyncAndListSolved));

        Play("phone", game => game.Sync());
        Assert.Equal(Time, ReadBoards());
    }

    [Fact]
    public void What_a_board_refuses_is_forgotten()
    {
        Play("phone", async game =>
        {
            var unposted = game.Database.UnpostedDatabase;
            // An entry without a usable date is dropped by one sync instead of staying in the
            // queue.
            unposted.Add(game.Database.Owner, "no date", UnpostedKind.score, "75");
            await game.Sync();
            Assert.Empty(unposted.GetChanges(game.Database.Owner));
            return true;
        });
    }
}

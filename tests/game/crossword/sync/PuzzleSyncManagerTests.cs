/*
 * Plays whole sessions against a back end and checks what reaches it and what other devices see.
 * Each Play is one run of the game on a named device, whose data outlast the run; faults such as
 * complete=503 spoil the answers to one kind of request. TakeRequests returns the requests since
 * its last call, so a call whose result is dropped clears the list before the part under test.
 * SyncAndListSolved then shows which puzzles a device counts as solved.
 */
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using Tqv.SQLite;

namespace Tqv.Tests.Crossword.Sync;

public sealed class PuzzleSyncManagerTests : OnlineTest
{
    [Fact]
    public void A_solved_puzzle_comes_back_on_another_device()
    {
        Play("phone", game => Solve(game, "2026-01-05"));

        Play("tablet", async game =>
        {
            Assert.True(await game.Sync());
            var placeholder = Single(game);
            // Before the grid is fetched, the placeholder already knows that the puzzle was
            // solved, when and in what time.
            Assert.Equal((true, true, 75, "2026-01-05 12:00:00"),
                (placeholder.IsProxy, placeholder.IsCompleted, placeholder.Elapsed, placeholder.CompletedUTCStr));

            var solver = game.Open((await Fetch(game, "2026-01-05"))!.Value);
            Assert.Equal("ARM. LOAF LANE .DEW", solver.Puzzle.Responses());
            Assert.Equal((true, 75), (solver.Completed, solver.TimerElapsed));
            Assert.Equal("2026-01-05 12:00:00", Single(game).CompletedUTCStr);
            return true;
        });
    }

    [Fact]
    public void A_puzzle_is_gone_on_with_where_it_was_saved_last()
    {
        Play("phone", async game =>
        {
            // Ten of 14 letters are left, so four are filled: 4 / 14 is 0.2857, which the tablet
            // sees as 0.29.
            var solver = await Solve(game, "2026-01-05", lettersLeft: 10);
            await game.Puzzles.PuzzleSyncManager.OnPuzzleSaved(solver);
            return true;
        });

        Play("tablet", async game =>
        {
            await game.Sync();
            Assert.Equal(0.29f, Single(game).CompletionPercent);
            var solver = game.Open((await Fetch(game, "2026-01-05"))!.Value);
            Assert.Equal("ARM. L--- ---- .---", solver.Puzzle.Responses());
            Assert.Equal((false, 75), (solver.Completed, solver.TimerElapsed));
            return true;
        });
    }

    /// <summary>Whether the server never heard of it, or did its work and could not say so.</summary>
    [Theory]
    [InlineData("complete=503")]
    [InlineData("complete=401")]
    [InlineData("complete=drop")]
    [InlineData("complete=cut")]
    public void What_the_server_did_not_confirm_is_told_again_before_anything_is_fetched(string faults)
    {
        Play("phone", async game =>
        {
            await Solve(game, "2026-01-05");
            await Solve(game, "1026-01-05");
            Assert.True(Single(game, "2026-01-05").IsCompleted);
            return true;
        }, faults);
        TakeRequests();

        Play("phone", game => game.Sync());
        // What is pending goes out before the fetch; the session after it has nothing left to
        // tell.
        Assert.Equal("complete 200, complete 200, fetch 200", TakeRequests());
        Play("phone", game => game.Sync());
        Assert.Equal("fetch 200", TakeRequests());
        Assert.Equal("1026-01-05 2026-01-05", Play("tablet", SyncAndListSolved));
    }

    [Fact]
    public void A_server_whose_file_was_damaged_still_knows_the_player_and_is_told_his_solves_again()
    {
        Play("phone", game => Solve(game, "2026-01-05"));
        using (var file = File.OpenWrite(Path.Combine(Place, "backend", "backend.db")))
            file.SetLength(file.Length / 2);
        TakeRequests();

        Play("phone", game => game.Sync());
        Play("phone", game => game.Sync());

        // The solve had been confirmed, so nothing is pending and a fetch goes first; the complete
        // follows once, not with each sync.
        Assert.Equal("fetch 200, complete 200, fetch 200", TakeRequests());
        Assert.Equal("2026-01-05", Play("tablet", SyncAndListSolved));
    }

    [Fact]
    public void What_the_server_refuses_is_not_told_again()
    {
        Play("phone", game => Solve(game, "2026-01-05"), "complete=404");
        TakeRequests();
        Play("phone", game => game.Sync());
        // A 404 settles the matter, unlike the 401 and 503 above: no complete is sent again, yet
        // the puzzle stays solved on the phone.
        Assert.Equal("fetch 200", TakeRequests());
        Assert.Equal("2026-01-05", Play("phone", SyncAndListSolved));
    }

    [Fact]
    public void A_puzzle_over_which_the_server_stumbles_holds_up_no_other()
    {
        Play("phone", async game =>
        {
            await Solve(game, "2026-01-05");
            return await Solve(game, "1026-01-05");
        }, "complete=500x2");
        // The two faults are used up before the last complete, which gets through. One puzzle is
        // then still unconfirmed, and the next session sends just that.
        Assert.EndsWith("complete 500, complete 200", TakeRequests());
        Assert.Equal("1026-01-05 2026-01-05", Play("phone", SyncAndListSolved));
        Assert.Equal("complete 200, fetch 200", TakeRequests());
    }

    [Fact]
    public void What_a_player_solved_reaches_his_own_record()
    {
        Play("phone", game => Solve(game, "2026-01-05"), player: null);
        Play("phone", game => Solve(game, "1026-01-05"), "complete=503", player: 100001);

        // A solve of 100001 is still unsent when 100002 plays on the same phone. It must neither
        // show up there nor be posted under 100002, but wait until 100001 returns; the solve made
        // without a player falls to him as well.
        Assert.Equal("", Play("phone", SyncAndListSolved, player: 100002));
        Assert.Equal("1026-01-05 2026-01-05", Play("phone", SyncAndListSolved, player: 100001));
        Assert.Equal("", Play("tablet", SyncAndListSolved, player: 100002));
    }

    [Fact]
    public void What_a_full_disk_can_not_keep_the_server_does()
    {
        Play("phone", game =>
        {
            // Makes each insert into unposted fail, so the solve can't be queued for later. The
            // trigger is part of the phone's database and still there in the next session.
            game.Database.TqvDatabase.Write(
                $"CREATE TRIGGER full BEFORE INSERT ON unposted BEGIN SELECT RAISE(ABORT, 'full'); END");
            return Solve(game, "2026-01-05");
        });
        Assert.Equal("2026-01-05", Play("phone", SyncAndListSolved));
    }

    [Fact]
    public void All_follow_ups_come_in_their_order_even_if_one_fails()
    {
        var seen = new List<string>();
        Play("phone", async game =>
        {
            var followUps = game.Puzzles.PuzzleSyncManager.FollowUps;
            // Set in another order than they run in: streak comes before cards, so the FollowUp
            // and not the time of setting decides.
            followUps[FollowUp.HomeCards] = solved => Note("cards", solved);
            followUps[FollowUp.PlayerData] = _ => throw new InvalidOperationException();
            followUps[FollowUp.Streak] = solved => Note("streak", solved);
            return await Solve(game, "2026-01-05");
        });
        Assert.Equal(["streak 20260105", "cards 20260105"], seen);

        async Task Note(string name, SolvedPuzzle solved)
        {
            // Ends the synchronous part at once, so the order in seen is sure only if each
            // follow-up is awaited before the next.
            await Task.Yield();
            seen.Add($"{name} {solved.Answer?.puzzle_id}");
        }
    }

    [Fact]
    public void A_replay_goes_on_whatever_the_server_says()
    {
        Play("phone", game => Solve(game, "2026-01-05"));
        Play("phone", async game => { await Replay(game); return true; }, "replay=503");
        // The replay hasn't got through, so the server and the tablet still count the puzzle as
        // solved; the phone must not take that back from the fetch.
        Assert.Equal("", Play("phone", SyncAndListSolved, "replay=503"));
        Assert.Equal("2026-01-05", Play("tablet", SyncAndListSolved));

        Assert.Equal("", Play("phone", SyncAndListSolved));
        // The tablet already holds the puzzle as solved, so a device with no data of its own has
        // to show what the server knows.
        Assert.Equal("", Play("laptop", SyncAndListSolved));
    }

    /// <summary>If the replay came last, it would take back what followed it.</summary>
    [Fact]
    public void Changes_of_a_puzzle_reach_the_server_in_their_order()
    {
        Play("phone", async game =>
        {
            await Solve(game, "2026-01-05");
            await Replay(game);
            await Solve(game, "2026-01-05");
            return true;
        }, "complete=503x1,replay=drop");
        TakeRequests();

        Play("phone", game => game.Sync());
        // The dropped replay kept the second solve waiting behind it, although the only fault for
        // complete was spent on the first.
        Assert.Equal("replay_puzzle 200, complete 200, fetch 200", TakeRequests());
        Assert.Equal("2026-01-05", Play("tablet", SyncAndListSolved));
    }

    private static PuzzleRecord Single(PuzzleGame game, string? storedDate = null) =>
        PuzzleRecord.SelectPuzzlesByQualifier(game.Database.TqvDatabase)
            .Single(each => storedDate is null || each.Published == Tqv.Utility.TimeUtils.Parse(storedDate));

    /// <summary>
    /// The id is fixed, so this fits only a device whose one puzzle is that of 2026-01-05. The
    /// reset is handed over as a callback, for OnPuzzleReplayed to run.
    /// </summary>
    private static Task Replay(PuzzleGame game)
    {
        var id = Single(game).ID;
        return game.Puzzles.PuzzleSyncManager.OnPuzzleReplayed(
            "20260105", () => game.Database.PuzzleDatabase.ResetPuzzle(id));
    }
}

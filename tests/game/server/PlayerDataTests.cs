/*
 * Plays whole runs of the game over one temporary folder and checks what the sign-in, the player's
 * record and his blobs leave for the next run. Start carries nearly every test: it signs in, waits
 * until each loading step has ended, well or badly, and then does the test's work inside the
 * running game. Calls of Start in one test share the folder, so a second call is a later run of
 * the same player unless his accounts were deleted. Fault texts such as "tutorial=500x3" make
 * chosen requests of a run fail. Game, Sync and Await reach into the current run and belong inside
 * the work.
 */
using System.Globalization;
using System.Text;
using Engine.Tests;
using Norvo.Mvt.Services.Storage;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.RNX.Dto;
using Tqv.Utility;
using static Tqv.Game.Managers.GameLoadingStep;

namespace Tqv.Tests.Server;

/// <summary>The player's way from the sign-in to his record and blobs, in the whole game.</summary>
public sealed class PlayerDataTests : IDisposable
{
    private readonly TestFolder place = new();
    /// <summary>
    /// Field initializers run before the constructor's body, so this holds the value from before
    /// the pause is shortened.
    /// </summary>
    private readonly TimeSpan usualPause = GameLoadingManager.Pause;
    /// <summary>
    /// Null until Start sets it. Await and the terms test use it, so neither works outside the work
    /// given to Start.
    /// </summary>
    private RunningGame running = null!;

    /// <summary>
    /// The pause is static and holds for the whole process until Dispose puts it back. Steps that
    /// are retried after a pause would otherwise wait the usual time in each test with faults.
    /// </summary>
    public PlayerDataTests() => GameLoadingManager.Pause = TimeSpan.FromMilliseconds(10);

    private static TqvGame Game => GameMvt.Instance;

    private static UserDataSyncManager Sync => Game.UserDataSyncManager;

    public void Dispose()
    {
        GameLoadingManager.Pause = usualPause;
        place.Dispose();
    }

    /// <summary>
    /// The first run finds no cached settings, so exactly that step fails. The second finds what
    /// the first has stored, and no step fails.
    /// </summary>
    [Fact]
    public void AStartOpensOneSessionAndKeepsItsTokenSecret()
    {
        List<string> tokens = [];
        Start(() =>
        {
            Assert.Equal([LoadSettingsCached], FailedSteps());
            Assert.True(Sync.IsFirstUserDataSyncCompleted);
            Assert.True(Game.BackendUser is { InstallDateUTC.Kind: DateTimeKind.Utc, currentTOSId: "1" });
            tokens.Add(Game.RnxChannel.Session!.Token!);
        });
        // Counted before the second run, so the one request belongs to the first.
        Assert.Equal(1, place.CountRequests("sessions/create"));
        Start(() =>
        {
            Assert.Empty(FailedSteps());
            Assert.Equal(2, Game.User.LoginSessionCount);
            tokens.Add(Game.RnxChannel.Session!.Token!);
        });
        // Searches the raw bytes of all files, subfolders included, for the tokens of both runs,
        // so that a token within a binary database is found as well.
        Assert.DoesNotContain(
            Directory.GetFiles(place.Path, "*", SearchOption.AllDirectories),
            file =>
                tokens.Exists(token => File.ReadAllBytes(file).AsSpan().IndexOf(Encoding.UTF8.GetBytes(token)) >= 0));
    }

    /// <summary>
    /// A fault without a count lasts for the whole run, while "500x5" ends after five failures. Six
    /// tries are the first one and the five that DelayTask grants, so after five failures the sixth
    /// try succeeds and no step fails. The configuration and the update are tried only once. In the
    /// last row the record is not even requested.
    /// </summary>
    [Theory]
    [InlineData("sessions/create=500x5", "sessions/create", 6, null)]
    [InlineData("sessions/create=500", "sessions/create", 6, AcquiredRnxSession)]
    [InlineData("/pelq/user_data=500", "/pelq/user_data", 6, BackendUserLoaded)]
    [InlineData("vavoz/config=500", "vavoz/config", 1, LoadSettingsRemote)]
    [InlineData("/pelq/update=500", "/pelq/update", 1, null)]
    [InlineData("/=500", "/pelq/user_data", 0, AcquiredSession)]
    public void WhateverFailsAKnownPlayerGetsHomeAndEveryStepEnds(
        string faults, string path, int tries, GameLoadingStep? failing)
    {
        var player = 0;
        Start(() => player = Game.PlayerId);
        // The first run has written to this log too. Without the deletion the count at the end
        // would include its requests.
        File.Delete(place.File("backend/requests.log"));
        Start(() =>
        {
            var failed = FailedSteps();
            // A named step must be among the failed ones, and others may have failed with it. Null
            // demands that none failed.
            Assert.True(failing is { } step ? failed.Contains(step) : failed is [], string.Join(' ', failed));
            Assert.DoesNotContain(TutorialBlobLoaded, failed);
            Assert.Equal($"{player}", Game.BackendUser!.Id);
            Assert.NotNull(Game.BackendSettings);
        }, faults);
        Assert.Equal(tries, place.CountRequests(path));
    }

    /// <summary>
    /// Uses Play and presses the guest button itself, since Start would wait for the steps of a
    /// player who is signed in.
    /// </summary>
    [Fact]
    public void ANewPlayerWithoutASessionIsAskedToTryAgain() => RunningGame.Play(place, game =>
    {
        game.Until(() => game.Sees("Play as guest"));
        game.Press("Play as guest");
        game.Until(() => game.Sees("Error Loading Game"));
    }, "sessions/create=500");

    [Fact]
    public void ADamagedConfigurationIsDropped()
    {
        // The text breaks off after the colon and is no valid JSON. It is stored at the end of one
        // run, so the next one meets it while loading, and only the cached settings may fail.
        Start(() => KeyValueStore.SetString(TqvSettings.PreferenceKey, """{"IsServerDown":"""));
        Start(() => Assert.Equal([LoadSettingsCached], FailedSteps()));
    }

    [Fact]
    public void AnotherAccountFindsNothingOfTheLastOne()
    {
        var first = 0;
        Start(() =>
        {
            first = Game.PlayerId;
            Game.User.CreatePuzzle(Crossword.Storage.Databases.CreateDaily("2026-01-05"));
            // Only the accounts go, and the puzzle stays in the folder. The next Start therefore
            // signs in a different player over the same files, who must not see that puzzle.
            Game.AuthenticationAccountStore.DeleteAll();
        });
        Start(() =>
        {
            Assert.NotEqual(first, Game.PlayerId);
            Assert.Equal($"{Game.PlayerId}", Game.BackendUser!.Id);
            Assert.Null(Game.LocalDatabaseManger.PuzzleDatabase.GetAnyPuzzleRecord(new(2026, 1, 5)));
        });
    }

    [Fact]
    public void ABlobComesBackAndIsNotSavedOverANewerOne()
    {
        const string key = TutorialManager.PROFILE_TUTORIAL;
        Start(() =>
        {
            // Without saving here, the explicit SaveTutorial below is the save whose answer is
            // checked.
            Game.TutorialManager.SaveTuotrialSeenToBlob(key, shouldSave: false);
            Assert.True(Await(Sync.SaveTutorial()));
        });
        Start(() =>
        {
            // The first three requests for the blob fail in this run, and the flag set in the run
            // before must arrive all the same.
            Assert.True(Game.TutorialManager.HasProxySeen(key));
            SaveElsewhere("tutorial", """{"other":true}""");
            // The blob on the server is now newer than the one this run has read, so saving is
            // refused. After it is retrieved again, as the next line does first, saving succeeds.
            Assert.False(Await(Sync.SaveTutorial()));
            Assert.True(Await(Sync.RetrieveTutorialDataAsync()) && Await(Sync.SaveTutorial()));

            SaveElsewhere("tutorial", "[damaged");
            // Text that can't be read makes the retrieval fail but leaves what was read before, so
            // "other" is still known.
            Assert.False(Await(Sync.RetrieveTutorialDataAsync()));
            Assert.True(Game.TutorialManager.HasProxySeen("other"));
        }, "tutorial=500x3");
    }

    [Fact]
    public void AProfileIsPublishedWithoutBadgesAndReadWithThoseOfTheServer() => Start(() =>
    {
        var id = $"{Game.PlayerId}";
        // With no profile stats set yet there is nothing to publish: saving answers false, and
        // reading finds null.
        Assert.False(Await(Sync.SaveProfile()));
        Assert.Null(Await(Sync.RetrieveProfile([id], null, force: false)));

        Game.Features.ProfileStats = () => new() { ["stars"] = 7, ["achievements"] = "private" };
        Game.Features.BadgesOfPlayer = (_, type) => Task.FromResult<List<RewardBadge>?>(type is null ? [new()] : null);
        Assert.True(Await(Sync.SaveProfile()));
        // The achievements are missing from what is read, although the stats contained them, and
        // the badges are added.
        Assert.Equal("challengeEarnedBadges rnxid stars", Read(force: false));

        SaveElsewhere("profile", """{"name":"Ann"}""");
        // Without force the copy read earlier is returned, still with the stars. With force the
        // new text is fetched, which has a name and no stars.
        Assert.Equal("challengeEarnedBadges rnxid stars", Read(force: false));
        Assert.Equal("challengeEarnedBadges name rnxid", Read(force: true));
        Assert.True(Await(Sync.SaveProfile()));

        string Read(bool force) =>
            string.Join(' ', Assert.Single(Await(Sync.RetrieveProfile([id], id, force))!).Value!.Keys.Order());
    });

    /// <summary>
    /// The record says 4 in each case. Only an entry with reset true changes that, to a streak of 0
    /// and a gift of 20 coins. With reset false its coins are ignored too.
    /// </summary>
    [Fact]
    public void TheStreakIsTheRecordsUnlessTheServerHasResetIt() => Start(() =>
    {
        foreach (var (reset, expected) in new[]
        {
            ("[]", (4, 0)), ("""[{"reset":true,"coins":20}]""", (0, 20)), ("""[{"reset":false,"coins":20}]""", (4, 0)),
        })
        {
            Sync.ProcessStreakData(GameServerJson.Read<UserDataResponse>(
                $$"""{"puzzle_streak":{"count":4,"last_gift":0},"streak_reset":{{reset}}}"""));
            Assert.Equal(expected, (Game.BackendUser!.Streak, Game.BackendUser.StreakResetGift));
        }
    });

    [Fact]
    public void OnlyWhoHasAcceptedSeveralTermsIsAskedAboutNewOnesAndNotBeforeTheirDay()
    {
        Start(() => TestServers.StoreExperiment(
            "TQV_TOS_VERSION", ("TOS_ID", "7"), ("reacceptancePopup", "true"),
            ("reacceptanceStartDate", "2024-03-01")));
        Start(() =>
        {
            // One accepted version is not enough, even on the day itself. The empty entry in the
            // next rows leaves two real ones, which count from midnight of the start date and not
            // a minute before.
            Assert.False(IsAsked("""["5"]""", "2024-03-01 00:00:00"));
            Assert.False(IsAsked("""["5","","6"]""", "2024-02-29 23:59:00"));
            Assert.True(IsAsked("""["5","","6"]""", "2024-03-01 00:00:00"));
        }, "assignments=500");

        bool IsAsked(string accepted, string time)
        {
            SaveElsewhere("profile", $$"""{"acceptedTOSId":{{accepted}}}""");
            // Each call needs a new user: his accepted versions are null until Update has read the
            // blob saved above, and the wait relies on that.
            var user = new BackendUser(Game, "1");
            user.Update(new());
            running.Until(() => user.acceptedTOSVerions is not null);
            Game.BackendSettings!.ServerTimestamp = TimeUtils.GetUnixTime(TimeUtils.Parse(time));
            return user.ShouldShowTOSPopup();
        }
    }

    [Fact]
    public void AnUnknownCultureChangesNothing() => Start(() =>
    {
        TestServers.StoreExperiment("DVK_Culture_Info", ("DefaultCulture", "no-such-culture"));
        BackendUser.SetCultureInfo(Game.QomManager);
        // This default is null until somebody sets it, so null shows that the unknown name was not
        // taken over.
        Assert.Null(CultureInfo.DefaultThreadCurrentCulture);
    });

    /// <summary>Does the work at home, when all steps of the start have ended.</summary>
    private void Start(Action work, string? faults = null) => RunningGame.PlaySignedIn(place, game =>
    {
        running = game;
        // IsCompleted is also true of a step that ended with false, so the work begins after
        // failures too.
        game.Until(static () => Steps().All(static step => step.Task.IsCompleted));
        work();
    }, faults);

    /// <summary>
    /// Goes over the whole enum, so a new step is waited for without a change here. FailedSteps
    /// reads Result, which would block on an unfinished task, hence the wait in Start.
    /// </summary>
    private static IEnumerable<(GameLoadingStep Name, Task<bool> Task)> Steps() => Enum.GetValues<GameLoadingStep>()
        .Select(static step => (step, Game.GameLoadingManager.GetTask(step)));

    /// <summary>The calendar's has no owner, and fails always.</summary>
    private static GameLoadingStep[] FailedSteps() =>
        [.. Steps().Where(static step => !step.Task.Result).Select(static step => step.Name).Except([DLBBlobLoaded])];

    /// <summary>As another device of the player would.</summary>
    private void SaveElsewhere(string name, string text) => Assert.True(Await(Game.Storage.SaveBlob(
        new BlobId(Game.RnxChannel.Session!.PlayerId, name), text, null, false, null, true)).IsSuccessful);

    private T Await<T>(Task<T> task) => running.Await(task);
}

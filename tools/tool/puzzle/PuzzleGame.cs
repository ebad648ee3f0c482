/*
 * Wires the game's puzzle managers together for one player, without a screen. The constructor
 * builds them around one database and one agent, which knows the latest date. SignIn must come
 * before Sync, which hands the session on to the listeners. Acquire makes sure that a puzzle is
 * stored and answers its row id, which Open turns into a playable controller. Dispose ends the
 * whole.
 */
using Engine;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.RNX.Api;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

/// <summary>The part of the game that fetches, keeps and synchronises puzzles.</summary>
public sealed class PuzzleGame : IDisposable
{
    private readonly GameEventManager events = new();
    private readonly GameLoadingManager loading = new();
    private readonly ServiceClient services;
    /// <summary>
    /// Null until SignIn. The constructor passes it on only inside lambdas, so that the managers
    /// built there see a session that is set later.
    /// </summary>
    private RNXServiceSession? session;

    /// <param name="server">The back end.</param>
    /// <param name="folder">Null if nothing is to be kept.</param>
    public PuzzleGame(WebClientBase client, Uri server, DataFolder? folder)
    {
        var agent = new DailyPuzzleAgent(new(client, server));
        // The date is passed as a function, so the database gets the agent's value of the moment
        // and not the one at construction.
        Database = new(folder, () => agent.LatestDateAvailable);
        var api = new RNXPuzzleApi(new(
            client, new("", "", "", "", Deployment.AppId, new Uri(server, "pelq/").AbsoluteUri), () => session));
        var settings = new ServicesSettings.Builder
        {
            NorvoAppId = Deployment.AppId, NorvoServiceUrl = server.AbsoluteUri, AllowCustomServiceUrl = true,
        }.Build();
        services = new(client, settings, new DeviceInfoDefault());
        var times = new SolveTimes(new LeaderboardV2ServiceJson(services, settings), Database);
        // The sync manager gets the same events and loading objects that Sync uses, which is how
        // the two meet. The last argument answers 0 as long as nobody has signed in.
        Puzzles = new(
            agent, new(Database), new(api, Database, events, loading, PlayerStatsManager.GetStarCount, times),
            Database, () => (int?)session?.Juid.Value ?? 0);
    }

    public LocalDatabaseManger Database { get; }

    public PuzzleManager Puzzles { get; }

    /// <summary>
    /// The one token serves two sessions, that of the puzzle API and that of the general services.
    /// The call blocks until the second is made. The database then gets the player's number as its
    /// owner, so sign in before reading or storing this player's puzzles.
    /// </summary>
    public void SignIn(int player, string token)
    {
        session = new(null, new(player), Snid.Anonymous, new($"{player}"));
        session.SetToken(token, default);
        services.SetSession(new ServiceClientToken(services)
            .SessionFromToken(token, player).Result.SuccessValue);
        Database.SetOwner(StringUtil.ToStringInvariant(player));
    }

    /// <summary>What happens at each start of the game.</summary>
    /// <returns>Whether all puzzles came.</returns>
    public Task<bool> Sync()
    {
        events.FireEvent(GameEventManager.RnxSessionAcquiredEvent, session!);
        return loading.GetTask(GameLoadingStep.PuzzleSyncCompleted);
    }

    /// <summary>Fetches the puzzle unless it is here, and answers the id of its row.</summary>
    public async Task<int> Acquire(DailyDate date)
    {
        // A proxy row does not count as stored: it is fetched like a missing one.
        if (Database.PuzzleDatabase.GetAnyPuzzleRecord(date.Stored) is { IsProxy: false } stored)
            return stored.ID;
        var puzzle = new DatePuzzleToken(Puzzles.DailyPuzzleAgent, date.Stored);
        // The downloader answers null when it fails, which becomes an exception here, so callers
        // always get a usable id.
        return await Puzzles.SinglePuzzleDownloader.Acquire(puzzle, GetOrigin(date))
            ?? throw new FileNotFoundException($"The puzzle of {date} can't be fetched.");
    }

    /// <summary>Opens a stored puzzle as the board does.</summary>
    public SolverPuzzleController Open(int id)
    {
        // The row yields both the puzzle and the player's saved state. Date and size are worked
        // out from the published date, which must therefore be set.
        var puzzle = Database.PuzzleDatabase.LoadPuzzle(id, out var state);
        var date = DailyDate.FromStored(puzzle.Description.Published!.Value);
        var solver = new SolverPuzzleController(null, new UserSettings(), GetOrigin(date), date.Size,
            () => Puzzles.DailyPuzzleAgent.LatestDateAvailable)
        {
            puzzleID = id,
        };
        // The id is set by now, so whoever saves this solver later can name the row it came from.
        solver.Initialize(puzzle, state);
        return solver;
    }

    public void Dispose()
    {
        // The sync manager works on the database and so has to go first.
        Puzzles.PuzzleSyncManager.Dispose();
        Database.Dispose();
    }

    /// <summary>
    /// Real is the calendar day, while Stored also tells the size. Comparing Real makes the puzzles
    /// of every size on the latest day count as today's.
    /// </summary>
    private ShowPuzzleOrigin GetOrigin(DailyDate date) =>
        date.Real == Puzzles.DailyPuzzleAgent.LatestDateAvailable ? ShowPuzzleOrigin.today : ShowPuzzleOrigin.archives;
}

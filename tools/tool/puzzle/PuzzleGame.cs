using Engine;
using Norvo.Core.Net;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

/// <summary>The part of the game that fetches, keeps and synchronises puzzles.</summary>
public sealed class PuzzleGame : IDisposable
{
    private readonly GameEventManager events = new();
    private readonly GameLoadingManager loading = new();
    private RNXServiceSession? session;

    /// <param name="server">The back end.</param>
    /// <param name="folder">Null if nothing is to be kept.</param>
    public PuzzleGame(WebClientBase client, Uri server, DataFolder? folder)
    {
        var agent = new DailyPuzzleAgent(new(client, server));
        Database = new(folder, () => agent.LatestDateAvailable);
        var api = new RNXPuzzleApi(client, server, () => session, () => agent.LatestDateAvailable);
        Puzzles = new(
            agent, new(Database), new(api, Database, agent, events, loading, (_, _) => 0), Database,
            () => session?.PlayerId ?? 0);
    }

    public LocalDatabaseManger Database { get; }

    public PuzzleManager Puzzles { get; }

    public void SignIn(int player, string token)
    {
        session = new(player, token);
        Database.SetOwner(session.PlayerId.ToString());
    }

    /// <summary>What happens at each start of the game.</summary>
    /// <returns>Whether all puzzles came.</returns>
    public Task<bool> Sync()
    {
        events.FireEvent(GameEventManager.RnxSessionAcquiredEvent, session!);
        return loading.GetTask(GameLoadingStep.PuzzleSyncCompleted);
    }

    /// <summary>Opens a stored puzzle as the board does.</summary>
    public SolverPuzzleController Open(int id)
    {
        var puzzle = Database.PuzzleDatabase.LoadPuzzle(id, out var state);
        var latest = Puzzles.DailyPuzzleAgent.LatestDateAvailable;
        var date = DailyDate.FromStored(puzzle.Description.Published!.Value);
        var origin = date.Real == latest ? ShowPuzzleOrigin.today : ShowPuzzleOrigin.archives;
        var solver = new SolverPuzzleController(null, new UnchangedSettings(), origin, date.Size, () => latest)
        {
            puzzleID = id,
        };
        solver.Initialize(puzzle, state);
        return solver;
    }

    public void Dispose()
    {
        Puzzles.PuzzleSyncManager.Dispose();
        Database.Dispose();
    }
}

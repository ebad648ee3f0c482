using Engine;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;
using Tools.Puzzles;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.RNX.Api;

namespace Tqv.Tests.Crossword;

/// <summary>The part of the game that fetches, keeps and synchronises puzzles, alone: no other manager sends a
/// request, and a test says when the start's sync comes.</summary>
public sealed class PuzzleGame : IDisposable
{
    private readonly GameEventManager events = new();
    private readonly GameLoadingManager loading = new();
    private readonly ServiceClient services;
    private RNXServiceSession? session;

    /// <param name="server">The back end.</param>
    /// <param name="folder">Null if nothing is to be kept.</param>
    public PuzzleGame(WebClientBase client, Uri server, DataFolder? folder)
    {
        var agent = new DailyPuzzleAgent(new(client, server));
        Database = new(folder, () => agent.LatestDateAvailable);
        var api = new RNXPuzzleApi(new(
            client, new("", "", "", "", Deployment.AppId, new Uri(server, "pelq/").AbsoluteUri), () => session));
        var settings = new ServicesSettings.Builder
        {
            NorvoAppId = Deployment.AppId, NorvoServiceUrl = server.AbsoluteUri, AllowCustomServiceUrl = true,
        }.Build();
        services = new(client, settings, new DeviceInfoDefault());
        var times = new SolveTimes(new LeaderboardV2ServiceJson(services, settings), Database);
        Puzzles = new(
            agent, new(Database), new(api, Database, events, loading, PlayerStatsManager.GetStarCount, times),
            Database, () => (int?)session?.Juid.Value ?? 0);
    }

    public LocalDatabaseManger Database { get; }

    public PuzzleManager Puzzles { get; }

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

    public SolverPuzzleController Open(int id) => StoredPuzzles.Open(id, Database, Puzzles.DailyPuzzleAgent, new());

    public void Dispose()
    {
        Puzzles.PuzzleSyncManager.Dispose();
        Database.Dispose();
    }
}

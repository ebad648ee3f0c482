/*
 * Runs the game's servers in one process on a loopback port. The constructor builds the services,
 * the database and the desks and opens the listening socket; Start then brings up Kestrel on that
 * socket in the background and sets the timer for copies of the database. Requests go through
 * Pipeline, which gets the routes and the same Database that the desks work on. Dispose waits for
 * the start to finish, stops the server and only then closes what requests use.
 */
using System.Net;
using System.Net.Sockets;
using System.Text.Json;
using System.Threading;
using LocalBackend.Data;
using LocalBackend.Economy;
using LocalBackend.Experiments;
using LocalBackend.Game;
using LocalBackend.Identity;
using LocalBackend.Leaderboards;
using LocalBackend.Progress;
using LocalBackend.Puzzles;
using LocalBackend.Requests;
using LocalBackend.Storage;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.Logging.Abstractions;
using Microsoft.Extensions.Options;

namespace LocalBackend;

/// <summary>Every server the game talks to, for this machine alone.</summary>
public sealed class Backend : IDisposable
{
    private readonly BackendSettings settings;
    private readonly Sessions sessions;
    /// <summary>
    /// Database takes the steps for its tables from this array and Routes is built from it, so a
    /// service left out of it has neither.
    /// </summary>
    private readonly IService[] services;
    private readonly Database database;
    private readonly RequestLog requestLog;
    private readonly Socket socket;
    private Task<KestrelServer>? server;
    private ITimer? copying;

    /// <summary>From now on there is an address. Requests that come before the start wait for it.</summary>
    /// <exception cref="SocketException">The port is taken.</exception>
    public Backend(BackendSettings settings)
    {
        this.settings = settings;
        var folder = Path.Combine(settings.DataFolder, "backend");
        sessions = new Sessions(settings.SessionLength);
        // One instance serves the players, the packages and the wallet desk, so an edit is parsed
        // once and they go by the same prices.
        var catalogue = new CatalogueFile(Rules("catalogue.json"), settings.Log);
        services =
        [
            new IdentityService(sessions),
            new AccountStateService(),
            new PuzzleService(new PuzzleShelf(
                Path.Combine(settings.ContentFolder, "puzzles"), Path.Combine(folder, "puzzles"), settings.Clock,
                settings.Log)),
            new PlayerService(sessions, catalogue),
            new ProgressService(),
            new PackageService(catalogue),
            new GameRootService(Rules("config.json"), settings.Log),
            new ExperimentService(Rules("experiments.json"), Path.Combine(folder, "experiments.json"), settings.Log),
            new StorageService(),
            new LeaderboardService(),
            new AnsweredRequests(),
            new RootService(),
        ];
        database = new Database(folder, services, settings.Clock, settings.Log);
        requestLog = new RequestLog(folder, settings.Clock);
        Accounts = new AccountDesk(database, settings.Clock);
        Wallets = new WalletDesk(database, catalogue, settings.Clock);

        socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, settings.Port));
        socket.Listen();
        // Read back from the socket and not from the settings: for port 0 the system has picked a
        // number by now.
        Address = new Uri($"http://{socket.LocalEndPoint}/");

        string Rules(string file) => Path.Combine(settings.RulesFolder, file);
    }

    public Uri Address { get; }

    public AccountDesk Accounts { get; }

    public WalletDesk Wallets { get; }

    /// <summary>Returns at once: the work, some tenths of a second, is done on other threads.</summary>
    public void Start()
    {
        server = Task.Run(StartServer);
        // KeepCopy decides itself whether a copy is due; while the last one is younger than a day,
        // the hourly call does nothing. A missing copy counts as old, so a new folder gets its
        // first after about ten seconds.
        copying = settings.Clock.CreateTimer(
            _ => database.KeepCopy(), null, TimeSpan.FromSeconds(10), TimeSpan.FromHours(1));
    }

    /// <summary>Gives the requests that still run a second to end.</summary>
    public void Dispose()
    {
        // On the pool the awaits can go on without the caller's thread, which Wait blocks.
        if (server is not null)
            Task.Run(async () =>
            {
                // Comes first and waits for a copy under way, so that none runs on a database that
                // is already closed.
                await copying!.DisposeAsync();
                using var running = await server;
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
                await running.StopAsync(patience.Token);
            }).Wait();
        socket.Dispose();
        database.Dispose();
        requestLog.Dispose();
    }

    /// <summary>The bare server without its usual host, whose start takes twice as long.</summary>
    private async Task<KestrelServer> StartServer()
    {
        var routes = new Routes(ReadAppId(), services, sessions);
        var pipeline = new Pipeline(routes, database, settings, requestLog);
        // Overlaps with the start of Kestrel and is awaited below, so a failure in it fails the
        // start too.
        var rehearsal = Task.Run(pipeline.Rehearse);

        var options = new KestrelServerOptions { AddServerHeader = false };
        options.Limits.MaxRequestBodySize = Request.MaxBodySize;
        options.Listen((IPEndPoint)socket.LocalEndPoint!, listen => listen.Protocols = HttpProtocols.Http1);
        // Kestrel gets the socket that is already bound, for a second one could not be bound to
        // the same port.
        var sockets = new SocketTransportOptions { CreateBoundListenSocket = _ => socket };
        var bare = new KestrelServer(
            Options.Create(options), new SocketTransportFactory(Options.Create(sockets), NullLoggerFactory.Instance),
            NullLoggerFactory.Instance);
        await bare.StartAsync(pipeline, default);
        await rehearsal;
        return bare;
    }

    /// <summary>
    /// There is no default: without the file or its app_id this throws, which fails the start task
    /// and not the call of Start.
    /// </summary>
    private int ReadAppId()
    {
        using var deployment = JsonDocument.Parse(
            File.ReadAllBytes(Path.Combine(settings.ContentFolder, "services.json")));
        return deployment.RootElement.GetProperty("app_id").GetInt32();
    }
}

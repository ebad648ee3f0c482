using System.Net;
using System.Net.Sockets;
using System.Text.Json.Nodes;
using System.Threading;
using LocalBackend.Data;
using LocalBackend.Players;
using LocalBackend.Progress;
using LocalBackend.Puzzles;
using LocalBackend.Requests;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Server.Kestrel.Core;
using Microsoft.AspNetCore.Server.Kestrel.Transport.Sockets;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Hosting;

namespace LocalBackend;

/// <summary>Every server the game talks to, for this machine alone.</summary>
public sealed class Backend : IDisposable
{
    private readonly BackendSettings settings;
    private readonly IService[] services;
    private readonly PlayerService players;
    private readonly Database database;
    private readonly RequestLog requestLog;
    private readonly Socket socket;
    private Task<WebApplication>? server;

    /// <summary>From now on there is an address. Requests that come before the start wait for it.</summary>
    /// <exception cref="SocketException">The port is taken.</exception>
    public Backend(BackendSettings settings)
    {
        this.settings = settings;
        var folder = Path.Combine(settings.DataFolder, "backend");
        players = new PlayerService(settings.Clock);
        services =
        [
            players,
            new PuzzleService(new PuzzleShelf(Path.Combine(settings.ContentFolder, "puzzles"))),
            new ProgressService(),
        ];
        database = new Database(folder, services, settings.Clock, settings.Log);
        requestLog = new RequestLog(folder, settings.Clock);

        socket = new Socket(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        socket.Bind(new IPEndPoint(IPAddress.Loopback, settings.Port));
        socket.Listen();
        Address = new Uri($"http://{socket.LocalEndPoint}/");
    }

    public Uri Address { get; }

    /// <summary>Returns at once: the work, some tenths of a second, is done on other threads.</summary>
    public void Start() => server = Task.Run(StartServer);

    /// <summary>A new session of a player, who is created if need be; without a number, of the first one.</summary>
    public Task<(int Player, string Token)> OpenSession(int? player = null) => Task.Run(() =>
    {
        using var data = database.Begin();
        var session = players.OpenSession(data, player);
        data.Commit();
        return session;
    });

    /// <summary>Gives the requests that still run a second to end.</summary>
    public void Dispose()
    {
        if (server is not null)
            Task.Run(async () =>
            {
                await using var running = await server;
                using var patience = new CancellationTokenSource(TimeSpan.FromSeconds(1));
                await running.StopAsync(patience.Token);
            }).Wait();
        socket.Dispose();
        database.Dispose();
        requestLog.Dispose();
    }

    private async Task<WebApplication> StartServer()
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore();
        builder.WebHost.ConfigureKestrel(kestrel =>
        {
            kestrel.AddServerHeader = false;
            kestrel.Limits.MaxRequestBodySize = Request.MaxBodySize;
            kestrel.Listen((IPEndPoint)socket.LocalEndPoint!, listen => listen.Protocols = HttpProtocols.Http1);
        });
        builder.Services.AddRoutingCore();
        builder.Services.AddSingleton<IHostLifetime, GuestLifetime>();
        builder.Services.Configure<SocketTransportOptions>(sockets => sockets.CreateBoundListenSocket = _ => socket);
        var application = builder.Build();

        var pipeline = new Pipeline(database, settings.Clock, settings.Faults, requestLog, settings.Log);
        var routes = new Routes(application, pipeline, players);
        foreach (var service in services)
            service.Map(routes);
        routes.Public("GET", "/", _ => new JsonObject());
        routes.Otherwise(_ => throw new Refusal(404, "not_found", "There is nothing at this address."));
        await application.StartAsync();
        return application;
    }

    /// <summary>Leaves the signals that end a process to the program around.</summary>
    private sealed class GuestLifetime : IHostLifetime
    {
        public Task WaitForStartAsync(CancellationToken cancellationToken) => Task.CompletedTask;

        public Task StopAsync(CancellationToken cancellationToken) => Task.CompletedTask;
    }
}

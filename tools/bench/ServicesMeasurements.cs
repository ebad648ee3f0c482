/*
 * Compares four requests made through the game's services with the same ones sent by a plain
 * HttpClient, and times a single count of the tracking service. Run sets up a folder, a back end
 * and an application, signs in and then takes all figures before it stops the services.
 * MeasureRequests turns the main loop until each service call is done, while the plain client
 * simply blocks. Both talk to the same local back end, so the difference is what the services add.
 */
using System.Net.Http;
using System.Text;
using Engine;
using LocalBackend;
using Norvo.Authentication;
using Norvo.Core;
using Norvo.Core.Net;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.LeaderboardV2;
using Norvo.Mvt.Services.QOM;
using Norvo.Mvt.Services.Storage;
using Norvo.Mvt.Services.Track;
using Tqv.Game.Managers;

namespace Bench;

/// <summary>What the way through the services costs, beside the same requests over a bare connection.</summary>
public static class ServicesMeasurements
{
    public static readonly Measurement Services = new("services", Run);

    private static IEnumerable<Figure> Run()
    {
        var place = Directory.CreateTempSubdirectory("velloran-bench-").FullName;
        try
        {
            using var folder = DataFolder.Open(place)!;
            using var backend = new Backend(new(place, Content.Folder));
            backend.Start();
            // The address is read once the back end has started, and set before the services are
            // built and sign in.
            Reachability.BackEnd = backend.Address;
            using var application = new Application(folder, _ => { }).MakeMain();
            var services = GameServices.Build(new AuthenticationFlowCallbacksNoOp());
            application.Loop.RunUntil(GameServices.SignIn(services));
            // MeasureCount is an iterator; spreading it into an array makes it run here, while the
            // services are still alive.
            Figure[] figures = [.. MeasureRequests(services, application.Loop), .. MeasureCount(services)];
            PlatformHost.Stop(services);
            return figures;
        }
        finally
        {
            // The address is static and the back end is gone by now, so later measurements in this
            // process must not find it. The using variables have been disposed on leaving the try
            // block, before the folder is deleted.
            Reachability.BackEnd = null;
            Directory.Delete(place, recursive: true);
        }
    }

    private static IEnumerable<Figure> MeasureRequests(Mvt services, Loop loop)
    {
        // There is a session only after signing in, so Run has to do that first.
        var session = services.Get<ServiceClientBase>().Session!;
        var settings = services.Get<ServicesSettings>();
        using var plain = new HttpClient(new SocketsHttpHandler { UseProxy = false });
        plain.BaseAddress = new(settings.NorvoServiceUrl);
        // The plain client shows the same app and token as the signed-in player, so the back end
        // takes its requests as his.
        plain.DefaultRequestHeaders.Add("app-id", settings.NorvoAppId);
        plain.DefaultRequestHeaders.Add("Authorization", $"token {session.Token}");

        var (app, player) = (settings.NorvoAppId, session.PlayerId);
        var (storage, boards) = (services.Get<StorageServiceBase>(), services.Get<LeaderboardServiceBase>());
        var blob = new BlobId(player, "note");
        var text = new string('a', 400);
        // The paths and bodies are written out by hand and have to ask for the same work as the
        // calls beside them, or the ratio means nothing. The save comes before the read, so the
        // read finds a note. The space between the closing braces of the first body is needed: in
        // a string with two dollar signs, two braces in a row would count as the end of an
        // inserted value.
        return
        [
            Compare(
                "a blob save", () => storage.SaveBlob(blob, text, null, false, null, true), HttpMethod.Put,
                $"storage/v1/app/{app}/blob/note/user/{player}",
                $$"""{"payload":{"create-on-null":"true","ttl":0,"value":"{{text}}","cas":""} }"""),
            Compare(
                "a blob read", () => storage.GetBlob(blob, BlobType.Regular, null), HttpMethod.Get,
                $"storage/v1/app/{app}/blob/note/user/{player}", null),
            Compare(
                "a score post", () => boards.SetScore(new("perm---20260105"), 5, null, null, null), HttpMethod.Put,
                $"leaderboards/v2/app/{app}/leaderboard/perm---20260105/id/{player}", """{"score":5}"""),
            Compare(
                "all experiments", () => services.Get<QOMServiceBase>().Assignments(
                    [], null, null, QOMEnvironment.Production, true, null, null, 0, null), HttpMethod.Post,
                "optimize/v3/assignments", """{"assignments":[],"includeGamewideExperiments":true}"""),
        ];

        Figure Compare(string name, Func<Task> ask, HttpMethod method, string path, string? body)
        {
            // Each run calls ask again and so sends a new request; a finished task would cost
            // nothing to wait for.
            var (ours, bare) = Measure.MillisecondsOfBoth(() => loop.RunUntil(ask()), () =>
            {
                using var request = new HttpRequestMessage(method, path);
                if (body is not null)
                    request.Content = new StringContent(body, Encoding.UTF8, "application/json");
                using var response = plain.Send(request);
                // A mistake in a path or body throws here, instead of passing off a quick refusal
                // as the reference.
                response.EnsureSuccessStatusCode();
                // Reads the answer to its end, so that its transfer is part of the time.
                response.Content.ReadAsStream().CopyTo(Stream.Null);
            });
            return new(name, ours, "ms", bare);
        }
    }

    private static IEnumerable<Figure> MeasureCount(Mvt services)
    {
        const int calls = 1000;
        var track = services.Get<TrackServiceBase>();
        // From milliseconds for 1000 calls to nanoseconds for one: 0.05 ms / 1000 * 1,000,000 = 50
        // ns. One call alone would be too short to time well.
        yield return new("a silent count", Measure.Milliseconds(() =>
        {
            for (var call = 0; call < calls; call++)
                track.LogCount("a", call);
        }) / calls * 1_000_000, "ns");
        yield return new("  memory for it", Measure.AllocatedBytes(() => track.LogCount("a", 3)), "B");
    }
}

/*
 * Runs a real back end on a temporary folder and speaks to it over HTTP for the tests. The
 * constructor lays out the content folder and starts the server; Get, Post and Ask then build
 * requests that all go through Send, which adds the missing headers and turns the response into a
 * Reply. The first player is created by such requests when First is first read. Tests share the
 * clock, the log and the content folder with the server, so they can move time, read complaints
 * and edit rules while it runs.
 */
using System.Net.Http;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Economy;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Tests;

/// <summary>A back end in a folder of its own, with the way to ask it.</summary>
public sealed class TestBackend : IDisposable
{
    public const int AppId = 7;

    /// <summary>
    /// The rules folder that the settings choose by default. Tests read it or copy from it, and
    /// edit the copies.
    /// </summary>
    public static readonly string ProjectRules = new BackendSettings("", "").RulesFolder;

    /// <summary>
    /// Without this a proxy set on the machine could catch requests meant for the local server.
    /// </summary>
    private readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    private readonly Backend backend;
    /// <summary>
    /// Stays null until First is read. A test that moves the clock must read First beforehand if
    /// the account is to date from the starting time.
    /// </summary>
    private Guest? first;

    public TestBackend(FaultRules? faults = null)
    {
        Content = Directory.CreateDirectory(Path.Combine(Folder, "content")).FullName;
        File.WriteAllText(Path.Combine(Content, "services.json"), $$"""{"app_id":{{AppId}}}""");
        // These two are copied so that a test can edit them. The experiments file is not, so it is
        // missing until a test writes it.
        foreach (var file in (string[])["catalogue.json", "config.json"])
            File.Copy(Path.Combine(ProjectRules, file), Path.Combine(Content, file));
        // Folder, Clock and Log have initialisers, which run before the constructor's body, so
        // they are ready here.
        backend = new Backend(new BackendSettings(Folder, Content)
        {
            Clock = Clock, Faults = faults ?? FaultRules.None, Log = Log.Add, RulesFolder = Content,
        });
        backend.Start();
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("backend").FullName;

    public string Content { get; }

    public string ExperimentsFile => Path.Combine(Content, "experiments.json");

    public HandClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    public AccountDesk Accounts => backend.Accounts;

    public WalletDesk Wallets => backend.Wallets;

    /// <summary>Plays unless a test says otherwise.</summary>
    public Guest First => first ??= CreateGuest().Result;

    /// <summary>With a session on the game server too.</summary>
    public async Task<Guest> CreateGuest()
    {
        // The empty token is needed: with null, Post would ask for First, which calls this method
        // again without end.
        var reply = await Post(
            $"wux/v2/app/{AppId}/account/create", """{"locale":"en_US","custom_attributes":{}}""", token: "");
        var data = reply.Answer["data"]!;
        var install = data["install_credentials"]!;
        var guest = new Guest(
            int.Parse((string)data["game_account"]!["player_id"]!), (string)install["id"]!, (string)install["secret"]!,
            (string)data["wux_token"]!["token"]!);
        // The guest is passed along for the same reason, as First is not set until this method
        // returns.
        await Ask("POST", "pelq/sessions/create", "{}", guest);
        return guest;
    }

    /// <summary>
    /// No token means none here, while Post falls back on that of First.
    /// </summary>
    public Task<Reply> Get(string path, string? token = null) => Send(new(HttpMethod.Get, Address(path)), token ?? "");

    public Task<Reply> Post(string path, string body, string? token = null) =>
        Post(path, Encoding.UTF8.GetBytes(body), token);

    public Task<Reply> Post(string path, byte[] body, string? token = null, string? encoding = null)
    {
        var content = new ByteArrayContent(body);
        if (encoding is not null)
            content.Headers.ContentEncoding.Add(encoding);
        return Send(new(HttpMethod.Post, Address(path)) { Content = content }, token ?? First.Token);
    }

    /// <param name="id">The same for the repeats of a request.</param>
    public Task<Reply> Ask(string method, string path, string? body = null, Guest? guest = null, string? id = null)
    {
        var request = new HttpRequestMessage(new(method), Address(path));
        if (body is not null)
            request.Content = new StringContent(body);
        // Without an id the header is left out, so the server can't tell a repeat from a new
        // request.
        if (id is not null)
            request.Headers.Add("Request-Id", id);
        return Send(request, (guest ?? First).Token);
    }

    /// <param name="token">Empty for none.</param>
    public async Task<Reply> Send(HttpRequestMessage request, string token = "")
    {
        if (token != "")
            request.Headers.Add("Authorization", $"token {token}");
        // A test that sets its own app-id, even an empty one, keeps it.
        if (!request.Headers.Contains("app-id"))
            request.Headers.Add("app-id", $"{AppId}");
        using var response = await client.SendAsync(request, TestContext.Current.CancellationToken);
        // Each answer must be JSON, refusals included: an empty or other body makes the parsing
        // below throw.
        var answer = await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        // A missing header leaves null, and one that comes twice makes Single throw.
        response.Headers.TryGetValues("ERROR-CATEGORY", out var category);
        response.Headers.TryGetValues("ERROR-CODE", out var code);
        response.Headers.TryGetValues("X-Total-Count", out var total);
        return new((int)response.StatusCode, JsonNode.Parse(answer)!, category?.Single())
        {
            Code = code?.Single(), Total = total?.Single(),
        };
    }

    /// <summary>As it stands: dots and escapes are the server's business here.</summary>
    public Uri Address(string path) =>
        new(backend.Address + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });

    /// <summary>
    /// The folder goes last, since the server has files open in it until it is disposed.
    /// </summary>
    public void Dispose()
    {
        client.Dispose();
        backend.Dispose();
        Directory.Delete(Folder, true);
    }

    /// <param name="Install">The id of the device.</param>
    public sealed record Guest(int Player, string Install, string Secret, string Token);

    /// <param name="Category">What the headers say of a refusal.</param>
    public sealed record Reply(int Status, JsonNode Answer, string? Category)
    {
        /// <summary>The number that some refusals have in the headers.</summary>
        public string? Code { get; init; }

        /// <summary>How many entries all pages have together.</summary>
        public string? Total { get; init; }
    }

    /// <summary>
    /// Time stands still until a test sets Now, so expected dates can be written out: the start is
    /// 1767614400 in Unix seconds.
    /// </summary>
    public sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}

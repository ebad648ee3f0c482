using System.Net.Http;
using System.Net.Http.Headers;
using System.Text;
using System.Text.Json.Nodes;
using System.Threading;
using LocalBackend.Requests;

namespace LocalBackend.Tests;

/// <summary>A back end in a folder of its own, with the way to ask it.</summary>
public sealed class TestBackend : IDisposable
{
    private readonly HttpClient client = new(new SocketsHttpHandler { UseProxy = false });
    private readonly Backend backend;

    public TestBackend(FaultRules? faults = null)
    {
        backend = new Backend(new BackendSettings(Folder, Folder)
        {
            Clock = Clock, Faults = faults ?? FaultRules.None, Log = Log.Add,
        });
        backend.Start();
        Token = backend.OpenSession().Result.Token;
    }

    public string Folder { get; } = Directory.CreateTempSubdirectory("backend").FullName;

    public HandClock Clock { get; } = new();

    public List<string> Log { get; } = [];

    /// <summary>Of the first player.</summary>
    public string Token { get; }

    public async Task<string> OpenSession(int player) => (await backend.OpenSession(player)).Token;

    public Task<(int Status, JsonNode Answer)> Get(string path) => Send(new(HttpMethod.Get, Address(path)), null);

    public Task<(int Status, JsonNode Answer)> Post(string path, string body, string? token = null) =>
        Post(path, Encoding.UTF8.GetBytes(body), token);

    public Task<(int Status, JsonNode Answer)> Post(
        string path, byte[] body, string? token = null, string? encoding = null)
    {
        var content = new ByteArrayContent(body);
        if (encoding is not null)
            content.Headers.ContentEncoding.Add(encoding);
        return Send(new(HttpMethod.Post, Address(path)) { Content = content }, token ?? Token);
    }

    public void Dispose()
    {
        client.Dispose();
        backend.Dispose();
        Directory.Delete(Folder, true);
    }

    /// <summary>As it stands: dots and escapes are the server's business here.</summary>
    private Uri Address(string path) =>
        new(backend.Address + path, new UriCreationOptions { DangerousDisablePathAndQueryCanonicalization = true });

    private async Task<(int Status, JsonNode Answer)> Send(HttpRequestMessage request, string? token)
    {
        if (token is not null)
            request.Headers.Authorization = new AuthenticationHeaderValue("token", token);
        using var response = await client.SendAsync(request, TestContext.Current.CancellationToken);
        var answer = await response.Content.ReadAsStringAsync(TestContext.Current.CancellationToken);
        return ((int)response.StatusCode, JsonNode.Parse(answer)!);
    }

    public sealed class HandClock : TimeProvider
    {
        public DateTimeOffset Now { get; set; } = new(2026, 1, 5, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => Now;
    }
}

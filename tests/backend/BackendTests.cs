using System.IO.Compression;
using System.Net.Http;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Tests;

public class BackendTests
{
    private const string Fetch = "pelq/user_puzzles/fetch";
    private const string FirstPage = """{"page":1}""";

    [Fact]
    public async Task Only_a_living_session_opens_what_is_a_players_own()
    {
        using var backend = new TestBackend();

        Assert.Equal(200, (await backend.Get("")).Status);
        Assert.Equal(200, (await backend.Post(Fetch, FirstPage)).Status);
        Assert.Equal(401, (await backend.Post(Fetch, FirstPage, "made-up")).Status);
        backend.Clock.Now += TimeSpan.FromDays(30);
        Assert.Equal((401, "no_session"), await Error(backend.Post(Fetch, FirstPage)));
    }

    [Fact]
    public async Task No_token_is_written_anywhere()
    {
        using var backend = new TestBackend();
        await backend.Post(Fetch + "?token=" + backend.Token, FirstPage);

        foreach (var file in Directory.GetFiles(backend.Folder, "*", SearchOption.AllDirectories))
        {
            using var content = new StreamReader(File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            Assert.DoesNotContain(backend.Token, await content.ReadToEndAsync(TestContext.Current.CancellationToken));
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public async Task A_puzzle_is_found_by_its_date_and_nothing_else_is()
    {
        using var backend = new TestBackend();
        var daily = Directory.CreateDirectory(Path.Combine(backend.Folder, "puzzles", "KD_DAILY")).FullName;
        File.WriteAllText(Path.Combine(daily, "1026-01-05.json"), """{"puzzle":1}""");

        Assert.Equal(200, (await backend.Get("puzzles/KD_DAILY/1026-01-05.json")).Status);
        foreach (var name in (string[])
            ["1026-01-06.json", "1026-1-5.json", "..%2f..%2fbackend%2fbackend.db", "../../backend/backend.db"])
            Assert.Equal(404, (await backend.Get("puzzles/KD_DAILY/" + name)).Status);
    }

    [Fact]
    public async Task A_body_may_be_packed_but_not_huge()
    {
        using var backend = new TestBackend();

        Assert.Equal(200, (await backend.Post(Fetch, Pack(FirstPage.PadRight(200_000)), encoding: "gzip")).Status);
        Assert.Equal(413, (await backend.Post(Fetch, Pack(FirstPage.PadRight(300_000)), encoding: "gzip")).Status);
        Assert.Equal(413, (await backend.Post(Fetch, FirstPage.PadRight(300_000))).Status);
        Assert.Equal(400, (await backend.Post(Fetch, Encoding.UTF8.GetBytes(FirstPage), encoding: "gzip")).Status);
    }

    [Fact]
    public async Task Faults_come_as_ordered()
    {
        using var backend = new TestBackend(FaultRules.Parse("*/complete=dropx1,fetch=503x1,fetch=cutx1"));
        const string complete =
            """{"puzzle_id":"20260105","data":{"puzzle_data":{},"time":60,"stars":3},"complete":true}""";

        await Assert.ThrowsAsync<HttpRequestException>(() => backend.Post("pelq/user_puzzles/complete", complete));
        Assert.Equal((503, "fault"), await Error(backend.Post(Fetch, FirstPage)));
        await Assert.ThrowsAsync<HttpRequestException>(() => backend.Post(Fetch, FirstPage));

        var (_, answer) = await backend.Post(Fetch, FirstPage);
        Assert.True((bool)answer["puzzles"]![0]!["complete"]!); // The dropped request did its work.
    }

    private static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }

    private static async Task<(int Status, string Error)> Error(Task<(int Status, JsonNode Answer)> request)
    {
        var (status, answer) = await request;
        return (status, (string)answer["error"]!);
    }
}

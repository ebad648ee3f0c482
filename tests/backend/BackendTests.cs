/*
 * Tests what holds for the back end as a whole: who is let in, how sessions end, what reaches the
 * disk, which files and bodies are accepted and how ordered faults play out. Each test starts its
 * own TestBackend, sends real HTTP requests through it and compares the status with the category
 * from the headers. Where a state can't be reached by a request, the test moves the clock or calls
 * the accounts directly.
 */
using System.IO.Compression;
using System.Net.Http;
using System.Text;
using LocalBackend.Requests;

namespace LocalBackend.Tests;

public class BackendTests
{
    private const string Fetch = "pelq/user_puzzles/fetch";
    private const string FirstPage = """{"page":1}""";

    private static readonly string Accounts = $"wux/v2/app/{TestBackend.AppId}/accounts";

    /// <summary>
    /// The first row is the good request; each other row spoils one header of it and leaves the
    /// rest, so the refusal can have no other cause.
    /// </summary>
    [Theory]
    [InlineData(200, null)]
    [InlineData(401, "pbr.auth.malformedauth", "Authorization", null)]
    [InlineData(401, "pbr.auth.malformedauth", "Authorization", "Bearer 1")]
    [InlineData(403, "pbr.auth.invalidated", "Authorization", "token made-up")]
    [InlineData(403, "pbr.auth.appnotfound", "app-id", null)]
    [InlineData(403, "pbr.auth.appnotfound", "app-id", "8")]
    [InlineData(403, "pbr.auth.appnotfound", "Host", "velloran.example:80")]
    [InlineData(403, "pbr.auth.appnotfound", "Origin", "http://127.0.0.1")]
    [InlineData(403, "pbr.auth.externalappauthdisabled", "auth-type", "app")]
    public async Task Only_the_game_gets_what_is_a_players_own(
        int status, string? category, string? header = null, string? value = null)
    {
        using var backend = new TestBackend();
        using var request = new HttpRequestMessage(HttpMethod.Post, backend.Address(Accounts));
        request.Content = new StringContent("""{"logins":[]}""");
        request.Headers.Add("Authorization", $"token {backend.First.Token}");
        if (header is not null)
        {
            request.Headers.Remove(header);
            // A null value is sent as an empty header rather than left out, because Send would put
            // a missing app-id back.
            request.Headers.TryAddWithoutValidation(header, value ?? "");
        }

        var reply = await backend.Send(request);

        Assert.Equal((status, category), (reply.Status, reply.Category));
        // The body must name the same category as the header, and data comes with a 200 alone.
        Assert.Equal(category, (string?)reply.Answer["error_data"]?["category"]);
        Assert.Equal(status == 200, reply.Answer["data"] is not null);
    }

    [Fact]
    public async Task The_end_of_a_session_is_said_with_its_reason()
    {
        using var backend = new TestBackend();
        var (token, player) = (backend.First.Token, backend.First.Player);
        // At exactly 30 days the token is expired. One day less and it works again, so the end is
        // worked out from the clock at each request and not stored by the refusal.
        backend.Clock.Now += TimeSpan.FromDays(30);
        Assert.Equal((403, "pbr.auth.expired"), await Ask());
        backend.Clock.Now -= TimeSpan.FromDays(1);
        Assert.Equal((200, null), await Ask());
        Assert.Equal(1, backend.Accounts.EndSessions(player));
        Assert.Equal((403, "pbr.auth.invalidated"), await Ask());
        // The game's own address answers the same dead token with 401 and no category.
        Assert.Equal((401, null), await Ask(Fetch));
        Assert.True(backend.Accounts.Forget(player));
        Assert.Equal((403, "pbr.auth.exception"), await Ask());

        async Task<(int, string?)> Ask(string? path = null)
        {
            // One body serves both addresses: the accounts take the logins and the fetch takes the
            // page.
            var reply = await backend.Post(path ?? Accounts, """{"logins":[],"page":1}""", token);
            return (reply.Status, reply.Category);
        }
    }

    [Fact]
    public async Task Secrets_stay_in_files_that_only_their_owner_can_read()
    {
        using var backend = new TestBackend();
        // The token goes into the address on purpose, since a log that wrote down addresses would
        // then give it away.
        await backend.Post(Fetch + "?token=" + backend.First.Token, FirstPage);

        foreach (var file in Directory.GetFiles(Path.Combine(backend.Folder, "backend")))
        {
            // The back end still runs and may hold these files open, so the reader has to share
            // them for writing too.
            using var reader = new StreamReader(File.Open(file, FileMode.Open, FileAccess.Read, FileShare.ReadWrite));
            var content = await reader.ReadToEndAsync(TestContext.Current.CancellationToken);
            Assert.DoesNotContain(backend.First.Token, content);
            // The device's secret is checked in the logs alone, whereas the token may stand in no
            // file here.
            if (file.EndsWith(".log"))
                Assert.DoesNotContain(backend.First.Secret, content);
            if (!OperatingSystem.IsWindows())
                Assert.Equal(UnixFileMode.UserRead | UnixFileMode.UserWrite, File.GetUnixFileMode(file));
        }
    }

    [Fact]
    public async Task A_puzzle_is_found_by_its_date_and_nothing_else_is()
    {
        using var backend = new TestBackend();
        var daily = Directory.CreateDirectory(Path.Combine(backend.Content, "puzzles", "KD_DAILY")).FullName;
        File.WriteAllText(Path.Combine(daily, "1026-01-05.json"), """{"puzzle":1}""");

        Assert.Equal(200, (await backend.Get("puzzles/KD_DAILY/1026-01-05.json")).Status);
        // The first name is well formed but has no file, the second is the stored date without its
        // zeros, and the last two try to climb out of the folder.
        foreach (var name in (string[])
            ["1026-01-06.json", "1026-1-5.json", "..%2f..%2fbackend%2fbackend.db", "../../backend/backend.db"])
            Assert.Equal(404, (await backend.Get("puzzles/KD_DAILY/" + name)).Status);
    }

    [Fact]
    public async Task A_body_may_be_packed_but_not_huge()
    {
        using var backend = new TestBackend();

        // The padding is spaces, which JSON allows and gzip shrinks to very little. 200,000
        // characters pass and 300,000 fail even when packed, so it is the unpacked size that
        // counts.
        Assert.Equal(200, (await backend.Post(Fetch, Pack(FirstPage.PadRight(200_000)), encoding: "gzip")).Status);
        Assert.Equal(413, (await backend.Post(Fetch, Pack(FirstPage.PadRight(300_000)), encoding: "gzip")).Status);
        Assert.Equal(413, (await backend.Post(Fetch, FirstPage.PadRight(300_000))).Status);
        // Plain text that claims to be gzip is the sender's mistake, hence 400.
        Assert.Equal(400, (await backend.Post(Fetch, Encoding.UTF8.GetBytes(FirstPage), encoding: "gzip")).Status);
    }

    [Fact]
    public async Task Faults_come_as_ordered()
    {
        // Each rule works once (x1) and then is spent, so the order of the requests below matters:
        // the first fetch meets the 503, the second the cut, the third none.
        using var backend = new TestBackend(FaultRules.Parse(
            "*/complete=dropx1,fetch=503x1,fetch=cutx1,accounts=403x1:pbr.auth.expired"));
        const string complete =
            """{"puzzle_id":"20260105","data":{"puzzle_data":{},"time":60,"stars":3},"complete":true}""";

        await Assert.ThrowsAsync<HttpRequestException>(() => backend.Post("pelq/user_puzzles/complete", complete));
        var refused = await backend.Post(Fetch, FirstPage);
        Assert.Equal((503, "fault"), (refused.Status, (string?)refused.Answer["error"]));
        await Assert.ThrowsAsync<HttpRequestException>(() => backend.Post(Fetch, FirstPage));
        Assert.Equal("pbr.auth.expired", (await backend.Post(Accounts, FirstPage)).Category);

        var reply = await backend.Post(Fetch, FirstPage);
        Assert.True((bool)reply.Answer["puzzles"]![0]!["complete"]!); // The dropped request did its work.
    }

    private static byte[] Pack(string text)
    {
        using var packed = new MemoryStream();
        // The inner block closes the gzip stream before the bytes are taken, because its last part
        // is written on closing. ToArray still works on the closed memory stream.
        using (var gzip = new GZipStream(packed, CompressionMode.Compress))
            gzip.Write(Encoding.UTF8.GetBytes(text));
        return packed.ToArray();
    }
}

/*
 * Sends storage requests to a TestBackend and compares a short text made from each answer. One
 * puts the first player into the path and goes through Ask, which wraps the payload, insists on
 * status 200 and flattens the data; Save is a PUT of the note blob through One. The test class is
 * built anew for each test, so no test sees the blobs of another. Within a test the order of calls
 * matters, since versions, request ids and the clock carry over from one step to the next.
 */
using System.Text.Json.Nodes;

namespace LocalBackend.Tests.Storage;

public sealed class StorageServiceTests : IDisposable
{
    /// <summary>
    /// The texts have the form that Ask builds: the status, a space, then the error object as JSON.
    /// </summary>
    private const string NoData = """0.0 {"reason":"No data."}""";
    private const string Present = """0.0 {"reason":"Post save.Cannot create.Data present."}""";
    private const string NotAllowed = """0.0 {"reason":"Not allowed."}""";

    private static readonly string Root = $"storage/v1/app/{TestBackend.AppId}/";

    private readonly TestBackend backend = new();

    public void Dispose() => backend.Dispose();

    [Fact]
    public async Task A_save_replaces_only_the_version_that_it_names()
    {
        // A missing blob is not created without create-on-null, so the next save still gets
        // version 1. That save names version 7, which does not matter while there is no blob to
        // compare it with.
        Assert.Equal(NoData, await Save("one", create: false));
        Assert.Equal("""1.0 {"cas":1}""", await Save("one", "7"));
        // The blob is at version 1, so naming 0 is refused and leaves the version alone; naming 1
        // then leads to 2. An empty version replaces whatever is there.
        Assert.Equal(Present, await Save("two", "0"));
        Assert.Equal("""1.0 {"cas":2}""", await Save("two", "1"));
        Assert.Equal("""1.0 {"cas":3}""", await Save("three", ""));

        Assert.Equal("""1.0 {"cas":3,"blob":"three"}""", await One("GET", "blob/note"));
        // Version 2 differs from the current 3, so the blob is sent. Asking with 3 gives the bare
        // status 1.1 without data.
        Assert.Equal("""1.0 {"cas":3,"blob":"three"}""", await One("GET", "blob/note", query: "?if-cas-differ=2"));
        Assert.Equal("1.1", await One("GET", "blob/note", query: "?if-cas-differ=3"));
        Assert.Equal("""1.0 {"cas":3}""", await One("GET", "blob/note", query: "?cas-only=1"));
    }

    [Fact]
    public async Task No_version_comes_again_after_a_blob_has_gone()
    {
        await Save("one");
        // A wrong version deletes nothing, which is why the delete with version 1 still succeeds
        // afterwards.
        Assert.Equal("""0.0 {"deleteWithCas":"Incorrect CAS"}""", await One("DELETE", "blob/note", query: "?cas=2"));
        Assert.Equal("1.0", await One("DELETE", "blob/note", query: "?cas=1"));
        Assert.Equal([NoData, NoData], [await One("DELETE", "blob/note"), await One("GET", "blob/note")]);

        const string minute = """{"ttl":60,"value":"two"}""";
        // The count goes on from the deleted blob's version 1 to 2, so a client that remembers
        // version 1 cannot mistake the new blob for the old one.
        Assert.Equal("""1.0 {"cas":2}""", await One("POST", "blob/note", minute));
        Assert.Equal("""0.0 {"reason":"Already there."}""", await One("POST", "blob/note", minute));
        // The time to live is 60 seconds, and the blob is already gone when exactly 60 have
        // passed. Expiry does not reset the version either, so the next POST gets 3.
        backend.Clock.Now += TimeSpan.FromMinutes(1);
        Assert.Equal([NoData, NoData], [await One("GET", "blob/note"), await Save("three", create: false)]);
        Assert.Equal("""1.0 {"cas":3}""", await One("POST", "blob/note", minute));
    }

    [Fact]
    public async Task A_request_that_comes_again_gets_its_first_answer()
    {
        const string growth = """{"value":"ab"}""";
        // The second round repeats the request id, so the size stays 2. Had the value been
        // appended again, the answer would show version 2 and size 4, which comes only with id 2.
        for (var time = 0; time < 2; time++)
            Assert.Equal("""1.0 {"cas":1} 2""", await One("PUT", "appendBlob/log", growth, id: "1"));
        Assert.Equal("""1.0 {"cas":2} 4""", await One("PUT", "appendBlob/log", growth, id: "2"));

        var ids = $$"""{"ids":["{{backend.First.Player}}"]}""";
        // The first round deletes the blob as it reads it. The repeat still gets the blob because
        // the first answer is given again, while a new GET finds no data.
        for (var time = 0; time < 2; time++)
            Assert.Equal(
                ["""1.0 {"cas":2,"blob":"abab"}"""],
                await Ask("POST", "appendBlob/log/users/get?delete-on-get=true", ids, id: "3"));
        Assert.Equal(NoData, await One("GET", "appendBlob/log"));
    }

    [Fact]
    public async Task Counters_count()
    {
        // A PUT does not create a counter, and a POST refuses a negative start, so the counter
        // begins with the POST of 3. A PUT may subtract: 3 - 2 = 1.
        Assert.Equal(NoData, await One("PUT", "incBlob/wins", """{"value":3}"""));
        Assert.Equal("""0.0 {"reason":"Negative value is not allowed."}""",
            await One("POST", "incBlob/wins", """{"value":-1}"""));
        await One("POST", "incBlob/wins", """{"value":3}""");
        const string less = """{"value":-2,"return-blob":"true"}""";
        Assert.Equal("""1.0 {"cas":2,"blob":1}""", await One("PUT", "incBlob/wins", less));
        var ids = $$"""{"ids":["{{backend.First.Player}}"]}""";
        Assert.Equal(
            ["""1.0 {"cas":2,"blob":1}"""],
            await Ask("POST", "incBlob/wins/users/get?delete-on-get=false&cas-only=false", ids));
    }

    [Fact]
    public async Task Others_see_a_profile_and_nothing_else()
    {
        var owner = backend.First;
        await Save("hers");
        await One("PUT", "blob/profile", """{"create-on-null":"true","value":"Ada"}""");

        var other = await backend.CreateGuest();
        Assert.Equal("""1.0 {"cas":1,"blob":"Ada"}""", await One("GET", "blob/profile", guest: other));
        Assert.Equal(NoData, await One("GET", "blob/note", guest: other));
        // The name new belongs to no blob, so this also covers creating one under another player's
        // name.
        foreach (var name in (string[])["profile", "note", "new"])
            foreach (var method in (string[])["POST", "PUT", "DELETE"])
                Assert.Equal(NotAllowed, await One(
                    method, "blob/" + name, """{"create-on-null":"true","value":"his"}""", guest: other));

        var id = owner.Player;
        // Ids and names are paired by position: the owner's profile, the owner's note, and the
        // profile of a player 1. The note exists but is reported as missing, just like the profile
        // that does not exist.
        var blobs = $$"""{"ids":["{{id}}","{{id}}","1"],"blob-names":["profile","note","profile"]}""";
        Assert.Equal(
            ["""1.0 {"cas":1,"blob":"Ada"}""", NoData, NoData], await Ask("POST", "blobs/users/get", blobs, other));
        Assert.Equal("""1.0 {"cas":1,"blob":"hers"}""", await One("GET", "blob/note"));
    }

    /// <summary>
    /// The names hold an encoded slash, a space and a letter outside ASCII. The payloads hold a
    /// number where text is expected, a negative time to live, and 2147483648, one more than an int
    /// can hold.
    /// </summary>
    [Theory]
    [InlineData("blob/a%2Fb")]
    [InlineData("blob/a%20b")]
    [InlineData("blob/%C3%A9")]
    [InlineData("blob/note", """{"value":1}""")]
    [InlineData("blob/note", """{"value":"","ttl":-1}""")]
    [InlineData("incBlob/note", """{"value":2147483648}""")]
    public async Task What_makes_no_sense_is_refused(string blob, string payload = """{"value":""}""")
    {
        var path = $"{Root}{blob}/user/{backend.First.Player}";
        // The backend is asked directly because the helper Ask would fail on any status but 200.
        var reply = await backend.Ask("POST", path, $$"""{"payload":{{payload}}}""");
        Assert.Equal(400, reply.Status);
    }

    private Task<string> Save(string value, string version = "", bool create = true)
    {
        var mayCreate = create ? "true" : "false";
        return One(
            "PUT", "blob/note", $$"""{"create-on-null":"{{mayCreate}}","value":"{{value}}","cas":"{{version}}"}""");
    }

    /// <summary>
    /// The path names the first player even when another guest asks; that is how a test reaches for
    /// somebody else's blob.
    /// </summary>
    private async Task<string> One(
        string method, string blob, string? payload = null, string query = "", TestBackend.Guest? guest = null,
        string? id = null) => Assert.Single(await Ask(
            method, $"{blob}/user/{backend.First.Player}{query}", payload, guest, id));

    /// <summary>What became of each blob: the status, the data or the error, the size.</summary>
    private async Task<IEnumerable<string>> Ask(
        string method, string path, string? payload, TestBackend.Guest? guest = null, string? id = null)
    {
        var body = payload is null ? null : $$"""{"payload":{{payload}}}""";
        var reply = await backend.Ask(method, Root + path, body, guest, id);
        // Refusals such as "Not allowed." also arrive with 200 and are told apart by the status
        // inside the data.
        Assert.Equal(200, reply.Status);
        // The data nests two levels of names above each result. Both are dropped, and the members
        // of a result are joined in the order they were sent, for example to 1.0 {"cas":1} 2.
        return reply.Answer["data"]!.AsObject()
            .SelectMany(name => name.Value!.AsObject())
            .Select(entry => string.Join(' ', entry.Value!.AsObject().Select(each => ToText(each.Value!))));
    }

    /// <summary>
    /// A plain value is written without quotes, so the status reads 1.0; objects stay JSON.
    /// </summary>
    private static string ToText(JsonNode value) => value is JsonValue ? $"{value}" : value.ToJsonString();
}

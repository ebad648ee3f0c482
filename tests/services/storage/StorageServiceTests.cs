/*
 * Checks the blob storage client: what an operation sends, what it refuses without sending, and
 * how answers come back as a blob or an error. The constructor signs in session 7 before it builds
 * the service, and tests that change the session do so on the same ServiceClient. Answers are set
 * before the call, mostly through the Answer helper, which wraps one entry in the nesting of blob
 * name and player. Reads of several blobs give each blob its own result, so a test has to look at
 * the whole and at the parts.
 */
using Norvo.Core.Tests;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Storage;

namespace Norvo.Mvt.Services.Tests.Storage;

public class StorageServiceTests : ServicesTest
{
    /// <summary>
    /// Belongs to player 7, the one whom the constructor signs in.
    /// </summary>
    private static readonly BlobId Profile = new(new(7), "profile");
    /// <summary>
    /// Players who share one blob name, which then goes into the path.
    /// </summary>
    private static readonly Pid[] Friends = [new(3), new(4)];
    /// <summary>
    /// Each player has a different name here, so ids and names travel in the body as two lists of
    /// the same order: 3 with "a", 4 with "b".
    /// </summary>
    private static readonly BlobId[] Several = [new(new(3), "a"), new(new(4), "b")];

    private readonly StorageService service;

    public StorageServiceTests()
    {
        ServiceClient.SetSession(SessionOf(7));
        service = new(ServiceClient, ServiceClient.Settings!);
    }

    /// <summary>What each operation asks for, below the path of the app.</summary>
    public static TheoryData<Func<StorageService, Task>, string, string> Requests => new()
    {
        {
            it => it.GetBlob(Profile, BlobType.Regular, new Cas(12)), "GET blob/profile/user/7?if-cas-differ=12", ""
        },
        { it => it.GetBlobCas(Profile, BlobType.Append), "GET appendBlob/profile/user/7?cas-only=1", "" },
        {
            it => it.SaveBlob(Profile, "a", null, isPrivate: false, null, createOnNull: true),
            "PUT blob/profile/user/7", """{"create-on-null":"true","ttl":0,"value":"a","cas":""}"""
        },
        {
            it => it.SaveBlob(Profile, "a", new Cas(5), isPrivate: true, 60, createOnNull: false),
            "PUT privateBlob/profile/user/7", """{"create-on-null":"false","ttl":60,"value":"a","cas":"5"}"""
        },
        { it => it.DeleteBlob(Profile, BlobType.Regular, new Cas(9)), "DELETE blob/profile/user/7?cas=9", "" },
        {
            it => it.CreateIncrementBlob2(Profile, BlobType.PrivateIncrement, 0, null),
            "POST privateIncBlob/profile/user/7", """{"ttl":0,"value":0}"""
        },
        {
            it => it.GetBlobs(Several, isAppend: false, deleteOnGet: true),
            "POST blobs/users/get?non-combination=1&delete-on-get=true",
            """{"ids":["3","4"],"blob-names":["a","b"]}"""
        },
        {
            it => it.GetBlobs(Friends, "inbox", isAppend: true, deleteOnGet: true),
            "POST appendBlob/inbox/users/get?delete-on-get=true", """{"ids":["3","4"]}"""
        },
        {
            it => it.AppendToBlobs("inbox", Friends, "a", deleteOnGet: false),
            "POST appendBlob/inbox/users/put?delete-on-get=false", """{"values":["a"],"ids":["3","4"]}"""
        },
        {
            it => it.IncrementBlobs(Friends, "n", null),
            "POST incBlob/n/users/put?delete-on-get=false&cas-only=false",
            """{"ids":["3","4"],"values":[1],"return-blob":"true"}"""
        },
    };

    /// <summary>What nobody may ask for.</summary>
    public static TheoryData<Func<StorageService, Task<Result<StorageError>>>, StorageError> Refusals => new()
    {
        { async it => await it.GetBlob(new(new(7), ".."), BlobType.Regular, null), StorageError.InternalError },
        { async it => await it.GetBlobsCas(Friends, "", isAppend: false), StorageError.InternalError },
        { async it => await it.IncrementBlobs(Friends, "n", [1, 2, 3]), StorageError.InternalError },
        {
            it => it.CreateIncrementBlob2(Profile, BlobType.Increment, -1, null), StorageError.NegativeInitialValue
        },
    };

    /// <summary>
    /// A value that is null is mostly written out and not dropped: a missing ttl is sent as 0 and a
    /// missing cas as "". IncrementBlobs without amounts sends a single 1 for all players.
    /// </summary>
    [Theory]
    [MemberData(nameof(Requests), DisableDiscoveryEnumeration = true)]
    public void ARequestNamesTheBlobAndWhatToDo(Func<StorageService, Task> ask, string line, string payload)
    {
        Loop.RunUntil(ask(service));

        var request = Assert.Single(Services.Requests);
        Assert.Equal(line.Replace(" ", " /storage/v1/app/7/"), $"{request.Method} {request.Path}");
        // An empty payload in a case means no body at all. Any other is wrapped, so
        // {"ids":["3","4"]} is expected as {"payload":{"ids":["3","4"]}}.
        Assert.Equal(payload == "" ? "" : $$"""{"payload":{{payload}}}""", request.Body);
    }

    /// <summary>
    /// A name of ".." or "", and three amounts for two players, end in InternalError. A start value
    /// of -1 has an error of its own, NegativeInitialValue.
    /// </summary>
    [Theory]
    [MemberData(nameof(Refusals), DisableDiscoveryEnumeration = true)]
    public void SomeThingsAreRefusedBeforeSending(
        Func<StorageService, Task<Result<StorageError>>> ask, StorageError expected)
    {
        using var log = new CapturedLog();

        Assert.Equal(expected, Await(ask(service)).ErrorInfo!.Error);
        Assert.Empty(Services.Requests);
    }

    /// <summary>
    /// The session is taken away after the service was built, so this also shows that it is looked
    /// up at the time of the call.
    /// </summary>
    [Fact]
    public void NobodyAsksWithoutASession()
    {
        using var log = new CapturedLog();
        ServiceClient.SetSession(null);

        Assert.Contains(
            "No session set for service calls.",
            Await(service.GetBlob(Profile, BlobType.Regular, null)).ErrorInfo!.Message);
        Assert.Empty(Services.Requests);
    }

    /// <summary>
    /// Unescaped, the slash would split the name into two path parts and the question mark would
    /// begin the query.
    /// </summary>
    [Fact]
    public void AnUnusualNameStaysOneName()
    {
        using var log = new CapturedLog();

        Await(service.GetBlob(new(new(7), "a/b c?"), BlobType.Regular, null));

        Assert.Equal("/storage/v1/app/7/blob/a%2Fb%20c%3F/user/7", Services.Requests[0].Path);
    }

    /// <summary>
    /// The reason decides the error, but a detail of "Incorrect CAS" outranks it: "No data." then
    /// means CasMismatch and not DoesNotExist. "Already there." has a meaning only for CreateBlob;
    /// SaveBlob reports it as Unknown.
    /// </summary>
    [Theory]
    [InlineData("No data.", "", StorageError.DoesNotExist, StorageError.DoesNotExist)]
    [InlineData("Post save.Cannot create.Data present.", "", StorageError.CasMismatch, StorageError.CasMismatch)]
    [InlineData("No data.", "Incorrect CAS", StorageError.CasMismatch, StorageError.CasMismatch)]
    [InlineData("Already there.", "", StorageError.AlreadyExists, StorageError.Unknown)]
    public void ARefusalSaysWhy(string reason, string detail, StorageError created, StorageError saved)
    {
        Answer(400, ("profile", 7, $$"""
            {"status_code":"0.0","error_data":{"reason":"{{reason}}","deleteWithCas":"{{detail}}"} }
            """));

        var creation = Await(service.CreateBlob(Profile, BlobType.Regular, "a", null)).ErrorInfo!;
        // The message is the reason alone, even where the detail decided the error.
        Assert.Equal((created, reason), (creation.Error, creation.Message));
        // The function in Services.Answer replies to each request, so the save meets the same
        // refusal as the creation.
        Assert.Equal(saved, Await(service.SaveBlob(Profile, "a", null, false, null, true)).ErrorInfo!.Error);
    }

    /// <summary>
    /// The caller already knows version 12. Status 1.1 says that nothing changed, so the result has
    /// no text, repeats the 12 and is marked unchanged. A changed blob needs its cas: text without
    /// one is an InternalError, as is an entry without a status.
    /// </summary>
    [Theory]
    [InlineData("""{"status_code":"1.0","data":{"blob":"a","cas":13}}""", "a 13 True")]
    [InlineData("""{"status_code":"1.1"}""", " 12 False")]
    [InlineData("""{"status_code":"1.0","data":{"blob":"a"}}""", "InternalError")]
    [InlineData("""{}""", "InternalError")]
    public void AReadBringsTextAndVersionUnlessTheyAreKnown(string entry, string expected)
    {
        Answer(200, ("profile", 7, entry));

        var result = Await(service.GetBlob(Profile, BlobType.Regular, new Cas(12)));

        Assert.Equal(
            expected, result.Blob is { } blob ? $"{blob.Blob} {blob.Cas} {blob.IsBlobChanged}"
                : $"{result.ErrorInfo!.Error}");
    }

    /// <summary>
    /// Only blob "a" of player 3 is in the answer. Blob "b" gets an InternalError of its own and
    /// the call as a whole still brings its blobs.
    /// </summary>
    [Fact]
    public void OneBlobThatCantBeReadCostsNoOther()
    {
        Answer(200, ("a", 3, """{"status_code":"1.0","data":{"blob":"text"}}"""));

        var blobs = Await(service.GetBlobs(Several, isAppend: false, deleteOnGet: true)).Blobs!;

        // In this read a missing cas is accepted and becomes the default, unlike in GetBlob.
        Assert.Equal(new("text", default, true), blobs[Several[0]].Blob);
        Assert.Equal(StorageError.InternalError, blobs[Several[1]].ErrorInfo!.Error);
    }

    /// <summary>
    /// An empty array is valid JSON but not the object that is expected, so it gets the same
    /// message as a page of HTML, even with status 200.
    /// </summary>
    [Theory]
    [InlineData("<html>", 500)]
    [InlineData("[]", 200)]
    public void AnAnswerOfSomebodyElseIsAFailure(string answer, int status)
    {
        Services.Answer = _ => new(answer, status);

        Assert.Equal(
            "Response data was not JSON.",
            Await(service.GetBlob(Profile, BlobType.Regular, null)).ErrorInfo!.Message);
        // With no readable answer there are no single results to give, so the whole call fails.
        Assert.False(Await(service.GetBlobs(Several, false, false)).IsSuccessful);
    }

    /// <summary>
    /// Empty text counts as 0 without a complaint. Text that is no number gives 0 as well, but logs
    /// one line.
    /// </summary>
    [Theory]
    [InlineData("", 0, 0)]
    [InlineData("-5", -5, 0)]
    [InlineData("abc", 0, 1)]
    public void AVersionIsANumber(string text, long expected, int complaints)
    {
        using var log = new CapturedLog();
        Assert.Equal((expected, complaints), (new Cas(text).ToLong(), log.Lines.Count));
    }

    /// <summary>
    /// Builds for example {"data":{"profile":{"7":entry}}}. The spaces between the last braces are
    /// needed, because two closing braces in a row are not allowed as text in a literal that starts
    /// with $$.
    /// </summary>
    private void Answer(int status, (string Name, int Player, string Entry) blob) => Services.Answer = _ => new(
        $$"""{"data":{"{{blob.Name}}":{"{{blob.Player}}":{{blob.Entry}} } } }""", status);
}

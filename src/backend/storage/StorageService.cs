/*
 * Registers the same set of routes for each blob kind and answers them blob by blob. A handler
 * turns path parts or the payload's lists into BlobIds, Answer decides for each id whether the
 * caller may have it, and Read, Create, Change or Delete then works on the row through Blob, in
 * the request's transaction. What is refused for one blob becomes a failed entry beside the
 * others, while a malformed id or list throws and ends the whole request. Deleting only empties
 * the value, so the row keeps its version.
 */
using System.Text.Json.Nodes;
using LocalBackend.Identity;
using LocalBackend.Requests;

namespace LocalBackend.Storage;

/// <summary>Keeps named texts and counters for players. Each write raises a blob's version, and who sends the version
/// that he knows can't overwrite what another device wrote meanwhile.</summary>
internal sealed class StorageService : IService
{
    private const string Success = "1.0";
    private const string NotModified = "1.1";
    private const string Failure = "0.0";
    private const string NoData = "No data.";

    /// <summary>What players may do with the blobs of others.</summary>
    private static readonly (string Name, string Kind, Use Use)[] OpenToAll = [("profile", "blob", Use.Read)];

    private enum Use { Read, Write }

    public string Name => "storage";

    /// <summary>
    /// Blob.Write inserts by position, so the columns must keep the order of its values. A null
    /// value is a deleted blob, a null expires_at one that stays.
    /// </summary>
    public string[] Steps { get; } =
    [
        """
        CREATE TABLE blob (
            player_id INTEGER NOT NULL,
            kind TEXT NOT NULL,
            name TEXT NOT NULL,
            value TEXT,
            version INTEGER NOT NULL,
            changed_at TEXT NOT NULL,
            expires_at TEXT,
            PRIMARY KEY (player_id, kind, name));
        """,
    ];

    public void Map(Routes routes)
    {
        foreach (var kind in BlobKind.All)
        {
            var blobs = $"storage/v1/app/{routes.AppId}/{kind.Word}";
            var one = blobs + "/{name}/user/{owner}";
            routes.ForPlayer("GET", one, ForOne(kind, Use.Read, Read));
            routes.ForPlayerOnce("POST", one, ForOne(kind, Use.Write, Create));
            routes.ForPlayerOnce("PUT", one, ForOne(kind, Use.Write, Change));
            routes.ForPlayerOnce("DELETE", one, ForOne(kind, Use.Write, Delete));
            // Goes through ForPlayerOnce although it reads: with delete-on-get a second run would
            // find the values gone.
            routes.ForPlayerOnce("POST", blobs + "/{name}/users/get", (request, player) =>
                ReadMany(request, player, IdsFrom(request, kind)));
            routes.ForPlayerOnce("POST", blobs + "s/users/get", (request, player) =>
                ReadMany(request, player, IdsFrom(request, kind, PayloadOf(request).GetTexts("blob-names"))));
            routes.ForPlayerOnce("POST", blobs + "/{name}/users/put", (request, player) =>
                ChangeMany(request, player, kind));
        }
    }

    private static Func<Request, Player, Answer> ForOne(
        BlobKind kind, Use use, Func<Request, BlobId, JsonObject> work) => (request, player) => Answer(
            player, use, [IdFrom(request.FindPart("owner")!, kind, request.FindPart("name")!)],
            (id, _) => work(request, id));

    /// <summary>
    /// Reading with delete-on-get counts as Use.Write, so what OpenToAll lets others read they
    /// still can't empty. Distinct keeps a repeated id from being read after its own deletion, when
    /// "No data." would replace the entry already found.
    /// </summary>
    private static Answer ReadMany(Request request, Player player, IEnumerable<BlobId> ids) =>
        request.FindQuery("delete-on-get") == "true"
            ? Answer(player, Use.Write, ids.Distinct(), (id, _) =>
            {
                var entry = Read(request, id);
                Blob.Delete(request, id);
                return entry;
            })
            : Answer(player, Use.Read, ids, (id, _) => Read(request, id));

    /// <summary>One value is for all players; of several each gets his own.</summary>
    private static Answer ChangeMany(Request request, Player player, BlobKind kind)
    {
        var ids = IdsFrom(request, kind);
        var values = kind.ValuesFrom(PayloadOf(request));
        // With 3 ids and 1 value, index % 1 is 0 for each id; with 3 values, index % 3 is the
        // index itself. Two empty lists pass, and no remainder is taken.
        return values.Length == 1 || values.Length == ids.Length
            ? Answer(player, Use.Write, ids, (id, index) => Change(request, id, values[index % values.Length]))
            : throw Fields.Bad("\"values\" must hold one for all of \"ids\", or one for each.");
    }

    /// <summary>Has an entry for each blob that was asked for: without one, the game would believe none of them.
    /// </summary>
    private static Answer Answer(
        Player player, Use use, IEnumerable<BlobId> ids, Func<BlobId, int, JsonObject> findEntry)
    {
        var data = new JsonObject();
        foreach (var (index, id) in ids.Index())
        {
            // Entries nest by name, then owner: "a" of players 7 and 8 gives {"a": {"7": ..., "8":
            // ...}}. A repeated id is worked on again, and its last entry stays.
            var entries = data[id.Name] ??= new JsonObject();
            // findEntry runs only for the caller's own blobs and those that OpenToAll lists for
            // this very use, so a refused id touches no row.
            entries[$"{id.Owner}"] = id.Owner == player.Id || OpenToAll.Contains((id.Name, id.Kind.Word, use))
                ? findEntry(id, index)
                : Refuse(use == Use.Read ? NoData : "Not allowed.");
        }
        return Requests.Answer.Data(data);
    }

    private static JsonObject Read(Request request, BlobId id)
    {
        var blob = Blob.Find(request, id);
        // The value is checked before the version, because a deleted or expired blob still has one
        // that could match if-cas-differ.
        if (blob.Value is null)
            return Refuse(NoData);
        return request.FindQuery("if-cas-differ") == $"{blob.Version}"
            ? new JsonObject { ["status_code"] = NotModified }
            : Succeed(id, blob, withValue: request.FindQuery("cas-only") != "1");
    }

    /// <summary>
    /// An expired or deleted blob counts as absent, so it can be created anew.
    /// </summary>
    private static JsonObject Create(Request request, BlobId id) => Blob.Find(request, id).Value is null
        ? CreateNew(request, id, id.Kind.ValueFrom(PayloadOf(request)))
        : Refuse("Already there.");

    private static JsonObject Change(Request request, BlobId id) =>
        Change(request, id, id.Kind.ValueFrom(PayloadOf(request)));

    private static JsonObject Change(Request request, BlobId id, string value)
    {
        var payload = PayloadOf(request);
        var blob = Blob.Find(request, id);
        // While there is no value, cas plays no part. Growing texts begin by themselves, other
        // kinds only with create-on-null.
        if (blob.Value is null)
            return id.Kind.Content == BlobContent.GrowingText || payload.GetOptionalText("create-on-null") == "true"
                ? CreateNew(request, id, value)
                : Refuse(NoData);
        // Join makes the full new value: a counter at 5 changed by -2 is written as 3.
        return Fits(payload.GetOptionalText("cas"), blob)
            ? Write(request, id, id.Kind.Join(blob.Value, value))
            : Refuse("Post save.Cannot create.Data present.");
    }

    private static JsonObject Delete(Request request, BlobId id)
    {
        var blob = Blob.Find(request, id);
        if (blob.Value is null)
            return Refuse(NoData);
        if (!Fits(request.FindQuery("cas"), blob))
            return Refuse("Incorrect CAS", "deleteWithCas");
        Blob.Delete(request, id);
        return new JsonObject { ["status_code"] = Success };
    }

    /// <summary>
    /// Only a counter's first value must not be negative; a later change may be, which is how a
    /// counter goes down.
    /// </summary>
    private static JsonObject CreateNew(Request request, BlobId id, string value) =>
        id.Kind.Content == BlobContent.Counter && value.StartsWith('-')
            ? Refuse("Negative value is not allowed.")
            : Write(request, id, value);

    private static JsonObject Write(Request request, BlobId id, string value)
    {
        var payload = PayloadOf(request);
        // Without ttl the 0 means for good, and as each write sets the end anew, a change without
        // ttl lifts an earlier one.
        var blob = Blob.Write(request, id, value, payload.Has("ttl") ? payload.GetNumber("ttl", 0) : 0);
        var entry = Succeed(id, blob, withValue: payload.GetOptionalText("return-blob") == "true");
        // The length is that of the whole text after joining: "ab" with "c" added gives 3.
        if (id.Kind.Content == BlobContent.GrowingText)
            entry["appendBlobSize"] = value.Length;
        return entry;
    }

    private static JsonObject Succeed(BlobId id, Blob blob, bool withValue)
    {
        var data = new JsonObject { ["cas"] = blob.Version };
        if (withValue)
            data["blob"] = id.Kind.ToJson(blob.Value!);
        return new JsonObject { ["status_code"] = Success, ["data"] = data };
    }

    private static JsonObject Refuse(string reason, string about = "reason") =>
        new() { ["status_code"] = Failure, ["error_data"] = new JsonObject { [about] = reason } };

    /// <summary>Who tells no version doesn't mind which it is.</summary>
    private static bool Fits(string? version, Blob blob) =>
        string.IsNullOrEmpty(version) || version == $"{blob.Version}";

    private static BlobId IdFrom(string owner, BlobKind kind, string name) =>
        new(Player.ReadId(owner) ?? throw Fields.Bad("A player id is a number."), kind, PlainName.Check(name));

    /// <param name="names">Go with the players one by one; null if the path has one for all.</param>
    private static BlobId[] IdsFrom(Request request, BlobKind kind, string[]? names = null)
    {
        var owners = PayloadOf(request).GetTexts("ids");
        names ??= [.. Enumerable.Repeat(request.FindPart("name")!, owners.Length)];
        // The array is filled at once, so a bad id or name ends the request before the first blob
        // is touched.
        return names.Length == owners.Length
            ? [.. owners.Zip(names, (owner, name) => IdFrom(owner, kind, name))]
            : throw Fields.Bad("\"ids\" and \"blob-names\" must have the same length.");
    }

    private static Fields PayloadOf(Request request) => request.Fields.GetObject("payload");
}

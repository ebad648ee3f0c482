using LocalBackend.Requests;

namespace LocalBackend.Storage;

/// <summary>What lies under an id.</summary>
/// <param name="Value">Null if there is nothing, or no longer.</param>
/// <param name="Version">That of the last write, even when its value is gone: no version ever comes again.</param>
internal sealed record Blob(string? Value, long Version)
{
    public static Blob Find(Request request, BlobId id) => request.Data
        .Query(
            $"""
            SELECT iif(expires_at <= {request.Now}, NULL, value), version FROM blob
            WHERE player_id = {id.Owner} AND kind = {id.Kind.Word} AND name = {id.Name}
            """,
            row => new Blob(row.IsDBNull(0) ? null : row.GetString(0), row.GetInt64(1)))
        .SingleOrDefault(new Blob(null, 0));

    /// <param name="seconds">The time that it stays; 0 is for good.</param>
    public static Blob Write(Request request, BlobId id, string value, int seconds)
    {
        DateTimeOffset? end = seconds == 0 ? null : request.Now.AddSeconds(seconds);
        return request.Data.Query(
            $"""
            INSERT INTO blob VALUES ({id.Owner}, {id.Kind.Word}, {id.Name}, {value}, 1, {request.Now}, {end})
            ON CONFLICT DO UPDATE SET
                value = excluded.value, version = version + 1,
                changed_at = excluded.changed_at, expires_at = excluded.expires_at
            RETURNING version
            """,
            row => new Blob(value, row.GetInt64(0)))[0];
    }

    public static void Delete(Request request, BlobId id) => request.Data.Execute(
        $"""
        UPDATE blob SET value = NULL, changed_at = {request.Now}
        WHERE player_id = {id.Owner} AND kind = {id.Kind.Word} AND name = {id.Name}
        """);
}

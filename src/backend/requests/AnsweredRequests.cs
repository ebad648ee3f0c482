/*
 * Keeps the answer to a request that changed data, under the player and the request's id, so that
 * a repeat can be answered without doing the work again. The lookup, the work and the storing
 * share the request's transaction.
 */
using LocalBackend.Data;
using LocalBackend.Identity;

namespace LocalBackend.Requests;

/// <summary>Remembers how each change was answered, for a day or for good: a request that comes again because its
/// answer was lost gets that answer and changes nothing.</summary>
internal sealed class AnsweredRequests : IService
{
    private static readonly TimeSpan Memory = TimeSpan.FromDays(1);

    public string Name => "requests";

    /// <summary>
    /// The order matters: the second step alters the table that the first creates. Its index covers
    /// only rows that can expire.
    /// </summary>
    public string[] Steps { get; } =
    [
        """
        CREATE TABLE answered_request (
            player_id INTEGER NOT NULL, id TEXT NOT NULL, status INTEGER NOT NULL, body BLOB NOT NULL,
            time TEXT NOT NULL, PRIMARY KEY (player_id, id));
        CREATE INDEX answered_request_in_time ON answered_request (time);
        """,
        """
        ALTER TABLE answered_request ADD for_good INTEGER NOT NULL DEFAULT 0;
        DROP INDEX answered_request_in_time;
        CREATE INDEX answered_request_in_time ON answered_request (time) WHERE NOT for_good;
        """,
    ];

    /// <summary>
    /// Only status and body are stored, so a repeated answer carries no headers.
    /// </summary>
    public static Answer AnswerOnce(Request request, Player player, string id, bool forGood, Func<Answer> findAnswer)
    {
        var data = request.Data;
        var known = data.Query(
            $"SELECT status, body FROM answered_request WHERE player_id = {player.Id} AND id = {id}",
            row => new Answer(row.GetFieldValue<byte[]>(1), row.GetInt32(0)));
        if (known is [var first])
            return first;

        // The counter runs on for the whole connection, so only the difference across the work
        // tells anything.
        var changes = CountChanges(data);
        var answer = findAnswer();
        // An answer that changed no rows is not stored, and a repeat of it runs the work afresh.
        if (CountChanges(data) > changes)
        {
            // Old rows go only when a new one is stored; until then the lookup above still finds
            // them, whatever their age.
            data.Execute($"DELETE FROM answered_request WHERE time <= {request.Now - Memory} AND NOT for_good");
            data.Execute($"""
                INSERT INTO answered_request
                VALUES ({player.Id}, {id}, {answer.Status}, {answer.Body}, {request.Now}, {forGood})
                """);
        }
        return answer;
    }

    private static long CountChanges(Transaction data) =>
        data.Query($"SELECT total_changes()", row => row.GetInt64(0))[0];
}

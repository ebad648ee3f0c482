/*
 * Carries a player's database from the schema version it was stored with to the current one.
 * TqvDatabase calls Run while opening a file or its copy in memory, once it has found the version
 * to be at least 1 and below DBUtils.SchemaVersion. Run takes the lists of Steps from that version
 * on, passes their statements in order to Write, and records the new version, all in one
 * transaction. A statement may rely on the columns and tables that earlier steps made, so the
 * order matters.
 */
using Microsoft.Data.Sqlite;
using Norvo.Core.Util;
using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.SQLite;

/// <summary>Brings databases of older versions up to date.</summary>
internal static class SchemaUpdate
{
    /// <summary>What leads from each version, the first of which is 1, to the next.</summary>
    private static readonly FormattableString[][] Steps =
    [
        [],
        [
            $"ALTER TABLE puzzle ADD COLUMN urn_digest TEXT NOT NULL DEFAULT ''",
            $"CREATE INDEX IF NOT EXISTS urn_digest_index ON puzzle (urn_digest)",
        ],
        [$"CREATE INDEX IF NOT EXISTS source_moniker_index ON puzzle (source_moniker)"],
        [
            $"ALTER TABLE puzzle ADD COLUMN can_auto_check TEXT NOT NULL DEFAULT ''",
            $"DROP TABLE IF EXISTS download_queue",
            $"DROP TABLE IF EXISTS download_queue_property",
            $"DROP TABLE IF EXISTS download_queue_item",
        ],
        [
            $"ALTER TABLE puzzle ADD COLUMN hint_reveal_word INTEGER NOT NULL DEFAULT 0",
            $"ALTER TABLE puzzle ADD COLUMN hint_letter_blast INTEGER NOT NULL DEFAULT 0",
        ],
        [$"ALTER TABLE puzzle ADD COLUMN purchased TEXT NOT NULL DEFAULT 'True'"],
        [
            $"UPDATE puzzle SET urn_digest = digest(source_moniker, published_date) WHERE urn_digest = ''",
            // Of several copies of a puzzle the one stays that has come furthest.
            $"""
            DELETE FROM puzzle WHERE id NOT IN (
                SELECT first_value(id) OVER (
                    PARTITION BY urn_digest
                    ORDER BY completed_datetime_UTC != '' DESC,
                        grid_count_filled_correct + grid_count_filled_revealed DESC, timer_elapsed DESC, id)
                FROM puzzle)
            """,
            $"DELETE FROM puzzle_clue WHERE puzzle_id NOT IN (SELECT id FROM puzzle)",
            $"DELETE FROM puzzle_group_member WHERE puzzle_id NOT IN (SELECT id FROM puzzle)",
            $"DROP INDEX IF EXISTS urn_digest_index",
            $"CREATE UNIQUE INDEX urn_digest_index ON puzzle (urn_digest)",
            $"ALTER TABLE puzzle ADD COLUMN sync_data TEXT NOT NULL DEFAULT ''",
        ],
        [DBUtils.CreateTransactions],
        [
            $"ALTER TABLE puzzle ADD COLUMN hidden TEXT NOT NULL DEFAULT 'False'",
            $"ALTER TABLE puzzle ADD COLUMN timer_elapsed_previous INTEGER NOT NULL DEFAULT 0",
        ],
        [$"ALTER TABLE puzzle ADD COLUMN coin_reward INTEGER NOT NULL DEFAULT 0"],
        [$"ALTER TABLE puzzle ADD COLUMN almost_there_shown TEXT NOT NULL DEFAULT 'False'"],
        [$"ALTER TABLE puzzle_clue ADD COLUMN collectibles TEXT NOT NULL DEFAULT ''"],
        [],
        [DBUtils.CreateWeeklyTournament],
        [$"ALTER TABLE puzzle ADD COLUMN payment_due TEXT NOT NULL DEFAULT 'False'"],
    ];

    /// <summary>All steps from this version on and the new version, or nothing.</summary>
    public static void Run(TqvDatabase database, int version) => database.Transact(() =>
    {
        // The step that fills empty urn_digest values calls this function from SQL, so it has to
        // be defined before the loop.
        database.DefineFunction("digest", (sourceMoniker, publishedDate) =>
            StringUtils.DigestToHex(PuzzleDescription.GetPuzzleURN(sourceMoniker, publishedDate)));
        // Version 1 starts at index 0; version 14 skips 13 lists and runs the last two. An empty
        // list keeps the index in line with the version.
        foreach (var statement in Steps[(version - 1)..].SelectMany(step => step))
            Write(database, statement);
        // Saved last and in the same transaction, so the number can't run ahead of the tables. A
        // higher SchemaVersion needs its own list in Steps, or the number rises without a change.
        new SettingDatabase(database).SaveSetting(
            DBUtils.SchemaVersionKey, StringUtil.ToStringInvariant(DBUtils.SchemaVersion));
    });

    private static void Write(TqvDatabase database, FormattableString statement)
    {
        try
        {
            // A repeated column fails with SQLite's general error 1, hence the look at the
            // message. Let through, it would make OpenOrCreate set the file aside as damaged. Only
            // this statement is skipped; other errors leave Run.
            database.Write(statement);
        }
        catch (SqliteException error) when (error.Message.Contains("duplicate column name"))
        {
            // Some old databases have columns of a later version.
        }
    }
}

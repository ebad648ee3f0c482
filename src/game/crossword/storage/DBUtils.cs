/*
 * Creates the tables of an empty player database and records the version of their layout.
 * CreateUserDb opens the file and hands it to CreateTables, which writes the statements of
 * NewTables one after the other within a single Transact call. Two of the statements are fields of
 * their own, which NewTables includes.
 */
namespace Tqv.SQLite;

/// <summary>The tables of a new database.</summary>
public static class DBUtils
{
    internal const string SchemaVersionKey = "SchemaVersion";
    /// <summary>
    /// The last statement of NewTables stores this in settings. As setting_value is a TEXT column,
    /// SQLite keeps it as the text '16'.
    /// </summary>
    internal const int SchemaVersion = 16;

    /// <summary>
    /// Thanks to IF NOT EXISTS this can also run where the table is present, but it then leaves
    /// that table as it is, without adding missing columns.
    /// </summary>
    internal static readonly FormattableString CreateTransactions = $"""
        CREATE TABLE IF NOT EXISTS transactions (
            id INTEGER PRIMARY KEY NOT NULL,
            guid TEXT NOT NULL DEFAULT '',
            coin_adjustment INTEGER DEFAULT 0 NOT NULL,
            transaction_type TEXT NOT NULL DEFAULT '',
            iap_product_name TEXT DEFAULT '' NOT NULL,
            iap_price_cents INTEGER DEFAULT 0 NOT NULL,
            trophy_name TEXT DEFAULT '' NOT NULL,
            trophy_id INTEGER NOT NULL DEFAULT 0,
            ad_event TEXT NOT NULL DEFAULT '',
            ad_vendor TEXT DEFAULT '' NOT NULL,
            recorded_datetime_UTC TEXT DEFAULT '' NOT NULL,
            closed_datetime_UTC TEXT DEFAULT '' NOT NULL)
        """;

    /// <summary>
    /// Unlike in the other tables, id is no primary key here: SQLite doesn't number the rows, and
    /// an insert without an id gets 0. Both dates lack a default, so each insert must supply them.
    /// The puzzle_id is text, while puzzle_clue and puzzle_group_member hold a number.
    /// </summary>
    internal static readonly FormattableString CreateWeeklyTournament = $"""
        CREATE TABLE IF NOT EXISTS puzzle_weekly_tournament_v3 (
            id INTEGER NOT NULL DEFAULT 0,
            puzzle_id TEXT NOT NULL DEFAULT '',
            complete INTEGER NOT NULL DEFAULT 0,
            replayed INTEGER NOT NULL DEFAULT 0,
            stars INTEGER NOT NULL DEFAULT 0,
            time INTEGER NOT NULL DEFAULT 0,
            created_at TEXT NOT NULL,
            completed_at TEXT NOT NULL,
            bonus_feature_package_granted INTEGER NOT NULL DEFAULT 0,
            boost INTEGER NOT NULL DEFAULT 0)
        """;

    /// <summary>
    /// Must stay below the two fields it includes: static fields are initialized in the order of
    /// the text, so above them it would pick up nulls. The order within matters too, as the index
    /// needs the puzzle table and the version row needs settings. That last statement relies on its
    /// values being passed apart from the SQL, since the key, put in as plain text, would be a bare
    /// name and not a string. No foreign keys are declared, so deleting a puzzle leaves its clues
    /// and group memberships, which is why LocalDatabaseManger.Reset empties each table itself.
    /// </summary>
    private static readonly FormattableString[] NewTables =
    [
        $"""
        CREATE TABLE puzzle (
            id INTEGER PRIMARY KEY NOT NULL,
            source_moniker TEXT NOT NULL,
            published_date TEXT NOT NULL,
            acquired_datetime_UTC TEXT NOT NULL,
            saved_datetime_UTC TEXT NOT NULL,
            completed_datetime_UTC TEXT NOT NULL,
            title TEXT NOT NULL DEFAULT '',
            author TEXT NOT NULL DEFAULT '',
            copyright TEXT NOT NULL DEFAULT '',
            notepad TEXT NOT NULL DEFAULT '',
            grid_width INTEGER NOT NULL,
            grid_height INTEGER NOT NULL,
            grid_count_white INTEGER NOT NULL,
            grid_count_filled_correct INTEGER NOT NULL DEFAULT 0,
            grid_count_filled_incorrect INTEGER NOT NULL DEFAULT 0,
            grid_count_filled_revealed INTEGER NOT NULL DEFAULT 0,
            grid_selection TEXT NOT NULL,
            timer_elapsed INTEGER NOT NULL DEFAULT 0,
            timer_elapsed_previous INTEGER NOT NULL DEFAULT 0,
            grid_data_size INTEGER NOT NULL,
            grid_data BLOB NOT NULL,
            urn_digest TEXT NOT NULL DEFAULT '',
            can_auto_check TEXT NOT NULL DEFAULT '',
            hint_reveal_word INTEGER NOT NULL DEFAULT 0,
            hint_letter_blast INTEGER NOT NULL DEFAULT 0,
            purchased TEXT NOT NULL DEFAULT 'True',
            sync_data TEXT NOT NULL DEFAULT '',
            hidden TEXT NOT NULL DEFAULT 'False',
            coin_reward INTEGER NOT NULL DEFAULT 0,
            payment_due TEXT NOT NULL DEFAULT 'FALSE',
            almost_there_shown TEXT NOT NULL DEFAULT 'False')
        """,
        $"CREATE UNIQUE INDEX urn_digest_index ON puzzle (urn_digest)",
        $"""
        CREATE TABLE puzzle_clue (
            id INTEGER PRIMARY KEY NOT NULL,
            puzzle_id INTEGER NOT NULL,
            ordinal INTEGER NOT NULL,
            direction INTEGER NOT NULL,
            clue TEXT NOT NULL,
            collectibles TEXT NOT NULL DEFAULT '')
        """,
        $"""
        CREATE TABLE puzzle_group_member (
            id INTEGER PRIMARY KEY NOT NULL,
            group_id INTEGER NOT NULL,
            puzzle_id INTEGER NOT NULL)
        """,
        $"CREATE TABLE puzzle_group (id INTEGER PRIMARY KEY NOT NULL, name TEXT NOT NULL)",
        $"""
        CREATE TABLE settings (
            id INTEGER PRIMARY KEY NOT NULL,
            setting_key TEXT NOT NULL,
            setting_value TEXT NOT NULL)
        """,
        CreateTransactions,
        CreateWeeklyTournament,
        $"INSERT INTO settings (setting_key, setting_value) VALUES ({SchemaVersionKey}, {SchemaVersion})",
    ];

    /// <summary>Makes them in a file that has none.</summary>
    public static void CreateUserDb(string path)
    {
        // The database is closed again even if a statement fails.
        using var database = new SQLiteDb(path);
        CreateTables(database);
    }

    /// <summary>
    /// Expects a database without these tables: most statements lack IF NOT EXISTS, so a second run
    /// fails at the puzzle table.
    /// </summary>
    internal static void CreateTables(SQLiteDb database) => database.Transact(() =>
    {
        foreach (var statement in NewTables)
            database.Write(statement);
    });
}

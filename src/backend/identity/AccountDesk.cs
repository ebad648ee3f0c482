using LocalBackend.Data;

namespace LocalBackend.Identity;

/// <summary>The accounts as an operator sees and changes them. It works on the file alone, so also while another
/// program runs the back end.</summary>
public sealed class AccountDesk
{
    private readonly Database database;
    private readonly TimeProvider clock;

    internal AccountDesk(Database database, TimeProvider clock)
    {
        this.database = database;
        this.clock = clock;
    }

    /// <summary>A line for each device of each player.</summary>
    public List<AccountEntry> List() => database.Work(data => data.Query(
        $"""
        SELECT player.id, install.id, player.created, last_seen, deleted IS NOT NULL,
            (SELECT count(*) FROM session
             WHERE player_id = player.id AND install_id = install.id AND NOT ended AND ends > {clock.GetUtcNow()})
        FROM player LEFT JOIN install ON player_id = player.id ORDER BY player.id, install.id
        """,
        row => new AccountEntry(
            row.GetInt32(0), row.IsDBNull(1) ? null : row.GetInt64(1), Timestamp.Read(row.GetString(2)),
            row.IsDBNull(3) ? null : Timestamp.Read(row.GetString(3)), row.GetBoolean(4), row.GetInt32(5))));

    /// <summary>Deletes the account; the number is never given again. Answers whether there was one.</summary>
    public bool Forget(int player) => database.Work(data => data.Execute(
        $"UPDATE player SET deleted = {clock.GetUtcNow()}, active = 0 WHERE id = {player} AND deleted IS NULL")) > 0;

    /// <summary>Answers how many sessions the player had.</summary>
    public int EndSessions(int player) => database.Work(data => Sessions.EndAll(data, player, clock.GetUtcNow()));

    /// <summary>Answers whether anything has changed.</summary>
    /// <param name="status">Null for an account that may play.</param>
    public bool SetState(int player, string? status) => database.Work(data => status is null
        ? data.Execute($"DELETE FROM account_state WHERE player_id = {player}")
        : data.Execute($"""
            REPLACE INTO account_state SELECT id, {status}, {clock.GetUtcNow()} FROM player WHERE id = {player}
            """)) > 0;
}

/// <param name="Install">Null for an account that has never been on a device.</param>
/// <param name="Sessions">Those that are open.</param>
public sealed record AccountEntry(
    int Player, long? Install, DateTimeOffset Created, DateTimeOffset? LastSeen, bool IsDeleted, int Sessions);

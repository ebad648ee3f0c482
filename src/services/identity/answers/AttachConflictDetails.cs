/*
 * Moves one player id to and from JSON as "game_account_id"; a new record starts with the default
 * Pid.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Whose login it is already.</summary>
public sealed record AttachConflictDetails(Pid RemotePlayerId) : JsonRecord<AttachConflictDetails>
{
    public AttachConflictDetails() : this(default(Pid)) { }

    protected override AttachConflictDetails Exchange(JsonMembers json) =>
        new(json.Pid("game_account_id", RemotePlayerId));
}

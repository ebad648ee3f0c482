/*
 * Carries a game account and a user account under their JSON names; both are null in a new record.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

public sealed record AccountInfo(GameAccount? GameAccount, UserAccount? UserAccount) : JsonRecord<AccountInfo>
{
    public AccountInfo() : this(null, null) { }

    protected override AccountInfo Exchange(JsonMembers json) => this with
    {
        GameAccount = json.Record("game_account", GameAccount),
        UserAccount = json.Record("user_account", UserAccount),
    };
}

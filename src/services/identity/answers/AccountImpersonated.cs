/*
 * Turns the service's answer about an impersonated account into a game account and a token. Parse
 * reads the service's own member names by hand, while Exchange handles the form in which both
 * parts are whole records.
 */
using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The account of a player whom somebody else plays, to help him.</summary>
public sealed record AccountImpersonated(GameAccount? GameAccount, WuxToken? Token) : JsonRecord<AccountImpersonated>
{
    /// <summary>
    /// Counted back from the expiry to get the token's earlier time: an expiry of 12:00 gives
    /// 10:00.
    /// </summary>
    private static readonly TimeSpan TokenLife = TimeSpan.FromHours(2);

    public AccountImpersonated() : this(null, null) { }

    /// <summary>The service sends another form than the one that is written here.</summary>
    public static new AccountImpersonated? Parse(JsonReader? reader)
    {
        // Null comes back only when there is no object at all; a missing account or token is
        // filled with zeros, empty text and the Unix epoch.
        if (JsonMembers.Read(reader) is not { } members)
            return null;
        var account = JsonMembers.Read(members.Find("account"));
        var token = JsonMembers.Read(members.Find("token"));
        var expiresAt = token?.Time("expires_at", DateTime.UnixEpoch) ?? DateTime.UnixEpoch;
        var player = new Pid(account?.Id("id", 0) ?? 0);
        return new(
            new(true, account?.Number("app_id", 0) ?? 0, [], player, false, AccountType.SingleType),
            new(token?.Text("token", "") ?? "", expiresAt - TokenLife, expiresAt, []));
    }

    protected override AccountImpersonated Exchange(JsonMembers json) => this with
    {
        GameAccount = json.Record("account", GameAccount),
        Token = json.Record("token", Token),
    };
}

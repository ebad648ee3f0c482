using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The player in one app.</summary>
/// <param name="Logins">His accounts on other networks.</param>
public sealed record GameAccount(
    bool Active, int AppId, Dictionary<Snid, Juid>? Logins, Pid PlayerId, bool Created, AccountType Type)
    : JsonRecord<GameAccount>
{
    public GameAccount() : this(false, 0, null, default, false, default) { }

    public bool Equals(GameAccount? other) =>
        other is not null
        && (Active, AppId, PlayerId, Created, Type)
            == (other.Active, other.AppId, other.PlayerId, other.Created, other.Type)
        && CollectionsUtil.SameContents(Logins, other.Logins);

    public override int GetHashCode() => HashCode.Combine(AppId, PlayerId);

    protected override GameAccount Exchange(JsonMembers json) => this with
    {
        AppId = json.Number("app_id", AppId),
        PlayerId = json.Pid("player_id", PlayerId),
        Active = json.Flag("active", Active),
        Created = json.Flag("created", Created),
        Type = json.Word("type", Type, AccountTypeConverter.ToString, AccountTypeConverter.FromString),
        Logins = json.Exchange(
            "logins", Logins, Logins is null ? null : Write,
            reader => JsonReaderUtils.ParseList(reader, Login.Parse) is { } logins ? ToDictionary(logins) : Logins),
    };

    private static Dictionary<Snid, Juid> ToDictionary(List<Login?> logins)
    {
        var result = new Dictionary<Snid, Juid>();
        foreach (var login in logins)
            if (login is { Network: { } network, Account: { } account })
                result[Snid.GetOrCreateSnid(network, "")] = account;
        return result;
    }

    private void Write(JsonFragment json)
    {
        json.ObjectKey("logins");
        json.ArrayBegin();
        foreach (var (network, account) in Logins!)
            json.Write(new Login((int)network, account).ToJson());
        json.ArrayEnd();
    }

    private sealed record Login(int? Network, Juid? Account) : JsonRecord<Login>
    {
        public Login() : this(null, null) { }

        protected override Login Exchange(JsonMembers json) => this with
        {
            Network = json.OptionalNumber("sn_id", Network),
            Account = json.Juid("juid", Account),
        };
    }
}

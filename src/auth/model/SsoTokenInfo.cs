using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>A person and the token that signs him in to all apps.</summary>
public sealed record SsoTokenInfo(UserAccount? UserAccount, SsoToken? SsoToken) : JsonRecord<SsoTokenInfo>
{
    public SsoTokenInfo() : this(null, null) { }

    protected override SsoTokenInfo Exchange(JsonMembers json) => this with
    {
        UserAccount = json.Record("user_account", UserAccount),
        SsoToken = json.Record("sso_token", SsoToken),
    };
}

/*
 * Holds the sign-in token, which counts as available only with a user account.
 */
using Norvo.Authentication;

namespace Tqv.UI.Models;

public sealed class LoginModel(SsoTokenInfo? ssoTokenInfo) : ModelBase
{
    public SsoTokenInfo? SsoTokenInfo { get; } = ssoTokenInfo;

    public bool IsSsoAvailable => SsoTokenInfo?.UserAccount is not null;
}

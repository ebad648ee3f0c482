using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>A way to sign in through somebody else, such as a social network.</summary>
public abstract class LoginChannelBase
{
    public abstract AuthenticationMethod AuthenticationMethod { get; }

    /// <summary>Whether it can sign in without asking the player.</summary>
    public abstract bool SupportsFrictionless { get; }

    public abstract Task<bool> IsAuthenticated { get; }

    public virtual string? AuthenticationToken => null;

    public abstract Task<Result<LoginCredentials, LoginChannelErrorInfo>> Login();

    /// <summary>Asks the player nothing.</summary>
    public abstract Task<Result<LoginCredentials, LoginChannelErrorInfo>> LoginFrictionless();

    public abstract Task<Result<LoginChannelErrorInfo>> Logout();
}

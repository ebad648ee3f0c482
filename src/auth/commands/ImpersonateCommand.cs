using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Plays as somebody else, to help him. Nothing of it is remembered.</summary>
public sealed class ImpersonateCommand(AccountImpersonated impersonatedAccount) : IdentityCommandBase<AccountDetails>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Impersonation;

    protected override Task<Result<AccountDetails, IdentityErrorInfo>> OnExecute()
    {
        var account = AccountDetails.From(impersonatedAccount);
        Context.ImpersonateSession(account);
        return Task.FromResult(Result<AccountDetails, IdentityErrorInfo>.Success(account));
    }
}

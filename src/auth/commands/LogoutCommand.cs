using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication.Command;

/// <summary>Signs the player out and forgets his account, be the servers there or not.</summary>
/// <param name="silent">Whether the game hears of it only together with the next account.</param>
public sealed class LogoutCommand(bool silent, bool allDevices) : IdentityCommandBase<Unit>
{
    public override IdentityErrorCategory ErrorCategory => IdentityErrorCategory.Logout;

    protected override async Task<Result<Unit, IdentityErrorInfo>> OnExecute()
    {
        if (Account is not { } account)
            return allDevices
                ? new IdentityErrorInfo(IdentityError.NotLoggedIn, ErrorCategory).ToResult<Unit>()
                : Result<Unit, IdentityErrorInfo>.Success(default);

        if (silent)
            Context.SetAccountChangeNotificationStatus(false);
        try
        {
            await TaskUtil.WhenAll(
                LoginChannels.Where(each => IsUsed(each, account)).Select(AuthenticationFlowUtils.LogoutChannel));
            if (allDevices)
                (await CommandLauncher.InvalidateTokens(saveNewToken: false)).DropErrors();
            if (account.InstallCredentials is { Identifier: var install })
                AccountStore.Delete(install);
            Context.DeleteSsoToken(account);
            Context.ClearSession();
            return Result<Unit, IdentityErrorInfo>.Success(default);
        }
        finally
        {
            if (silent)
                Context.SetAccountChangeNotificationStatus(true);
        }
    }

    private static bool IsUsed(LoginChannelBase channel, AccountDetails account) => channel.AuthenticationMethod switch
    {
        AuthenticationMethod.Facebook => account.UserAccount?.Facebook is not null,
        var method when AuthenticationFlowUtils.IsNorvoEmailAccount(method) => account.UserAccount?.Email is not null,
        _ => true,
    };
}

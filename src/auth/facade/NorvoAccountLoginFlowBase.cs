using Norvo.Core.Util;

namespace Norvo.Authentication;

/// <summary>Asks the player for an address. The screen may try as often as it likes; a success, a cancel or a failure
/// that it can't handle ends it.</summary>
public abstract class NorvoAccountLoginFlowBase
{
    public abstract void Cancel();

    public abstract void Fail(ErrorInfo<IdentityErrorInfo> errorInfo);

    public abstract Task<Result<AccountDetails, IdentityErrorInfo>> SubmitIdentifier(string? identifier);
}

using Norvo.Core.Util;
using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>Asks the player for the code that was sent to him. The screen may try as often as it likes; a success or a
/// cancel ends it.</summary>
public abstract class NorvoAccountAuthCodeFlowBase
{
    /// <summary>The address to which the code went.</summary>
    public abstract string Identifier { get; }

    /// <summary>Whether the player may go on without a code.</summary>
    public abstract bool VerificationOptional { get; }

    public abstract AuthContext AuthContext { get; }

    public abstract AuthenticationMethod AuthMethod { get; }

    public abstract void Cancel();

    public abstract Task<Result<IdentityErrorInfo>> SubmitCode(string? code);

    public abstract Task<Result<IdentityErrorInfo>> ResendCode();
}

using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>What came of asking a player to prove his address.</summary>
/// <param name="CreatingAccount">Whether there was no account with it.</param>
public sealed record EmailVerificationResult(
    LoginCredentials LoginCredentials, bool CreatingAccount, OptInChoice OptInDecision);

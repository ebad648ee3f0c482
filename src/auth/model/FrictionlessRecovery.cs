using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <summary>An account that was found without asking the player.</summary>
/// <param name="AuthenticationMethod">By what it was found.</param>
public sealed record FrictionlessRecovery(AuthenticationMethod AuthenticationMethod);

/// <summary>Whether the player wants to play with that account.</summary>
public enum FrictionlessRecoveryChoice { RecoverOrCreateAttached, Cancel }

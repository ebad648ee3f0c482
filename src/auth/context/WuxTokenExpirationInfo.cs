using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

/// <param name="ExpectedExpirationTimeUtc">By the clock of this device.</param>
public sealed record WuxTokenExpirationInfo(WuxToken Token, DateTime ExpectedExpirationTimeUtc);

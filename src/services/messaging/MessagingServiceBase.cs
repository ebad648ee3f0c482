using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Messaging;

/// <summary>Knows how a player may be written to.</summary>
public abstract class MessagingServiceBase
{
    /// <summary>Whether to ask the owner of an address for his consent to marketing mail.</summary>
    public abstract Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ShouldShowConsentPrompt(
        string? emailAddress, string? ipAddress, bool checkForDoubleOptIn, CategoryTypes? category);

    /// <param name="appAuthPid">Null for the player who is signed in.</param>
    public abstract Task<Result<OptInStatusError>> SetOptInStatusV2(
        bool optIn, OptOutStatusInputType type, Pid? appAuthPid, OptoutCategory? optoutCategory);
}

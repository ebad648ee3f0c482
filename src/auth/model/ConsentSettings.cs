using Norvo.Mvt.Services.Messaging;

namespace Norvo.Authentication;

/// <summary>What to ask a player about marketing mail.</summary>
/// <param name="DisplayDoubleOptIn">Whether he has to confirm a yes.</param>
public sealed record ConsentSettings(bool DisplayOptIn, bool DisplayDoubleOptIn, string? Reason)
{
    public ConsentSettings(ShowOptInConsentResult consentResult)
        : this(consentResult.ShowConsent, consentResult.ShowDoubleOptInDialog, consentResult.Reason)
    {
    }
}

public enum ConsentError { Unknown = -1, PreconditionFailure = -2, InternalError = -3, NoUserAuth = -100 }

public static class ConsertErrorMapping
{
    /// <summary>The same number.</summary>
    public static ConsentError ToConsentError(ShowOptInConsentError error) => (ConsentError)error;
}

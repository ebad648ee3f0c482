/*
 * Carries the answer to a consent check, and the errors with which it can fail.
 */
namespace Norvo.Mvt.Services.Messaging;

public sealed record ShowOptInConsentResult(bool ShowConsent, string? Reason, bool ShowDoubleOptInDialog);

public enum ShowOptInConsentError { Unknown = -1, PreconditionFailure = -2, InternalError = -3 }

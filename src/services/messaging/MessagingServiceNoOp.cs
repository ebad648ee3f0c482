/*
 * Answers both messaging calls with a finished task that holds InternalError, whatever the
 * arguments are. The failure lies in the result and is not thrown, so a caller that only awaits
 * the task won't notice it.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Messaging;

/// <summary>Stands in where nobody is written to: every call fails.</summary>
public sealed class MessagingServiceNoOp : MessagingServiceBase
{
    public override Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ShouldShowConsentPrompt(
        string? emailAddress, string? ipAddress, bool checkForDoubleOptIn, CategoryTypes? category) =>
        Task.FromResult(Result<ShowOptInConsentResult, ShowOptInConsentError>.Error(
            ShowOptInConsentError.InternalError));

    public override Task<Result<OptInStatusError>> SetOptInStatusV2(
        bool optIn, OptOutStatusInputType type, Pid? appAuthPid, OptoutCategory? optoutCategory) =>
        Task.FromResult(Result<OptInStatusError>.Error(OptInStatusError.InternalError));
}

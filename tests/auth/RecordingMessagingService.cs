/*
 * Answers consent questions with a fixed yes and keeps the choices that are sent, without asking a
 * server. Both methods return finished, successful tasks, and tests compare the texts in Choices.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Messaging;

namespace Norvo.Authentication.Tests;

/// <summary>Wants everybody asked for consent, and remembers who gave it.</summary>
public sealed class RecordingMessagingService : MessagingServiceBase
{
    public List<string> Choices { get; } = [];

    public override Task<Result<ShowOptInConsentResult, ShowOptInConsentError>> ShouldShowConsentPrompt(
        string? emailAddress, string? ipAddress, bool checkForDoubleOptIn, CategoryTypes? category) =>
        Task.FromResult(Result<ShowOptInConsentResult, ShowOptInConsentError>.Success(
            new(true, "new", checkForDoubleOptIn)));

    public override Task<Result<OptInStatusError>> SetOptInStatusV2(
        bool optIn, OptOutStatusInputType type, Pid? appAuthPid, OptoutCategory? optoutCategory)
    {
        // Marketing consent reads "True EmailAttribution Marketing 0"; without a category the last
        // two places stay empty.
        Choices.Add($"{optIn} {type} {optoutCategory?.Category} {optoutCategory?.Value}");
        return Task.FromResult(Result<OptInStatusError>.Success());
    }
}

using Norvo.Mvt.Services.Identity;

namespace Norvo.Authentication;

public static class AuthenticationFlowTrackingUtils
{
    /// <summary>How reports name the player's choice about marketing mail.</summary>
    public static string OptInDecisionContext(OptInChoice optInDecision) => optInDecision switch
    {
        OptInChoice.Yes => "optin",
        OptInChoice.No => "optout",
        _ => "na",
    };
}

/*
 * Holds the texts for LoadingView.SetErrorMessage, which cuts them at the first line break into
 * heading and explanation.
 */
namespace Tqv.UI.Models;

/// <summary>The first line is the heading.</summary>
public static class LoginErrorMessages
{
    public const string ErrorRetry =
        "Error Loading Game\nRetry loading, if issue continues contact customer support";
    /// <summary>
    /// Without a line break it is all heading, and the explanation stays empty.
    /// </summary>
    public const string ErrorUnexpected = "Unexpected Loading Event";
    public const string ComplianceErrorAccountSuspended =
        "Account Suspended\nThis account has been suspended, contact customer support for more information";
    public const string ComplianceErrorAccountDeletePending =
        "Account Pending Deletion\nThis account has scheduled for deletion, "
        + "contact customer support for more information";
    public const string ComplianceErrorAccountDeleted =
        "Account Deleted\nThis account has been deleted, reinstall to create a new account.";
    /// <summary>
    /// A format string: fill {0} before showing it, or the player reads the braces.
    /// </summary>
    public const string ComplianceErrorUnknownState =
        "Unknown State: {0}\nContact customer support for more information.";
}

/*
 * Holds fixed English sentences as constants, with no placeholders to fill in, so a caller can
 * show them as they stand. Being constants, they are copied into the code that uses them when it
 * is built: an assembly that refers to this one keeps the old wording until it is built again.
 */
namespace Tqv.Utility;

/// <summary>What players read when something did not work.</summary>
public static class ErrorMessages
{
    /// <summary>
    /// Says that there is no shop, so it holds only as long as that is true.
    /// </summary>
    public const string TooFewCoins = "Not enough coins, and there is no shop yet";
    /// <summary>
    /// States that nothing was taken, so it fits only a definite refusal; when the outcome is open,
    /// PaymentUnanswered is the one to use.
    /// </summary>
    public const string PaymentRefused = "The payment was refused, and no coins were taken.";

    /// <summary>
    /// Promises that a second try costs nothing more, so it fits only where a repeated payment is
    /// recognised as the same one.
    /// </summary>
    public const string PaymentUnanswered =
        "The payment could not be confirmed; please try again, you won't be charged twice.";

    /// <summary>A game that has begun without its servers stays without them, so another try would be in vain.
    /// </summary>
    public const string NoSession = "That needs a connection; please start the game again when you are online.";

    public const string AdNotAvailable = "Ad video not available";
    /// <summary>
    /// Only states the fact, while InternetConnectionError also asks for another try.
    /// </summary>
    public const string InternetUnavailabilityMessage = "Internet not available";
    public const string DownLoadFailed = "Download failed";
    public const string StoreVersionFailed = "Unable to parse store version number";
    public const string UnknownErrorOccurred = "An unknown error occurred.  Please try again";
    public const string InternetConnectionError = "Please check your internet connection and try again";
    public const string GiftClaimFailed = "Failed to claim the gift! Check your network connectivity!";
    public const string GiftSendFailed = "Failed to send the gift! Check your network connectivity!";
    public const string GiftSendUnavailable = "Gift could not be sent. Please check your internet connection";
    public const string GiftClaimUnavailable = "Gift could not be received. Please check your internet connection";
    public const string ProfileEditFailed = "Saving profile failed";
    public const string HintUnavailable = "Hint could not be used. Please check your internet connection";
    public const string QuestsInternetUnavailable = "Network Unavailable. Please check your internet connection";
    public const string ChatUnavailable =
        "Chat messages are unavailable at the moment. Please check your internet connection";
    /// <summary>
    /// Same wording as PackPurchaseUnavailable, but a constant of its own: a change to one leaves
    /// the other as it is, and comparing the texts can't tell the two cases apart.
    /// </summary>
    public const string ShopUnavailable = "Purchase could not be completed. Please check your internet connection";
    public const string MirelSkipUnavailable = "Challenge could not be skipped. Please check your internet connection";
    public const string BadgeGrantUnavailable = "Badge could not be collected. Please check your internet connection";
    public const string PackPurchaseUnavailable =
        "Purchase could not be completed. Please check your internet connection";
    public const string EditProfileUnavailable = "Changes were not saved. Please check your internet connection";
    public const string InviteUnavailable = "Send Invite failed. Please check your internet connection";
    public const string AcceptInviteUnavailable = "Could not accept invite. Please check your internet connection";
    public const string RejectInviteUnavailable = "Could not reject invite. Please check your internet connection";
    public const string DsaReportingUnavailable =
        "Unable to submit the report at the moment. Please check your internet connection";
}

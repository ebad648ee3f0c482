using Engine;
using Tqv.Utility;

namespace Tqv.UI.Controllers;

// What greets the player once, when home has been built.
public static partial class RewardPopupController
{
    /// <summary>The first that is due is taken.</summary>
    private static readonly GuardedStep[] LaunchChain =
    [
        new("DynamicUsePopupManager: the downtime notice, after which no other pop-up comes in this run"),
        new("TutorialManager.CheckAndShowPlayStarterPuzzleOverlay"),
        new("DynamicUsePopupManager: the announcement"),
        new("ShowAccountIssueOverlay"),
        new("CheckAndSurfaceGameRevampedPopup"),
        new("StateFbReminderOverlay, and then HasSeenFBReminderPopup",
            static () => Game.FtueManager.IsFacebookReminderDue()),
        new("AnniversaryPopupManager.CheckAndShowPopup"),
        new("HolidaySaleManager's offer or else StarterPackManager's; then PushNotificationPromptManager"),
    ];

    /// <summary>Everything else that opens by itself over home waits for it.</summary>
    public static bool OnLaunchPopUpShownComplete { get; private set; }

    public static IEnumerator<Wait?> LaunchPopup()
    {
        for (var quiet = WaitTillActivePopup(); quiet.MoveNext();)
            yield return quiet.Current;
        GuardedStep.RunFirstDue(LaunchChain);
        OnLaunchPopUpShownComplete = true;
    }
}

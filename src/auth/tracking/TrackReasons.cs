namespace Norvo.Authentication;

/// <summary>Why a code was sent to the player.</summary>
public enum TrackAuthCodeReason
{
    OptionalVerification, LoginExisting, SecurityChallenge, UpdateEmail, VerificationRequired, EmailAttribution,
}

/// <summary>Why a link was sent to the player.</summary>
public enum TrackEmailLinkReason { OptionalVerification, ManualVerification }

/// <summary>Where the player was asked to sign in.</summary>
public enum TrackAuthenticationPromptSource
{
    TitleScreen, SettingsPage, FriendsList, Inbox, Interstitial, LevelLeaderboard, Ftue, Reauthentication,
}

/// <summary>What the player changed in his settings.</summary>
public enum TrackSettingsAction
{
    Logout, FacebookDisconnect, EmailVerify, EmailUpdate, PasswordChange, EmailAttribute, SteamDetach,
}

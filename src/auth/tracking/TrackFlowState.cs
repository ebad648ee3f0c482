namespace Norvo.Authentication;

/// <summary>Which account a step is about.</summary>
public enum TrackWuxAccount { GameAccount, UserAccount }

/// <summary>The stages of a sign-in.</summary>
public enum TrackFlowState
{
    Refresh, Connect, ConnectFrictionless, CreateConfirm, FrictionlessChoice, Create, RecoverWithCredentials,
    AccountRecovery, AccountAttach, Logout, Verify, AttributionComplete,
}

/// <summary>What happened in a stage.</summary>
public enum TrackPromptAction { View, Cancel, Submit, Success, Fail, Resend, Confirm, Update }

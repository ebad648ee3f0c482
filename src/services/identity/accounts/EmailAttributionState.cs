namespace Norvo.Mvt.Services.Identity;

/// <summary>How far the player's e-mail address has come.</summary>
public enum EmailAttributionState
{
    GameAccountNotCreated,
    UserAccountNotCreated,
    EmailNotAttached,
    NotVerifiedOrAttributed,
    VerifiedNotAttributed,
    AttributedNotVerified,
    AttributedAndVerified,
}

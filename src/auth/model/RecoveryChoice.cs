namespace Norvo.Authentication;

/// <summary>What to do when a login already belongs to another account.</summary>
public enum RecoveryChoice
{
    Cancel,

    /// <summary>Change to that account.</summary>
    Recover,

    /// <summary>Leave it to whoever began.</summary>
    AttachConflictPassthrough,
}

namespace Norvo.Mvt.Services.Messaging;

/// <summary>Where the player made his choice about mail.</summary>
public enum OptOutStatusInputType
{
    CreateAccount, EmailAttribution, GameFlow, LoyaltyLounge, VipFlow, MdsFlow, SeasFlow,
}

public enum OptInStatusError { Unknown = -1, PreconditionFailure = -2, InternalError = -3 }

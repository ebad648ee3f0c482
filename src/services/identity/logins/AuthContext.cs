namespace Norvo.Mvt.Services.Identity;

/// <summary>What a code is asked for.</summary>
public enum AuthContext { Create, Recover, SecurityChallenge, ChangeEmail, Verify, CreateOrRecover, AttributeEmail }

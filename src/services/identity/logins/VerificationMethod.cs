namespace Norvo.Mvt.Services.Identity;

/// <summary>What the e-mail holds that proves an address.</summary>
public enum VerificationMethod { Code, Link }

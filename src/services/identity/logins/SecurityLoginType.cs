namespace Norvo.Mvt.Services.Identity;

/// <summary>The ways to answer a security challenge.</summary>
public enum SecurityLoginType { NorvoEmailAuth, NorvoEmailPassword, Facebook, Captcha, NorvoEmailToken }

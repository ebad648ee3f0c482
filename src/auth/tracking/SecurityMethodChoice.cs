namespace Norvo.Authentication;

/// <summary>How the player answers a security challenge.</summary>
public enum SecurityMethodChoice { Facebook, EmailAuth, EmailPassword, Captcha }

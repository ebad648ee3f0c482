namespace Norvo.Mvt.Services.Identity;

/// <summary>The player's answer when asked for marketing mail.</summary>
public enum OptInChoice { No, Yes, NoChoice }

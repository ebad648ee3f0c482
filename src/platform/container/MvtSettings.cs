namespace Norvo.Core;

/// <summary>Who the program is to the services: its number there, and its version.</summary>
public sealed record MvtSettings(string AppId, string AppVersion);

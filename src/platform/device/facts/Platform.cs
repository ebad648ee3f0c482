namespace Norvo.Core.Platform;

public enum Platform { iOS, Android, Amazon, Windows, macOS, Web, Editor, Unknown, NoValue }

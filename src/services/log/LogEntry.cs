namespace Norvo.Mvt.Services.Log;

/// <param name="Level">From "trace" to "error".</param>
public sealed record LogEntry(string Level, Dictionary<string, object?> Entry);

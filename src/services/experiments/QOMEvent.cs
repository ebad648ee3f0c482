namespace Norvo.Mvt.Services.QOM;

/// <summary>Something that the player saw or did in an experiment.</summary>
/// <param name="Payload">That of the assignment.</param>
public sealed record QOMEvent(
    string Experiment, QOMEventType Type, string Payload, IReadOnlyDictionary<string, string>? Attributes = null);

public enum QOMEventType { View, Result }

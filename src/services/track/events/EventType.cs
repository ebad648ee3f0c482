namespace Norvo.Mvt.Services.Track;

/// <summary>Which way an event goes.</summary>
public enum EventType { Jtrack, Eventbus }

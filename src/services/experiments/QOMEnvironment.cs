namespace Norvo.Mvt.Services.QOM;

/// <summary>Whose experiments count.</summary>
public enum QOMEnvironment { Production, Staging, Development }

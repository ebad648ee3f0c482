namespace Norvo.Mvt.Services.Common;

/// <summary>Which of the installations of the servers.</summary>
public enum NorvoServicesEnvironment { Production, Staging, Internal, GlobalAccelerator }

namespace Norvo.Mvt.Services.Identity;

/// <summary>Which installation of the identity service, below the address of all services.</summary>
public enum ServiceEnvironment { Production, Staging, Staging2, Staging3 }

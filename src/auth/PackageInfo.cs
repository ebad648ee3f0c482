namespace Norvo.Authentication;

/// <summary>Reports to the servers look this class up by name.</summary>
public static class PackageInfo
{
    public const string PackageName = "Norvo.Authentication";
    public const string PackageVersion = Core.PackageInfo.PackageVersion;
}

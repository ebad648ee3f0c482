namespace Norvo.Core;

/// <summary>A package as reports name it.</summary>
public sealed record PackageVersionIdentifier(Version Version, string Id);

/// <summary>The packages of this program and their common version, with the texts that reports carry.</summary>
public sealed record ReleaseInfo(Version MvtVersion, IReadOnlyCollection<PackageVersionIdentifier> Packages)
{
    public string VersionStatString => $"{MvtVersion.Major}-{MvtVersion.Minor}-{MvtVersion.Build}";

    /// <summary>In the order of the ids.</summary>
    public string PackageStatString => string.Join(
        ';', Packages.OrderBy(each => each.Id, StringComparer.Ordinal).Select(each => $"{each.Id}-{each.Version}"));
}

using Norvo.Core.Util;

namespace Norvo.Core;

/// <summary>Finds out which packages this program is made of, by their information classes.</summary>
public static class MvtReleaseInfo
{
    /// <summary>Stands in when no package tells its version.</summary>
    public static readonly Version CurrentMvtVersion = new(2025, 2, 0);

    public static ReleaseInfo GetInfo()
    {
        PackageVersionIdentifier[] packages =
        [
            .. from entry in PackageDataManager.PackageClassNameToAnalyticsIdDictionary
               let version = VersionOf(KnownTypes.Find(entry.Key))
               where version is not null
               select new PackageVersionIdentifier(version, entry.Value),
        ];
        return new(packages.Max(each => each.Version) ?? CurrentMvtVersion, packages);
    }

    private static Version? VersionOf(Type? packageInfo) =>
        Version.TryParse(packageInfo?.GetField("PackageVersion")?.GetRawConstantValue() as string, out var version)
            ? version
            : null;
}

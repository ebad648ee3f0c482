// Every service says who it is; reports to the servers look these classes up by name.
namespace Norvo.Mvt.Services.Common
{
    /// <summary>
    /// The name has to stay as it is, since the look-up goes by it. MvtDependencyServicesCommon
    /// hands this class to KnownTypes; written there without a namespace, PackageInfo means this
    /// one, because both are in the same namespace.
    /// </summary>
    public static class PackageInfo
    {
        /// <summary>
        /// Repeats the namespace by hand, so a renamed namespace needs the same change here.
        /// </summary>
        public const string PackageName = "Norvo.Mvt.Services.Common";
        /// <summary>
        /// A constant made from another constant is fixed when compiling: after a new version in
        /// Core, whatever uses this has to be built again.
        /// </summary>
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Identity
{
    /// <summary>
    /// Shares its short name with the other classes here; only the namespace tells them apart, so
    /// code outside it needs the full name or a using.
    /// </summary>
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.Identity";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Messaging
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.Messaging";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Track
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.Track";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.QOM
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.QOM";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Storage
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.Storage";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.LeaderboardV2
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.LeaderboardV2";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Eventbus
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Mvt.Services.Eventbus";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Mvt.Services.Log
{
    public static class PackageInfo
    {
        /// <summary>
        /// Nothing checks this text against the namespace, so a slip compiles without complaint.
        /// </summary>
        public const string PackageName = "Norvo.Mvt.Services.Log";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

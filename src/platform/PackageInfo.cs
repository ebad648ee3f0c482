// Every part of the platform says who it is; reports to the servers look these classes up by name.
namespace Norvo.Core.Build
{
    /// <summary>
    /// Shares its simple name with the classes below; only the namespace tells them apart.
    /// PlatformHost.Start lists each of them, and a new one has to be added there to be found by
    /// name.
    /// </summary>
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Build";
        /// <summary>
        /// A number of its own: unlike the versions below, it doesn't follow Core.PackageInfo and
        /// has to be changed here.
        /// </summary>
        public const string PackageVersion = "2.0.2";
    }
}

namespace Norvo.Core.CustomCoroutines.Engine
{
    public static class PackageInfo
    {
        /// <summary>
        /// Repeats the namespace as text. Nothing links the two, so a renamed namespace needs this
        /// changed by hand.
        /// </summary>
        public const string PackageName = "Norvo.Core.CustomCoroutines.Engine";
        /// <summary>
        /// Core leads to Norvo.Core. Without it, PackageInfo would mean this very class, and a
        /// constant can't be defined by itself. Being constant, the value is copied into code at
        /// compile time: after a change, whatever uses it must be compiled again.
        /// </summary>
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.EngineUtil
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.EngineUtil";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.JLogger.Engine
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.JLogger.Engine";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Net
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Net";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Net.Engine
{
    /// <summary>
    /// Separate from Norvo.Core.Net above: each has its own name and its own line in
    /// PlatformHost.Start.
    /// </summary>
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Net.Engine";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Performance
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Performance";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Platform
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Platform";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Platform.Engine
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Platform.Engine";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Tasks.Engine
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Tasks.Engine";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.WebSocket
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.WebSocket";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.WebSocket.Engine
{
    /// <summary>
    /// Also listed apart from Norvo.Core.WebSocket, though both take the same version.
    /// </summary>
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.WebSocket.Engine";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

// Every part of the core says who it is; reports to the servers look these classes up by name.
namespace Norvo.Core
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core";
        /// <summary>
        /// The one place to raise the version: the classes below take theirs from this constant. As
        /// a const it is compiled into the assemblies that use it, so those must be rebuilt to see
        /// a new value.
        /// </summary>
        public const string PackageVersion = "2026.1.0";
    }
}

namespace Norvo.Core.ErrorHandling
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.ErrorHandling";
        /// <summary>
        /// A plain PackageInfo would mean this class itself here; Core is found from the enclosing
        /// Norvo namespace and leads to the class above.
        /// </summary>
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.JsonUtil
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.JsonUtil";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.JLogger
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.JLogger";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Util
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Util";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.Tasks
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.Tasks";
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

namespace Norvo.Core.CustomCoroutines
{
    public static class PackageInfo
    {
        public const string PackageName = "Norvo.Core.CustomCoroutines";
        /// <summary>
        /// Being built from another constant, this is one too, and can stand where the language
        /// demands one, as in attributes.
        /// </summary>
        public const string PackageVersion = Core.PackageInfo.PackageVersion;
    }
}

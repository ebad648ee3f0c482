namespace Norvo.Core;

public sealed partial class Mvt
{
    /// <summary>Says of a package that, where one other is registered, a third one is expected too. Both are given by
    /// the id of their package, a dot and the name of their class.</summary>
    [AttributeUsage(AttributeTargets.Class, AllowMultiple = true, Inherited = false)]
    public sealed class DependencyUnionExpectedAttribute(string ifPresent, string thenRequired, bool isRequired)
        : Attribute
    {
        public string IfPresentPackageName { get; } = Split(ifPresent).Package;

        public string IfPresentDependencyClassName { get; } = Split(ifPresent).Class;

        public string ThenRequiredPackageName { get; } = Split(thenRequired).Package;

        public string ThenRequiredDependencyClassName { get; } = Split(thenRequired).Class;

        /// <summary>Whether the build fails without it; else there is only a warning.</summary>
        public bool IsRequired { get; } = isRequired;

        internal string Describe(Type package, string verb) =>
            $"The class {package.Name} {verb} {ThenRequiredDependencyClassName} if {IfPresentDependencyClassName} is "
            + $"registered. Please either register the package {ThenRequiredPackageName} containing "
            + $"{ThenRequiredDependencyClassName} or remove the package {IfPresentPackageName} containing "
            + IfPresentDependencyClassName;

        private static (string Package, string Class) Split(string name)
        {
            var dot = name.LastIndexOf('.');
            return (name[..Math.Max(dot, 0)], name[(dot + 1)..]);
        }
    }
}

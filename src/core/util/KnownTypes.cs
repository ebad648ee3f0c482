using System.Collections.Concurrent;

namespace Norvo.Core.Util;

/// <summary>The types that may be found by name. Upper projects add theirs in the first line of the program, for a
/// name that was not found once is not looked for again.</summary>
public static class KnownTypes
{
    private static readonly ConcurrentDictionary<string, Type> Types = new();

    static KnownTypes() => Add(
        typeof(Core.PackageInfo),
        typeof(ErrorHandling.PackageInfo),
        typeof(JsonUtil.PackageInfo),
        typeof(JLogger.PackageInfo),
        typeof(PackageInfo),
        typeof(Tasks.PackageInfo),
        typeof(CustomCoroutines.PackageInfo));

    /// <summary>In the order of their names.</summary>
    public static IEnumerable<Type> All =>
        Types.OrderBy(each => each.Key, StringComparer.Ordinal).Select(each => each.Value);

    public static void Add(params ReadOnlySpan<Type> types)
    {
        foreach (var type in types)
            Types[NameOf(type)] = type;
    }

    public static Type? Find(string name) => Types.GetValueOrDefault(name);

    /// <summary>Namespace and class, nested classes joined by a dot, without generic arguments.</summary>
    public static string NameOf(Type type)
    {
        var name = type.Name.Split('`')[0];
        return type.DeclaringType is { } outer ? $"{NameOf(outer)}.{name}"
            : type.Namespace is { } space ? $"{space}.{name}"
            : name;
    }
}

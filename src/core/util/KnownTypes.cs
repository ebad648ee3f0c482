using System.Collections.Concurrent;

namespace Norvo.Core.Util;

/// <summary>The types that may be found by name. Upper projects add theirs in the first line of the program, for a
/// name that was not found once is not looked for again.</summary>
public static class KnownTypes
{
    private static readonly ConcurrentDictionary<string, Type> Types = new();

    public static void Add(Type type) => Types[NameOf(type)] = type;

    public static Type? Find(string name) => Types.GetValueOrDefault(name);

    /// <summary>Namespace and class, nested classes joined by a dot, without generic arguments.</summary>
    public static string NameOf(Type type)
    {
        var name = type.Name;
        var generic = name.IndexOf('`');
        if (generic >= 0)
            name = name[..generic];
        return type.DeclaringType is { } outer ? $"{NameOf(outer)}.{name}"
            : type.Namespace is { } space ? $"{space}.{name}"
            : name;
    }
}

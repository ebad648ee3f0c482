using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>Finds optional parts of the program by name, among the <see cref="KnownTypes"/> and nowhere else. What
/// is absent is an ordinary answer, and it stays absent. Never ask for a name that came from outside.</summary>
public static class ReflectionHelper
{
    private static readonly AutoCache<string, Type?> TypeCache = new(KnownTypes.Find);

    private static readonly AutoCache<string, AutoCache<string, MethodInfo?>> StaticMethodCache =
        new(typeName => new(methodName =>
            TryResolveType(typeName, out var type) ? type.GetMethod(methodName) : null));

    public static bool TryResolveType(string qualifiedTypeName, [NotNullWhen(true)] out Type? type) =>
        (type = TypeCache[qualifiedTypeName]) is not null;

    /// <summary>A name that several methods share raises an error.</summary>
    public static bool TryResolveStaticMethod(
        string qualifiedTypeName, string methodName, [NotNullWhen(true)] out MethodInfo? method) =>
        (method = StaticMethodCache[qualifiedTypeName][methodName]) is not null;

    /// <summary>True when there is such a property; a value that is no <typeparamref name="T"/> reads as the default.
    /// </summary>
    public static bool TryGetProperty<T>(string qualifiedTypeName, string propertyName, out T? value)
    {
        value = default;
        if (!TryResolveType(qualifiedTypeName, out var type)
            || type.GetProperty(propertyName, BindingFlags.Public | BindingFlags.Static) is not { } property)
            return false;
        if (property.GetValue(null) is T found)
            value = found;
        return true;
    }

    public static bool TryResolve<T>(
        string qualifiedTypeName, [NotNullWhen(true)] out T? result, params object?[] args)
        where T : class
    {
        result = null;
        return TryResolveType(qualifiedTypeName, out _)
            && JLoggerReflectionHelper.TryResolve(qualifiedTypeName, out result, args);
    }
}

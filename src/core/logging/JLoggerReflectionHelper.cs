using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using Norvo.Core.Util;

namespace Norvo.Core.JLogger;

/// <summary>Finds parts of the program that may be absent. An absent one is an ordinary answer, never an error.
/// </summary>
public static class JLoggerReflectionHelper
{
    public static bool TryResolve<T>(
        string qualifiedTypeName, [NotNullWhen(true)] out T? result, params object?[] args)
        where T : class
    {
        result = null;
        try
        {
            if (TryResolveTypeInternal(qualifiedTypeName, out var type))
                result = Activator.CreateInstance(type, args) as T;
        }
        catch (Exception)
        {
            // What cannot be created is absent too.
        }
        return result is not null;
    }

    public static bool TryResolveTypeInternal(string qualifiedTypeName, [NotNullWhen(true)] out Type? type) =>
        (type = KnownTypes.Find(qualifiedTypeName)) is not null;

    public static bool TryResolveStaticMethod(
        Type type, string methodName, Type[] argumentTypes, [NotNullWhen(true)] out MethodInfo? method) =>
        (method = type.GetMethod(methodName, argumentTypes)) is not null;
}

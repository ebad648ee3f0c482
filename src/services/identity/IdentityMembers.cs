/*
 * Maps authentication contexts and verification methods between JSON words and their typed values,
 * so that records can share one description for reading and writing. Contexts writes the set as an
 * array of service names and reads it back through Read; a list that reads as null leaves the
 * given value in place.
 */
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Members that several records of this service have.</summary>
internal static class IdentityMembers
{
    /// <summary>The ways of signing in that a token stands for.</summary>
    /// <param name="owner">The record, for the warning about a way that nobody knows.</param>
    public static HashSet<AuthenticationMethod> Contexts(
        this JsonMembers json, HashSet<AuthenticationMethod> value, string owner) => json.Exchange(
        "auth_context", value, output => Write(output, value),
        reader => JsonReaderUtils.ParseList(reader, each => each.ReadString()?.ToString()) is { } names
            ? Read(names, owner)
            : value);

    /// <summary>
    /// The conversion to text dereferences the value, so it relies on Word asking for that text
    /// only when there is a value.
    /// </summary>
    public static VerificationMethod? Method(this JsonMembers json, string key, VerificationMethod? value) => json.Word(
        key, value, method => IdentityServiceUtils.VerificationMethodToString(method!.Value),
        word => IdentityServiceUtils.StringToVerificationMethod(word));

    private static void Write(JsonFragment json, HashSet<AuthenticationMethod> methods)
    {
        json.ObjectKey("auth_context");
        json.ArrayBegin();
        foreach (var method in methods)
            json.Write(IdentityServiceUtils.ToServiceString(method));
        json.ArrayEnd();
    }

    private static HashSet<AuthenticationMethod> Read(List<string?> names, string owner)
    {
        var methods = new HashSet<AuthenticationMethod>();
        // An unknown name is warned about and skipped, so one new sign-in method does not spoil
        // the whole answer. Null is replaced before the lookup because a dictionary throws on a
        // null key. Names that map to the same method collapse in the set.
        foreach (var name in names)
            if (IdentityServiceUtils.LoginTypes.TryGetValue(name ?? "", out var method))
                methods.Add(method);
            else
                Log<IdentityServiceUtils>.Warn(
                    $"Unknown AuthenticationContext '{{0}}' in parsing {owner}", name);
        return methods;
    }
}

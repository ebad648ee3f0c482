using System.Text.RegularExpressions;

namespace Norvo.Core.Net;

/// <summary>Writes addresses and headers for the log, without the values that would let a reader act as the
/// player.</summary>
public static partial class Secrets
{
    private const string Hidden = "***";
    private const string Names = "authori[sz]|cookie|session|token|secret|password";

    /// <summary>Whether the value under this name is one of them.</summary>
    public static bool IsSecret(string name) => SecretName().IsMatch(name);

    /// <summary>Takes any text, also one that is no valid address.</summary>
    public static string HideInUrl(string? url) => SecretInUrl().Replace(url ?? "", Hidden);

    /// <summary>A line for each header.</summary>
    public static string HideInHeaders(string owner, IEnumerable<KeyValuePair<string, string>>? headers) =>
        string.Concat((headers ?? []).Select(each =>
            $"{owner}.header: {each.Key} = {(IsSecret(each.Key) ? Hidden : HideInUrl(each.Value))}\n"));

    [GeneratedRegex(Names, RegexOptions.IgnoreCase)]
    private static partial Regex SecretName();

    /// <summary>The value of a secret query part, and name and password before the host.</summary>
    [GeneratedRegex(
        $@"(?<=[?&;#][^=&;#\s]*({Names})[^=&;#\s]*=)[^&;#\s]+|(?<=//)[^/?#\s]+(?=@)", RegexOptions.IgnoreCase)]
    private static partial Regex SecretInUrl();
}

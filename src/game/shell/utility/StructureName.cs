using System.Globalization;

namespace Tqv.Utility;

public static class StructureName
{
    private const int MaxLength = 11;

    /// <summary>A name for narrow places: "Jonathan S" for Jonathan Smith.</summary>
    public static string Get(string? userName)
    {
        var parts = (userName ?? "").Trim().Split(' ');
        var first = Start(parts[0], MaxLength);
        return parts.Length == 1 ? first : $"{first} {Start(parts[^1], 1)}";
    }

    /// <summary>Characters as the player sees them, so that no emoji is torn apart.</summary>
    private static string Start(string name, int length)
    {
        var characters = new StringInfo(name);
        return characters.LengthInTextElements <= length ? name : characters.SubstringByTextElements(0, length);
    }
}

namespace Norvo.Core.JsonUtil;

/// <summary>Lists and dictionaries of whatever a parser makes of one value.</summary>
public static class JsonReaderUtils
{
    /// <summary>None for null.</summary>
    public static List<T>? ParseList<T>(JsonReader reader, Func<JsonReader, T> parser)
    {
        if (!reader.ReadArrayStart())
            return null;
        var elements = new List<T>();
        for (var more = reader.ReadArrayInitial(); more; more = reader.ReadArrayNext())
            elements.Add(parser(reader));
        return elements;
    }

    /// <summary>None for null. The last of several members with one name counts.</summary>
    public static Dictionary<string, T>? ParseDictionary<T>(JsonReader reader, Func<JsonReader, T> parser)
    {
        if (!reader.ReadObjectStart())
            return null;
        var members = new Dictionary<string, T>();
        while (reader.ReadKey() is { } key)
            members[key.ToString()] = parser(reader);
        return members;
    }
}

using System.Globalization;
using System.Text;
using System.Text.Unicode;

namespace Engine;

/// <summary>The preferences as a text: kind, key and value on a line each, tabs between them, and "end" as the last
/// line, by which a cut file is known.</summary>
internal static class PreferencesText
{
    private const string End = "end";

    public static byte[] Format(Dictionary<string, object> values)
    {
        var text = new StringBuilder();
        foreach (var (key, value) in values)
        {
            var (kind, written) = Write(value);
            text.Append(kind).Append('\t').Append(Escape(key)).Append('\t').Append(written).Append('\n');
        }
        return Encoding.UTF8.GetBytes(text.Append(End).Append('\n').ToString());
    }

    /// <summary>Null for a damaged text.</summary>
    public static Dictionary<string, object>? Parse(byte[] content)
    {
        var text = Encoding.UTF8.GetString(content);
        // A lost block of a disk reads as zeros; those that belong to a value are escaped.
        if (!Utf8.IsValid(content) || text.Contains('\0'))
            return null;
        var values = new Dictionary<string, object>();
        foreach (var line in text.Split('\n'))
        {
            if (line == End)
                return values;
            if (line.Split('\t') is not [var kind, var key, var written] || Read(kind, written) is not { } value)
                return null;
            values[Unescape(key)] = value;
        }
        return null;
    }

    private static (string Kind, string Written) Write(object value) => value switch
    {
        string text => ("string", Escape(text)),
        bool yes => ("bool", yes ? "true" : "false"),
        int number => ("int", number.ToString(CultureInfo.InvariantCulture)),
        long number => ("long", number.ToString(CultureInfo.InvariantCulture)),
        float number => ("float", number.ToString(CultureInfo.InvariantCulture)),
        double number => ("double", number.ToString(CultureInfo.InvariantCulture)),
        _ => throw new ArgumentException($"Preferences hold no {value.GetType()}."),
    };

    private static object? Read(string kind, string written)
    {
        var culture = CultureInfo.InvariantCulture;
        return kind switch
        {
            "string" => Unescape(written),
            "bool" => bool.TryParse(written, out var yes) ? yes : null,
            "int" => int.TryParse(written, NumberStyles.AllowLeadingSign, culture, out var number) ? number : null,
            "long" => long.TryParse(written, NumberStyles.AllowLeadingSign, culture, out var number) ? number : null,
            "float" => float.TryParse(written, NumberStyles.Float, culture, out var number) ? number : null,
            "double" => double.TryParse(written, NumberStyles.Float, culture, out var number) ? number : null,
            _ => null,
        };
    }

    private static string Escape(string text) =>
        text.Replace(@"\", @"\\").Replace("\n", @"\n").Replace("\t", @"\t").Replace("\0", @"\0");

    /// <summary>Parted at the doubled backslashes, each backslash that is left begins a sign of its own.</summary>
    private static string Unescape(string text) => string.Join('\\', Array.ConvertAll(
        text.Split(@"\\"), part => part.Replace(@"\n", "\n").Replace(@"\t", "\t").Replace(@"\0", "\0")));
}

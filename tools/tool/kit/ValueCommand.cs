/*
 * Converts a text to a value of a named type and prints that value as invariant text, so that one
 * sees what a round trip changes. Run finds the converter in Types by the first word and applies
 * it to the second. An unknown type name ends like an unreadable text: a message on the error
 * output and exit code 1.
 */
using Norvo.Core.Util;

namespace Tools.Kit;

public static class ValueCommand
{
    /// <summary>
    /// Has to stand above Command: static fields are initialised in the order of the text, and
    /// Command's help reads Types.Keys.
    /// </summary>
    private static readonly Dictionary<string, Func<string, object>> Types = new()
    {
        ["bool"] = text => ConvertInvariant.ToBoolean(text),
        ["int"] = text => ConvertInvariant.ToInt32(text),
        ["long"] = text => ConvertInvariant.ToInt64(text),
        ["float"] = text => ConvertInvariant.ToSingle(text),
        ["double"] = text => ConvertInvariant.ToDouble(text),
        ["decimal"] = text => ConvertInvariant.ToDecimal(text),
        ["date"] = text => ConvertInvariant.ToDateTime(text),
    };

    public static readonly ToolCommand Command = new(
        "value", "TYPE TEXT", $"a text as a value and as text again; types: {string.Join(", ", Types.Keys)}", Run);

    private static int Run(string[] args)
    {
        try
        {
            if (!Types.TryGetValue(args[0], out var convert))
                throw new FormatException($"\"{args[0]}\" is none of {string.Join(", ", Types.Keys)}.");
            Console.WriteLine(StringUtil.ToStringInvariant(convert(args[1])));
            return 0;
        }
        catch (Exception e) when (e is FormatException or OverflowException)
        {
            Console.Error.WriteLine(e.Message);
            return 1;
        }
    }
}

/*
 * Formats and parses in the invariant culture. The TryParseInvariant overloads choose which
 * notations a type accepts and pass the text to the generic TryParse, which calls the type's own
 * parser. ParseInt, ParseBool and ParseFloat put the caller's default in place of a failed parse,
 * whether the text is null, empty or malformed.
 */
using System.Globalization;
using System.Numerics;

namespace Norvo.Core.Util;

/// <summary>Text of any value, and values of any text, the same on every device. Parsing never fails.</summary>
public static class StringUtil
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public static string ToStringInvariant(object? o) => ConvertInvariant.ToString(o);

    public static string ToStringInvariant(IFormattable formattable, string format) =>
        formattable.ToString(format, Invariant);

    /// <summary>
    /// Whole numbers within range only: "12.5" and "3000000000" both give the default.
    /// </summary>
    public static int ParseInt(string? s, int defaultValue) =>
        TryParseInvariant(s, out int value) ? value : defaultValue;

    /// <summary>
    /// Knows "true" and "false" in any letter case; "1" and "yes" give the default.
    /// </summary>
    public static bool ParseBool(string? s, bool defaultValue) =>
        bool.TryParse(s, out var value) ? value : defaultValue;

    /// <summary>Also takes what people write by hand: a trailing sign, a negative number in parentheses.</summary>
    public static float ParseFloat(string? s, float defaultValue) =>
        float.TryParse(s, NumberStyles.Any, Invariant, out var value) ? value : defaultValue;

    /// <summary>
    /// Spaces around the number and a leading sign are allowed, but "300" does not fit a byte: the
    /// answer is false and the result 0.
    /// </summary>
    public static bool TryParseInvariant(string? s, out byte result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out sbyte result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out short result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out ushort result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out int result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out uint result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out long result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out ulong result) => TryParse(s, NumberStyles.Integer, out result);
    public static bool TryParseInvariant(string? s, out float result) => TryParse(s, Floating, out result);
    public static bool TryParseInvariant(string? s, out double result) => TryParse(s, Floating, out result);
    /// <summary>
    /// Takes thousands separators but no exponent: "1e3" fails here, while the double overload
    /// reads 1000.
    /// </summary>
    public static bool TryParseInvariant(string? s, out decimal result) => TryParse(s, NumberStyles.Number, out result);

    /// <summary>
    /// Narrower than the style of ParseFloat: "(5)" fails with this one, where ParseFloat gives -5.
    /// </summary>
    private const NumberStyles Floating = NumberStyles.Float | NumberStyles.AllowThousands;

    private static bool TryParse<T>(string? s, NumberStyles styles, out T result) where T : struct, INumberBase<T> =>
        T.TryParse(s, styles, Invariant, out result);
}

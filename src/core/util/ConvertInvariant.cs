/*
 * Wraps the platform's conversions so that results do not depend on the culture of the current
 * thread. The object overloads go by the runtime type of the value, while the string overloads
 * parse. Input that does not fit raises the exception of Convert; StringUtil offers parsing that
 * reports failure or takes a default instead. In the other direction, ToString(object) chooses the
 * text by runtime type and sends float and double to the overloads that limit their digits.
 */
using System.Globalization;

namespace Norvo.Core.Util;

/// <summary>Conversions between loosely typed values, texts and fixed types that read the same on every device,
/// whatever its language. An absent value gives the zero of the target.</summary>
public static class ConvertInvariant
{
    private static readonly CultureInfo Invariant = CultureInfo.InvariantCulture;

    public static bool ToBoolean(object? value) => Convert.ToBoolean(value, Invariant);
    /// <summary>
    /// Takes "True" and "False" in any letter case; the text "1" raises a FormatException, although
    /// the number 1 converts to true.
    /// </summary>
    public static bool ToBoolean(string? value) => Convert.ToBoolean(value, Invariant);
    public static byte ToByte(object? value) => Convert.ToByte(value, Invariant);
    public static byte ToByte(string? value) => Convert.ToByte(value, Invariant);
    public static sbyte ToSByte(object? value) => Convert.ToSByte(value, Invariant);
    /// <summary>
    /// Convert.ToSByte hands a null text to the parser, which throws, so null needs its own answer
    /// here.
    /// </summary>
    public static sbyte ToSByte(string? value) => value is null ? (sbyte)0 : Convert.ToSByte(value, Invariant);
    public static short ToInt16(object? value) => Convert.ToInt16(value, Invariant);
    public static short ToInt16(string? value) => Convert.ToInt16(value, Invariant);
    public static ushort ToUInt16(object? value) => Convert.ToUInt16(value, Invariant);
    public static ushort ToUInt16(string? value) => Convert.ToUInt16(value, Invariant);
    /// <summary>
    /// A fraction is rounded with halves going to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
    /// The text "2.5" raises a FormatException.
    /// </summary>
    public static int ToInt32(object? value) => Convert.ToInt32(value, Invariant);
    public static int ToInt32(string? value) => Convert.ToInt32(value, Invariant);
    public static uint ToUInt32(object? value) => Convert.ToUInt32(value, Invariant);
    public static uint ToUInt32(string? value) => Convert.ToUInt32(value, Invariant);
    public static long ToInt64(object? value) => Convert.ToInt64(value, Invariant);
    public static long ToInt64(string? value) => Convert.ToInt64(value, Invariant);
    /// <summary>
    /// An enum member converts by its underlying number, which EnumUtils uses for its bit tests. A
    /// negative number raises an OverflowException.
    /// </summary>
    public static ulong ToUInt64(object? value) => Convert.ToUInt64(value, Invariant);
    public static ulong ToUInt64(string? value) => Convert.ToUInt64(value, Invariant);
    public static float ToSingle(object? value) => Convert.ToSingle(value, Invariant);
    public static float ToSingle(string? value) => Convert.ToSingle(value, Invariant);
    public static double ToDouble(object? value) => Convert.ToDouble(value, Invariant);
    /// <summary>
    /// The comma separates thousands and its position is not checked, so "1,5" reads as 15.
    /// </summary>
    public static double ToDouble(string? value) => Convert.ToDouble(value, Invariant);
    public static decimal ToDecimal(object? value) => Convert.ToDecimal(value, Invariant);
    public static decimal ToDecimal(string? value) => Convert.ToDecimal(value, Invariant);
    public static char ToChar(object? value) => Convert.ToChar(value, Invariant);
    /// <summary>
    /// Needs exactly one character: null raises an ArgumentNullException, an empty or longer text a
    /// FormatException.
    /// </summary>
    public static char ToChar(string value) => Convert.ToChar(value, Invariant);
    public static DateTime ToDateTime(object? value) => Convert.ToDateTime(value, Invariant);
    /// <summary>
    /// The invariant culture puts the month first: "01/02/2024" is the second of January.
    /// </summary>
    public static DateTime ToDateTime(string? value) => Convert.ToDateTime(value, Invariant);

    /// <summary>
    /// Double and float must come before IConvertible, which they also implement; otherwise 0.1 +
    /// 0.2 would be written as "0.30000000000000004" instead of "0.3".
    /// </summary>
    public static string ToString(object? value) => value switch
    {
        null => "",
        double number => ToString(number),
        float number => ToString(number),
        IConvertible convertible => convertible.ToString(Invariant),
        IFormattable formattable => formattable.ToString(null, Invariant),
        _ => value.ToString() ?? "",
    };

    public static string ToString(bool value) => value.ToString();
    public static string ToString(char value) => value.ToString();
    public static string ToString(sbyte value) => value.ToString(Invariant);
    public static string ToString(byte value) => value.ToString(Invariant);
    public static string ToString(short value) => value.ToString(Invariant);
    public static string ToString(ushort value) => value.ToString(Invariant);
    public static string ToString(int value) => value.ToString(Invariant);
    public static string ToString(uint value) => value.ToString(Invariant);
    public static string ToString(long value) => value.ToString(Invariant);
    public static string ToString(ulong value) => value.ToString(Invariant);
    public static string ToString(decimal value) => value.ToString(Invariant);
    /// <summary>
    /// Writes whole seconds without the kind, so fractions and the distinction between UTC and
    /// local time are lost.
    /// </summary>
    public static string ToString(DateTime value) => value.ToString(Invariant);

    /// <summary>At most 7 significant digits, and no negative zero.</summary>
    public static string ToString(float value) => value == 0 ? "0" : value.ToString("G7", Invariant);

    /// <summary>At most 15 significant digits, and no negative zero: the text that servers and signatures expect of
    /// every number the system writes.</summary>
    public static string ToString(double value) => value == 0 ? "0" : value.ToString("G15", Invariant);
}

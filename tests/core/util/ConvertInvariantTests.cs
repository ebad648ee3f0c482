/*
 * Tests that values turn into text, and text into values, in the same way whatever the culture of
 * the device. Tables feed the theories on formatting, on loose conversion to integers and on the
 * kinds of failure. Single tests cover absent text, the forms that each type can be read from, and
 * unknown cultures.
 */
using System.Globalization;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class ConvertInvariantTests
{
    /// <summary>
    /// Doubles show at most 15 significant digits and floats 7, so 1 / 3.0 has fifteen threes and
    /// 0.1f shows no rounding noise. Exponents start at 1E+15 for a double, at 1E+07 for a float
    /// and below 0.0001. Negative zero loses its sign.
    /// </summary>
    public static readonly TheoryData<object?, string> Texts = new()
    {
        { null, "" }, { true, "True" }, { 'x', "x" }, { -5L, "-5" }, { 1.50m, "1.50" }, { DayOfWeek.Friday, "Friday" },
        { 1.0, "1" }, { 0.1, "0.1" }, { 0.1f, "0.1" }, { 1 / 3.0, "0.333333333333333" }, { 1 / 3f, "0.3333333" },
        { 999999999999999.0, "999999999999999" }, { 1e15, "1E+15" }, { 1e7f, "1E+07" },
        { 0.0001, "0.0001" }, { 0.00001, "1E-05" }, { -0.0, "0" }, { -0f, "0" },
        { double.NegativeInfinity, "-Infinity" },
        { new DateTime(2026, 3, 4, 15, 6, 7), "03/04/2026 15:06:07" }, { new TimeSpan(1, 2, 3), "01:02:03" },
    };

    [Theory, MemberData(nameof(Texts))]
    public void Text_is_the_same_on_a_device_of_any_language(object? value, string text)
    {
        foreach (var language in new[] { "en-US", "de-DE", "tr-TR", "ar-SA", "sv-SE" })
        {
            // These cultures differ in such things as decimal sign, minus sign and calendar.
            // German formatting, for example, would turn 0.1 into "0,1".
            CultureInfo.CurrentCulture = CultureInfo.GetCultureInfo(language);
            Assert.Equal(text, StringUtil.ToStringInvariant(value));
        }
    }

    /// <summary>
    /// Halves go to the even neighbour, so 12.5 gives 12 and 13.5 gives 14. 2147483647.4 still
    /// rounds into range, while 2147483647.5 among the failures would round to one above the
    /// maximum.
    /// </summary>
    public static readonly TheoryData<object?, int> Integers = new()
    {
        { null, 0 }, { " -12 ", -12 }, { 12.7, 13 }, { 12.5, 12 }, { 13.5, 14 }, { -12.5m, -12 }, { true, 1 },
        { 'A', 65 }, { 2147483647.4, int.MaxValue }, { DayOfWeek.Friday, 5 },
    };

    [Theory, MemberData(nameof(Integers))]
    public void Loose_values_become_integers(object? value, int number) =>
        Assert.Equal(number, ConvertInvariant.ToInt32(value));

    /// <summary>
    /// Text is held to stricter rules than numbers: "12.0" fails although the double 12.7 is
    /// rounded. 1L &lt;&lt; 31 is 2147483648, one more than an int can hold.
    /// </summary>
    public static readonly TheoryData<object, Type> Failures = new()
    {
        { "12.0", typeof(FormatException) }, { "1,000", typeof(FormatException) }, { "1e3", typeof(FormatException) },
        { 1L << 31, typeof(OverflowException) }, { 2147483647.5, typeof(OverflowException) },
        { new List<object>(), typeof(InvalidCastException) }, { DateTime.MinValue, typeof(InvalidCastException) },
    };

    [Theory, MemberData(nameof(Failures))]
    public void What_is_no_integer_fails_by_its_kind(object value, Type error) =>
        Assert.Throws(error, () => ConvertInvariant.ToInt32(value));

    [Fact]
    public void An_absent_text_is_the_zero_of_every_type_but_a_character()
    {
        string? none = null;
        Assert.False(ConvertInvariant.ToBoolean(none));
        // One sum covers all the number types. The casts are needed because C# cannot add a long
        // to a ulong or a double to a decimal.
        Assert.Equal(0, ConvertInvariant.ToByte(none) + ConvertInvariant.ToSByte(none) + ConvertInvariant.ToInt16(none)
            + ConvertInvariant.ToUInt16(none) + ConvertInvariant.ToInt32(none) + ConvertInvariant.ToUInt32(none)
            + ConvertInvariant.ToInt64(none) + (long)ConvertInvariant.ToUInt64(none) + ConvertInvariant.ToSingle(none)
            + ConvertInvariant.ToDouble(none) + (double)ConvertInvariant.ToDecimal(none));
        Assert.Equal(DateTime.MinValue, ConvertInvariant.ToDateTime(none));
        Assert.Equal("value", Assert.Throws<ArgumentNullException>(() => ConvertInvariant.ToChar(none!)).ParamName);
    }

    [Fact]
    public void Numbers_are_read_in_the_forms_of_their_type()
    {
        // Thousands separators and an exponent are both accepted for a double, so this is 1234.5
        // times 1000. A decimal takes no exponent.
        Assert.Equal(1234500, ConvertInvariant.ToDouble("1,234.5e3"));
        Assert.Throws<FormatException>(() => ConvertInvariant.ToDecimal("1.5e3"));
        Assert.True(ConvertInvariant.ToBoolean(" TRUE "));
        Assert.Throws<FormatException>(() => ConvertInvariant.ToBoolean("1"));

        // Parentheses mark a negative number. The second argument is the fallback for text that
        // cannot be read, as "seven" shows.
        Assert.Equal(-1.5f, StringUtil.ParseFloat("(1.5)", 0));
        Assert.Equal(7, StringUtil.ParseInt("seven", 7));
        // 256 is one above the largest byte. A failed attempt returns false and sets the result to
        // 0.
        Assert.False(StringUtil.TryParseInvariant("256", out byte tooLarge));
        Assert.Equal(0, tooLarge);
        Assert.False(StringUtil.TryParseInvariant(null, out decimal _));
    }

    [Fact]
    public void A_made_up_culture_is_refused()
    {
        Assert.Equal("en-US", CultureUtil.GetCultureInfo("en-US").Name);
        // On some platforms .NET makes up a culture for a well-formed but unknown name, so this
        // refusal cannot be taken for granted.
        Assert.Throws<CultureNotFoundException>(() => CultureUtil.GetCultureInfo("xx-Nowhere"));
    }
}

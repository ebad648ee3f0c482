/*
 * Reads the token that Look found, once ReadToken has moved one character past its start. Strings
 * go on from there, behind the quote, while words and numbers go back to tokenPosition. Each
 * parser leaves position just behind what it read, and failures end in ThrowError, which does not
 * return.
 */
namespace Norvo.Core.JsonUtil;

// What stands in one token: words, texts and numbers, from the token's first character on.
public partial class JsonReader
{
    private const int MinTableExponent = -128;

    private static readonly bool[] WordBreaks = BreaksAt("{}[],:\"");
    private static readonly bool[] NumberBreaks = BreaksAt("}],");
    private static readonly double[] PowersOfTen =
        [.. Enumerable.Range(MinTableExponent, 256).Select(exponent => Math.Pow(10, exponent))];

    private static bool[] BreaksAt(string characters) =>
        [.. Latin.Select(character => char.IsWhiteSpace(character) || characters.Contains(character))];

    private void ParseWord(string word, string expected)
    {
        // A text that ends early, such as "nul", compares as unequal instead of being read past
        // its end.
        if (string.CompareOrdinal(text, tokenPosition, word, 0, word.Length) != 0)
            ThrowError($"Unexpected string when {expected} expected at '{tokenPosition}'");
        position = tokenPosition + word.Length;
    }

    private JsonString ParseString()
    {
        var start = position;
        if (start == text.Length)
            ThrowError("Dummy input string");
        while (position < text.Length)
        {
            var step = text.AsSpan(position).IndexOfAny('"', '\\');
            if (step < 0)
                break;
            position += step + 1;
            if (text[position - 1] == '"')
                return new JsonString(text, start, position - 1 - start);
            // After a backslash the next character is skipped too, so an escaped quote does not
            // end the string. Escapes stay undecoded in the slice.
            position++;
        }
        // A backslash at the very end moves position one past the text; ThrowError cuts the text
        // at position and needs it in range.
        position = text.Length;
        ThrowError("Unbalanced input string");
        return default;
    }

    /// <summary>Counts below zero, because the smallest number has no positive twin.</summary>
    private long ParseInteger(long min, string type, string aType)
    {
        var negative = ParseSign($"Parse{type} failed. Invalid");
        if (TryParse('0'))
        {
            if (!IsAt(NumberBreaks))
                ThrowError($"Leading 0 is detected while parsing {aType} value");
            return 0;
        }

        var value = 0L;
        for (; Digit is var digit and >= 0; position++)
        {
            // Tests before multiplying, so nothing overflows. For int, -214748364 may take an 8,
            // as the limit is -214748364, but not a 9, whose limit is -214748363.
            if (value < (min + digit) / 10)
                ThrowOutOfRange();
            value = value * 10 - digit;
        }
        if (!IsAt(WordBreaks))
            ThrowError($"Unexpected character after {type.ToLowerInvariant()} number");
        // 2147483648 without a sign gets as far as the int minimum, which has no positive
        // counterpart.
        if (!negative && value == min)
            ThrowOutOfRange();
        return negative ? value : -value;

        void ThrowOutOfRange() => ThrowError($"The number exceeds the range of {type.ToLowerInvariant()} type");
    }

    private double ParseNumber()
    {
        var negative = ParseSign("Invalid");
        if (TryParse('0'))
        {
            if (IsAt(NumberBreaks))
                return 0;
            if (text[position] != '.')
                ThrowError("Leading 0 is detected while parsing a number");
        }

        // The value is mantissa times a power of ten: "12.5e2" gives 125 and -1 + 2 = 1, hence
        // 1250.
        var mantissa = 0L;
        var exponent = 0;
        ParseDigits(0);
        if (TryParse('.'))
            ParseDigits(1);
        if (TryParse('e') || TryParse('E'))
            exponent += ParseExponent();
        if (!IsAt(WordBreaks))
            ThrowError("Unexpected character after number");

        // A zero mantissa skips the power, since "0.0e999" would multiply 0 by infinity and give
        // NaN.
        var value = mantissa == 0 ? 0 : mantissa * PowerOfTen(exponent);
        return negative ? -value : value;

        // Digits beyond the precision of a double only count.
        void ParseDigits(int places)
        {
            for (; Digit is var digit and >= 0; position++)
            {
                if (mantissa < long.MaxValue / 100)
                {
                    mantissa = mantissa * 10 + digit;
                    exponent -= places;
                }
                else
                {
                    // A dropped digit before the point still makes the number ten times larger, so
                    // the exponent grows by 1; after the point it adds 0.
                    exponent += 1 - places;
                }
            }
        }
    }

    private int ParseExponent()
    {
        // Capping here keeps the next step, at most 1,000,000,009, within an int however many
        // digits follow.
        const int unreachable = 100_000_000;
        var negative = TryParse('-');
        TryParse('+');
        var exponent = 0;
        for (; Digit is var digit and >= 0; position++)
            exponent = Math.Min(exponent * 10 + digit, unreachable);
        return negative ? -exponent : exponent;
    }

    /// <summary>
    /// The table covers -128 to 127, so exponent 1 is at index 129; others are computed.
    /// </summary>
    private static double PowerOfTen(int exponent) =>
        exponent - MinTableExponent is var index and >= 0 && index < PowersOfTen.Length
            ? PowersOfTen[index]
            : Math.Pow(10, exponent);

    /// <summary>The digit here, or a negative number.</summary>
    private int Digit => position < text.Length && char.IsAsciiDigit(text[position]) ? text[position] - '0' : -1;

    /// <summary>
    /// The end of the text counts as a break, characters beyond the table do not.
    /// </summary>
    private bool IsAt(bool[] breaks) =>
        position == text.Length || text[position] < breaks.Length && breaks[text[position]];

    private bool TryParse(char character)
    {
        if (position == text.Length || text[position] != character)
            return false;
        position++;
        return true;
    }

    /// <summary>Whether the number is negative. A digit follows.</summary>
    private bool ParseSign(string failure)
    {
        position = tokenPosition;
        if (!TryParse('-'))
            return false;
        if (position == text.Length)
            ThrowError("Unexpected end of json after the '-' sign");
        if (Digit < 0)
            ThrowError($"{failure} char '{text[position]}' immediately after a sign char");
        return true;
    }
}

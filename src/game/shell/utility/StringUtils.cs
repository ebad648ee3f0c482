using System.Diagnostics.CodeAnalysis;
using System.Text;
using Norvo.Core.Util;

namespace Tqv.Utility;

public static class StringUtils
{
    /// <summary>The SHA-1 digest of the text in capital hexadecimal digits; stored puzzles are known by it.</summary>
    public static string DigestToHex(string text) =>
        Convert.ToHexString(CryptoUtil.ComputeSHA1Hash(Encoding.UTF8.GetBytes(text)));

    /// <summary>"st", "nd", "rd" or "th".</summary>
    public static string OrdinalSuffix(int n) => (n % 100, n % 10) switch
    {
        (11 or 12 or 13, _) => "th",
        (_, 1) => "st",
        (_, 2) => "nd",
        (_, 3) => "rd",
        _ => "th",
    };

    /// <summary>Two lines of about the same length. False when there is no space to part them at.</summary>
    public static bool Bisect(
        string text, [NotNullWhen(true)] out string? line1, [NotNullWhen(true)] out string? line2) =>
        Cut(text, 1 / 2f, out line1, out line2);

    /// <summary>Three lines of about the same length. False when there are too few spaces.</summary>
    public static bool Trisect(
        string text, [NotNullWhen(true)] out string? line1, [NotNullWhen(true)] out string? line2,
        [NotNullWhen(true)] out string? line3)
    {
        line2 = line3 = null;
        return (Cut(text, 1 / 3f, out line1, out var others) && Bisect(others, out line2, out line3))
            || (Cut(text, 2 / 3f, out others, out line3) && Bisect(others, out line1, out line2));
    }

    /// <summary>Finds the space nearest to this fraction of the length; of two, the left one.</summary>
    /// <param name="index">-1 when there is no space.</param>
    public static bool Split(string text, float fraction, out int index)
    {
        if (fraction is not (>= 0 and <= 1))
            throw new ArgumentException("Fractional length must be [0..1]");
        var start = (int)(text.Length * fraction);
        var left = text.LastIndexOf(' ', Math.Min(start, text.Length - 1));
        var right = text.IndexOf(' ', start);
        index = left < 0 || (right >= 0 && right - start < start - left) ? right : left;
        return index >= 0;
    }

    private static bool Cut(
        string text, float fraction, [NotNullWhen(true)] out string? before, [NotNullWhen(true)] out string? after)
    {
        var found = Split(text, fraction, out var index);
        before = found ? text[..index] : null;
        after = found ? text[(index + 1)..] : null;
        return found;
    }
}

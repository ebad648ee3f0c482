using System.Globalization;
using System.Text;
using System.Text.RegularExpressions;

namespace Norvo.GameEngine.UI.Extensions;

/// <summary>Texts as whole characters, also those that take two units of a string.</summary>
public static partial class UnicodeExtensions
{
    /// <summary>Invisible: asks for the coloured form of the character before it.</summary>
    public const int EMOJI_VARIATION_SEQUENCE = 65039;

    /// <summary>Half a pair stands for itself.</summary>
    public static List<int> ToUnicodeCharacterCodes(this string? text)
    {
        var codes = new List<int>();
        for (var index = 0; index < text?.Length; index++)
        {
            var isPair = index + 1 < text.Length && char.IsSurrogatePair(text[index], text[index + 1]);
            var code = isPair ? char.ConvertToUtf32(text[index], text[++index]) : text[index];
            if (code != EMOJI_VARIATION_SEQUENCE)
                codes.Add(code);
        }
        return codes;
    }

    /// <summary>Empty for what is no character.</summary>
    public static string ConvertUTF32IntToString(int utf32) => Rune.IsValid(utf32) ? new Rune(utf32).ToString() : "";

    public static int? ConvertUnicodeHexCodeToInt(string? hexCode) =>
        int.TryParse(hexCode, NumberStyles.HexNumber, CultureInfo.InvariantCulture, out var code) ? code : null;

    /// <summary>The first character of a text.</summary>
    public static int ConvertStringToUTF32Int(string s) => Rune.TryGetRuneAt(s, 0, out var first) ? first.Value : s[0];

    /// <summary>Turns \u0041 into A.</summary>
    public static string UnescapeUnicodeCharacters(this string? text) =>
        Escape().Replace(text ?? "", match => ((char)ConvertUnicodeHexCodeToInt(match.Groups[1].Value)!).ToString());

    [GeneratedRegex(@"\\[Uu]([0-9A-Fa-f]{4})")]
    private static partial Regex Escape();
}

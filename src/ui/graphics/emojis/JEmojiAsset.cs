using System.Globalization;

namespace Norvo.GameEngine.UI.Emojis;

/// <summary>The emojis that the game can show.</summary>
public sealed record JEmojiAsset(Emoji[] Emojis)
{
    /// <summary>Reads a file with one emoji a line: its characters as hexadecimal numbers with "-" between them, the
    /// name of its picture and the number of the atlas that has it.</summary>
    public static JEmojiAsset Read(string file) => new(
    [
        .. from line in File.ReadLines(file)
           let words = line.Split(' ')
           select Emoji(words[0], words[1], words[2]),
    ]);

    private static Emoji Emoji(string characters, string picture, string atlas)
    {
        int[] codes = [.. characters.Split('-').Select(code => int.Parse(code, NumberStyles.HexNumber))];
        return new()
        {
            UnicodeHexCode = characters, RenderedUnicodeHexCode = picture, AtlasIndex = int.Parse(atlas),
            UTF32CharacterCode = codes[0], SurrogateCodes = codes[1..],
        };
    }
}

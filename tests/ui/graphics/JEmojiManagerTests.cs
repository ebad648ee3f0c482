/*
 * Checks how emojis in a text are replaced by sprite tags, removed or counted, and how escapes are
 * decoded. The constructor gives the static JEmojiManager four emojis, two of which begin with the
 * same code point, so the tests can tell a longest match from a first match. A last test reads the
 * real emoji list and its atlases.
 */
using System.Text.RegularExpressions;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Emojis;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.UI.Tests;

public class JEmojiManagerTests
{
    public JEmojiManagerTests() => JEmojiManager.Init(
        new(
        [
            Emoji("flame", 0x1F525), Emoji("woman", 0x1F469), Emoji("chemist", 0x1F469, 0x200D, 0x1F52C),
            Emoji("heart", 0x2764),
        ]),
        Content.PathTo("emojis/"));

    /// <summary>
    /// The chemist is woman, joiner and microscope, and must win over the plain woman. With a
    /// rocket instead, only the woman matches, and the joiner and rocket stay as text. The
    /// variation selector after the first heart disappears with it.
    /// </summary>
    [Theory]
    [InlineData("Streak 🔥!", "Streak {flame}!")]
    [InlineData("👩👩‍🔬🔥", "{woman}{chemist}{flame}")]
    // What only begins like an emoji keeps its other characters.
    [InlineData("👩‍🚀", "{woman}\u200D🚀")]
    [InlineData("❤️ ❤", "{heart} {heart}")]
    public void EmojisBecomePictures(string text, string pictures)
    {
        const string tag = "<voffset=-0.2em><size=125%><sprite name=\"$1\"></size></voffset>";

        Assert.Equal(Regex.Replace(pictures, "{(.+?)}", tag), JEmojiManager.ApplyEmojis(text));
        Assert.Equal(Regex.Replace(pictures, "{.+?}", ""), JEmojiManager.RemoveEmojis(text));
    }

    /// <summary>
    /// The check reads text in which emojis are already tags. A limit of 0 means no limit, a space
    /// counts as other text, and an empty text passes.
    /// </summary>
    [Theory]
    [InlineData("🔥🔥", 2, true)]
    [InlineData("🔥🔥", 1, false)]
    [InlineData("🔥🔥", 0, true)]
    [InlineData("🔥 🔥", 2, false)]
    [InlineData("", 1, true)]
    public void ATextOfEmojisAloneIsRecognised(string text, int most, bool isOnlyEmojis) =>
        Assert.Equal(isOnlyEmojis, JEmojiManager.IsStringOnlyEmojis(JEmojiManager.ApplyEmojis(text), most));

    [Theory]
    [InlineData(@"\u0041\U00e9", "Aé")]
    [InlineData(@"\u041 \uD83D\uDD25", @"\u041 🔥")]
    public void EscapesBecomeCharacters(string text, string characters) =>
        Assert.Equal(characters, text.UnescapeUnicodeCharacters());

    [Fact]
    public void EveryEmojiOfTheGameHasItsPicture()
    {
        var emojis = JEmojiAsset.Read(Content.PathTo("emojis/Emojis.txt")).Emojis;

        Assert.All(emojis, emoji =>
        {
            var atlas = JSpriteAsset.Read(Content.PathTo($"emojis/EmojiAtlas{emoji.AtlasIndex}.txt"), emoji.AtlasIndex);
            Assert.False(atlas.Find(emoji.RenderedUnicodeHexCode)!.Picture.IsMissing);
        });
    }

    /// <summary>
    /// The picture name goes into RenderedUnicodeHexCode, which ends up as the sprite name in the
    /// tag. Despite its name, SurrogateCodes takes the whole code points that follow the first,
    /// such as 0x1F52C.
    /// </summary>
    private static Emoji Emoji(string picture, int first, params int[] others) => new()
    {
        UnicodeHexCode = "", RenderedUnicodeHexCode = picture, UTF32CharacterCode = first, SurrogateCodes = others,
    };
}

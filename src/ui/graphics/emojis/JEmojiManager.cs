/*
 * Replaces emojis in a text with rich-text sprite tags, or drops them, and loads the atlases that
 * those tags need on demand. Init has to run first, as it sets the path prefix and the lookup;
 * until then the text comes back unchanged and an error is logged. ApplyEmojis and RemoveEmojis
 * share one scan, Replace, which asks FindValidEmoji for a match at each place. The atlases gather
 * in the static EmojiAtlas and its fallbacks until ClearAtlasData drops them.
 */
using System.Text;
using Norvo.Core.JLogger;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.GameEngine.UI.Emojis;

/// <summary>Turns emojis into tags that show their pictures. For the main thread.</summary>
public static class JEmojiManager
{
    private const string OpenTag = "<voffset=-0.2em><size=125%>";
    private const string CloseTag = "</size></voffset>";

    private static string? atlasPath;

    /// <summary>The emojis by their first character.</summary>
    private static ILookup<int, Emoji>? emojis;

    /// <summary>The first one that was needed; others are among its fallbacks.</summary>
    public static JSpriteAsset? EmojiAtlas { get; set; }

    private static LoggerBase Log => LoggerFactory.Instance.ForType(typeof(JEmojiManager));

    /// <param name="emojiAssetsPath">How the names of the files of the atlases begin.</param>
    public static void Init(JEmojiAsset emojiAsset, string emojiAssetsPath)
    {
        atlasPath = emojiAssetsPath;
        // Several emojis may begin with the same character, and a character that begins none gives
        // an empty group instead of an exception.
        emojis = emojiAsset.Emojis.ToLookup(emoji => emoji.UTF32CharacterCode);
    }

    public static string ApplyEmojis(string text) => Replace(text, emoji =>
    {
        LoadEmojiAtlasIfNeeded(emoji.AtlasIndex);
        return $"{OpenTag}<sprite name=\"{emoji.RenderedUnicodeHexCode}\">{CloseTag}";
    });

    public static string RemoveEmojis(string text) => Replace(text, _ => "");

    public static bool IsCharacterAnEmoji(int characterCode) => IsReady() && emojis!.Contains(characterCode);

    /// <summary>Whether a text that went through <see cref="ApplyEmojis"/> shows nothing else.</summary>
    /// <param name="maxNumberOfEmojis">0 or less: any number.</param>
    public static bool IsStringOnlyEmojis(string text, int maxNumberOfEmojis)
    {
        // The wrapper has four tags and the sprite is one more, so each emoji makes five: 10 tags
        // count as 2 emojis.
        var tagsOfEmoji = 1 + (OpenTag + CloseTag).Count(character => character == '<');
        var tags = 0;
        var isInTag = false;
        foreach (var character in text)
        {
            // Even a space between two tags ends the check; an empty text never gets here and
            // passes.
            if (!isInTag && character != '<')
                return false;
            if (!isInTag)
                tags++;
            isInTag = character != '>';
        }
        return maxNumberOfEmojis < 1 || tags / tagsOfEmoji <= maxNumberOfEmojis;
    }

    public static void ClearAtlasData()
    {
        EmojiAtlas?.FallbackSpriteAssets.Clear();
        EmojiAtlas = null;
    }

    private static bool IsReady()
    {
        if (emojis is null)
            Log.Error("No emoji data loaded. Did you forget to initialize JEmojiManager?");
        return emojis is not null;
    }

    private static string Replace(string text, Func<Emoji, string> replacement)
    {
        if (!IsReady())
            return text;
        // The codes come without the variation selector 65039, so an emoji matches with or without
        // it, and the result lacks it too.
        var codes = text.ToUnicodeCharacterCodes();
        var result = new StringBuilder();
        for (var index = 0; index < codes.Count; index++)
        {
            if (FindValidEmoji(codes, index) is { } emoji)
            {
                result.Append(replacement(emoji));
                // The loop steps over the first code itself: a sequence of 3 codes skips 2 here.
                index += emoji.SurrogateCodes.Length;
            }
            else
            {
                result.Append(UnicodeExtensions.ConvertUTF32IntToString(codes[index]));
            }
        }
        return result.ToString();
    }

    /// <summary>The longest emoji that stands there whole.</summary>
    private static Emoji? FindValidEmoji(List<int> codes, int index) => emojis![codes[index]]
        .Where(emoji => codes.Skip(index + 1).Take(emoji.SurrogateCodes.Length).SequenceEqual(emoji.SurrogateCodes))
        .MaxBy(emoji => emoji.SurrogateCodes.Length);

    private static void LoadEmojiAtlasIfNeeded(int atlasIndex)
    {
        // The first atlas becomes the main one and others its fallbacks, one for each index. A
        // failed load stores nothing, so the next emoji of that atlas tries the file again.
        if (EmojiAtlas is null)
            EmojiAtlas = LoadEmojiAtlas(atlasIndex);
        else if (EmojiAtlas.EmojiAtlasIndex != atlasIndex
            && EmojiAtlas.FallbackSpriteAssets.All(atlas => atlas.EmojiAtlasIndex != atlasIndex)
            && LoadEmojiAtlas(atlasIndex) is { } another)
            EmojiAtlas.FallbackSpriteAssets.Add(another);
    }

    private static JSpriteAsset? LoadEmojiAtlas(int atlasIndex)
    {
        var file = $"{atlasPath}EmojiAtlas{atlasIndex}.txt";
        if (File.Exists(file))
            return JSpriteAsset.Read(file, atlasIndex);
        Log.WarnParams("Unable to load EmojiAtlas{0} from Resources", atlasIndex);
        Log.ErrorParams(
            "Unable to load EmojiAtlas{0} from AssetBundle or Resources.  Did you forget to initialize JEmojiManager?",
            atlasIndex);
        return null;
    }
}

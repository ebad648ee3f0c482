using Engine;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>Pictures that can stand among letters, by the names that sprite tags use.</summary>
public class JSpriteAsset
{
    /// <param name="Color">What white art takes on.</param>
    public sealed record Entry(PictureSource Picture, SKColor Color);

    public Dictionary<string, Entry> Sprites { get; init; } = [];

    /// <summary>Asked for the names that this one does not have.</summary>
    public List<JSpriteAsset> FallbackSpriteAssets { get; } = [];

    /// <summary>For pictures that don't carry their own opacity; all of ours do.</summary>
    public PictureSource? alphaTexture { get; set; }

    /// <summary>Which of the emoji atlases it is.</summary>
    public int EmojiAtlasIndex { get; init; }

    /// <summary>Reads a file with one picture a line: its name, the piece of art, and the colour of art that is
    /// white.</summary>
    public static JSpriteAsset Read(string file, int emojiAtlasIndex) => new()
    {
        EmojiAtlasIndex = emojiAtlasIndex,
        Sprites = File.ReadLines(file).Select(line => line.Split(' ')).ToDictionary(words => words[0], words =>
            new Entry(Pictures.Get(words[1]), words.Length > 2 ? SKColor.Parse(words[2]) : SKColors.White)),
    };

    public Entry? Find(string name) =>
        Sprites.TryGetValue(name, out var sprite)
            ? sprite
            : FallbackSpriteAssets.Select(each => each.Find(name)).FirstOrDefault(each => each is not null);
}

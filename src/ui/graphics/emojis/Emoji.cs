namespace Norvo.GameEngine.UI.Emojis;

/// <summary>A character, or a sequence of them, that shows as a picture.</summary>
public sealed record Emoji
{
    public required string UnicodeHexCode { get; init; }

    /// <summary>The name of its picture in the atlas.</summary>
    public required string RenderedUnicodeHexCode { get; init; }

    /// <summary>The first character of the sequence.</summary>
    public required int UTF32CharacterCode { get; init; }

    /// <summary>Those that follow it.</summary>
    public int[] SurrogateCodes { get; init; } = [];

    public int AtlasIndex { get; init; }
}

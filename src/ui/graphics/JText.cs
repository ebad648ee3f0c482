using System.Numerics;
using System.Text;
using Engine;
using Norvo.GameEngine.UI.Emojis;
using Norvo.GameEngine.UI.Extensions;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>A text in the rectangle of its node, with tags for parts that look different, pictures and links. What the
/// game's font lacks comes from other fonts.</summary>
public class JText : JGraphic, ILayoutElement
{
    private string? shownText;
    private TextStyle shownStyle = new();
    private SKColorF? lastColor;
    private bool readsTags = true;
    private TextRun[]? runs;
    private TextLayout? layout;
    private SKSize layoutSize;
    private SKSize? freeSize;
    private (float Width, float Height)? wrapped;

    public JText() => color = shownStyle.Color;

    public JText(string? text, TextStyle style)
    {
        this.style = style;
        this.text = text;
    }

    /// <summary>Raised after every new text.</summary>
    public event Action? OnTextChanged;

    /// <summary>With <see cref="UseEmojis"/> it answers the tags that took the place of emojis.</summary>
    public string? text
    {
        get => shownText;
        set
        {
            if (value == shownText)
                return;
            color = lastColor ?? color;
            shownText = value;
            if (UseEmojis && richText)
            {
                shownText = JEmojiManager.ApplyEmojis(value.UnescapeUnicodeCharacters());
                AddEmojiSpriteAsset();
            }
            Refresh();
            OnTextChanged?.Invoke();
        }
    }

    /// <summary>A text that was made invisible with a clear colour gets its last one back with the next text.</summary>
    public override SKColorF color
    {
        get => base.color;
        set
        {
            if (!value.Matches(ColorMath.Clear))
                lastColor = value;
            base.color = value;
        }
    }

    /// <summary>Its colour is <see cref="color"/>: setting one sets the other.</summary>
    public TextStyle style
    {
        get => shownStyle with { Color = (SKColor)color };
        set
        {
            color = value.Color;
            if (SetPropertyUtility.SetClass(ref shownStyle, value))
                Refresh();
        }
    }

    public float fontSize { get => shownStyle.Size; set => style = style with { Size = value }; }

    /// <summary>False shows tags as they were typed. Names of players always need that.</summary>
    public bool richText
    {
        get => readsTags;
        set
        {
            if (SetPropertyUtility.SetStruct(ref readsTags, value))
                Refresh();
        }
    }

    /// <summary>The pictures that its sprite tags can name.</summary>
    public JSpriteAsset? spriteAsset { get; set; }

    /// <summary>Texts set from now on show pictures in place of emojis, also of those written as \u2B50.</summary>
    public bool UseEmojis { get; set; }

    /// <summary>Shows a sign for each character that the game's font lacks.</summary>
    public bool DisableEngineTextFallback { get; set; }

    /// <summary>A text that needs other fonts shrinks until it fits.</summary>
    public bool EngineTextFallbackBestFit { get; set; }

    /// <summary>The name of its font within the skin <see cref="skinRef"/>.</summary>
    public string? fontRef { get; set; }

    public string? skinRef { get; set; }

    /// <summary>The name of its colour within the skin <see cref="colorSkinRef"/>.</summary>
    public string? colorRef { get; set; }

    public string? colorSkinRef { get; set; }

    /// <summary>The name of its gradient within the skin <see cref="gradientSkinRef"/>.</summary>
    public string? gradientRef { get; set; }

    public string? gradientSkinRef { get; set; }

    /// <summary>It has characters from other fonts than the game's.</summary>
    public bool IsUsingEngineText => !DisableEngineTextFallback && !HasCharacters(text);

    /// <summary>In its full size, on one line where it has no line breaks of its own.</summary>
    public float preferredWidth => (freeSize ??= Measure(float.PositiveInfinity)).Width;

    /// <summary>In its full size and at its present width.</summary>
    public float preferredHeight
    {
        get
        {
            var width = preferredWidth;
            if (!shownStyle.Wrap || Node.Size.X >= width)
                return freeSize!.Value.Height;
            if (wrapped is not { } known || known.Width != Node.Size.X)
                wrapped = known = (Node.Size.X, Measure(Node.Size.X).Height);
            return known.Height;
        }
    }

    /// <summary>How it stands in its node.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = new SKSize(Node.Size.X, Node.Size.Y);
            if (layout is null || layoutSize != size)
                layout = new(Runs, StyleInBox, size.Width, size.Height);
            layoutSize = size;
            return layout;
        }
    }

    LayoutSize ILayoutElement.Width => new(0, preferredWidth, -1);

    LayoutSize ILayoutElement.Height => new(0, preferredHeight, -1);

    private TextRun[] Runs =>
        runs ??= readsTags && shownText?.Contains('<') == true
            ? RichText.Read(shownText, shownStyle, spriteAsset)
            : [shownText ?? ""];

    private TextStyle StyleInBox => shownStyle with
    {
        OwnFontOnly = DisableEngineTextFallback,
        SmallestSize = EngineTextFallbackBestFit && IsUsingEngineText ? 1 : shownStyle.SmallestSize,
    };

    /// <summary>Whether the game's font has all characters of a text.</summary>
    public bool HasCharacters(string? text)
    {
        var font = Fonts.Get(shownStyle.Weight, shownStyle.Italic);
        return (text ?? "").EnumerateRunes().All(each => IsIgnoredCharacter(each) || font.Has(each.Value));
    }

    /// <summary>Controls, spaces and invisible marks show nothing, so no font needs to have them.</summary>
    public static bool IsIgnoredCharacter(Rune ch) => ch.Value is < 32 or >= 0x2000 and <= 0x200F;

    /// <summary>What the link tag under a point of the screen (pixels, y upwards) names.</summary>
    public string? FindLink(Vector2 screenPoint) => Layout.LinkAt(Node.FromScreen(screenPoint));

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var tintOfParts = tint.WithAlpha(tint.Alpha * color.Alpha);
        Layout.Draw(canvas, default, (SKColor)color.Times(tint), (SKColor)tintOfParts);
    }

    private SKSize Measure(float width) =>
        string.IsNullOrEmpty(shownText)
            ? default
            : new TextLayout(Runs, StyleInBox with { SmallestSize = null, Ellipsis = false }, width).Size;

    private void AddEmojiSpriteAsset()
    {
        var atlas = JEmojiManager.EmojiAtlas;
        if (spriteAsset is null)
            spriteAsset = atlas;
        else if (atlas is not null && atlas != spriteAsset && !spriteAsset.FallbackSpriteAssets.Contains(atlas))
            spriteAsset.FallbackSpriteAssets.Add(atlas);
    }

    private void Refresh()
    {
        runs = null;
        layout = null;
        freeSize = null;
        wrapped = null;
        RedrawAndLayOut();
    }
}

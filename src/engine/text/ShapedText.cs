using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>The glyphs of a text in one face. All measures are for size 1, so that neither another size nor another
/// colour needs new ones.</summary>
internal sealed class ShapedText
{
    private static readonly BoundedCache<(FontFace Face, string Text, bool FixedDigits), ShapedText> Known = new(8000);
    private static readonly Feature[] ForFixedDigits = [new(Tag.Parse("tnum")), new(Tag.Parse("kern"), 0)];

    private readonly FontFace face;
    private readonly Glyph[] glyphs;

    private ShapedText(FontFace face, string text, bool fixedDigits)
    {
        this.face = face;
        using var buffer = new Buffer();
        buffer.AddUtf16(text.Any(char.IsControl) ? WithoutControls(text) : text);
        buffer.GuessSegmentProperties();
        buffer.Direction = Direction.LeftToRight;
        face.Shaper.Shape(buffer, fixedDigits ? ForFixedDigits : []);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var unit = 1f / face.UnitsPerEm;
        glyphs = new Glyph[infos.Length];
        Advances = new float[text.Length];
        for (var index = 0; index < glyphs.Length; index++)
        {
            var (info, position) = (infos[index], positions[index]);
            var advance = position.XAdvance * unit;
            var offset = new SKPoint(position.XOffset * unit, -position.YOffset * unit);
            glyphs[index] = new((ushort)info.Codepoint, (int)info.Cluster, advance, offset);
            Advances[info.Cluster] += advance;
        }
    }

    /// <summary>The room that each character takes. It is 0 for those that belong to the one before: the second half of
    /// a surrogate pair, a combining mark, the end of a ligature.</summary>
    public float[] Advances { get; }

    /// <summary>What stands for the rest of a text that was cut.</summary>
    public ShapedText Ellipsis => Of(face, "…", false);

    public static ShapedText Of(FontFace face, string text, bool fixedDigits) =>
        Known.Get((face, text, fixedDigits), static key => new(key.Face, key.Text, key.FixedDigits));

    /// <summary>Adds the glyphs of the characters from start to end; answers where they end.</summary>
    public float AddTo(SKTextBlobBuilder blob, int start, int end, float size, float x, float baseline)
    {
        var count = 0;
        foreach (var glyph in glyphs)
            if (glyph.Character >= start && glyph.Character < end)
                count++;
        if (count == 0)
            return x;
        using var font = face.At(size);
        var run = blob.AllocatePositionedRun(font, count);
        var ids = run.Glyphs;
        var positions = run.Positions;
        var at = 0;
        foreach (var glyph in glyphs)
        {
            if (glyph.Character < start || glyph.Character >= end)
                continue;
            ids[at] = glyph.Id;
            positions[at++] = new(x + glyph.Offset.X * size, baseline + glyph.Offset.Y * size);
            x += glyph.Advance * size;
        }
        return x;
    }

    /// <summary>Tabs become spaces, other controls take no room; a font would show them as missing letters.</summary>
    private static string WithoutControls(string text) =>
        string.Concat(text.Select(each => each == '\t' ? ' ' : char.IsControl(each) ? '\u200B' : each));

    private readonly record struct Glyph(ushort Id, int Character, float Advance, SKPoint Offset);
}

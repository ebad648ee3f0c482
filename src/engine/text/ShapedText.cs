using HarfBuzzSharp;
using SkiaSharp;
using Buffer = HarfBuzzSharp.Buffer;

namespace Engine;

/// <summary>The glyphs of a text in one face. All measures are for size 1, so that neither another size nor another
/// colour needs new ones.</summary>
internal sealed class ShapedText
{
    private static readonly Feature[] Usual = [];
    private static readonly Feature[] ForFixedDigits = [new(Tag.Parse("tnum")), new(Tag.Parse("kern"), 0)];

    private readonly FontFace face;
    private readonly Glyph[] glyphs;

    public ShapedText(FontFace face, string text, bool fixedDigits)
    {
        this.face = face;
        using var buffer = new Buffer();
        buffer.AddUtf16(WithoutControls(text));
        buffer.GuessSegmentProperties();
        face.Shaper.Shape(buffer, fixedDigits ? ForFixedDigits : Usual);

        var infos = buffer.GetGlyphInfoSpan();
        var positions = buffer.GetGlyphPositionSpan();
        var unit = 1f / face.UnitsPerEm;
        glyphs = new Glyph[infos.Length];
        Advances = new float[text.Length];
        for (var index = 0; index < glyphs.Length; index++)
        {
            var position = positions[index];
            var character = (int)infos[index].Cluster;
            glyphs[index] = new(
                (ushort)infos[index].Codepoint, character,
                position.XAdvance * unit, position.XOffset * unit, -position.YOffset * unit);
            Advances[character] += position.XAdvance * unit;
            IsComplete &= glyphs[index].Id != 0;
        }
    }

    /// <summary>The face has all characters.</summary>
    public bool IsComplete { get; } = true;

    /// <summary>The room that each character takes. It is 0 for those that belong to the one before: the second half of
    /// a surrogate pair, a combining mark, the end of a ligature.</summary>
    public float[] Advances { get; }

    /// <summary>Adds the glyphs of the characters from start to end.</summary>
    public void AddTo(SKTextBlobBuilder letters, int start, int end, float size, float x, float baseline)
    {
        var count = 0;
        foreach (var glyph in glyphs)
            if (glyph.Character >= start && glyph.Character < end)
                count++;
        if (count == 0)
            return;
        using var font = face.At(size);
        var run = letters.AllocatePositionedRun(font, count);
        var ids = run.Glyphs;
        var positions = run.Positions;
        var at = 0;
        foreach (var glyph in glyphs)
        {
            if (glyph.Character < start || glyph.Character >= end)
                continue;
            ids[at] = glyph.Id;
            positions[at++] = new(x + glyph.OffsetX * size, baseline + glyph.OffsetY * size);
            x += glyph.Advance * size;
        }
    }

    /// <summary>Tabs become spaces, other controls take no room: a font would show them as missing letters.</summary>
    private static string WithoutControls(string text)
    {
        if (text.AsSpan().IndexOfAnyInRange('\0', '\x1F') < 0)
            return text;
        return string.Concat(text.Select(each => each == '\t' ? ' ' : each < ' ' ? '\u200B' : each));
    }

    private readonly record struct Glyph(ushort Id, int Character, float Advance, float OffsetX, float OffsetY);
}

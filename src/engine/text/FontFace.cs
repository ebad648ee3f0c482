using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>One weight and slope of a typeface.</summary>
public sealed class FontFace
{
    private readonly ShapeCache texts;
    private readonly ShapeCache textsWithFixedDigits;

    /// <param name="index">Of the face within a file that holds several.</param>
    internal FontFace(string file, int index = 0) : this(SKTypeface.FromFile(file, index), Blob.FromFile(file), index)
    {
    }

    internal FontFace(SKTypeface typeface, Blob data, int index)
    {
        using (data)
        {
            using var face = new Face(data, index);
            UnitsPerEm = face.UnitsPerEm;
            Shaper = new(face);
        }
        Shaper.TryGetHorizontalFontExtents(out var extents);
        Ascent = (float)extents.Ascender / UnitsPerEm;
        Descent = -(float)extents.Descender / UnitsPerEm;
        Typeface = typeface;
        texts = new(text => new(this, text, fixedDigits: false));
        textsWithFixedDigits = new(text => new(this, text, fixedDigits: true));
    }

    public SKTypeface Typeface { get; }

    internal Font Shaper { get; }

    internal int UnitsPerEm { get; }

    /// <summary>How far letters reach above the baseline, for size 1.</summary>
    internal float Ascent { get; }

    /// <summary>How far letters reach below the baseline, for size 1.</summary>
    internal float Descent { get; }

    public bool Has(int character) => Shaper.TryGetNominalGlyph((uint)character, out _);

    /// <summary>A font for sharp letters on a canvas of any scale.</summary>
    public SKFont At(float size) =>
        new(Typeface, size) { Subpixel = true, Hinting = SKFontHinting.None, Edging = SKFontEdging.Antialias };

    internal ShapedText Shape(string text, bool fixedDigits) => (fixedDigits ? textsWithFixedDigits : texts).Get(text);
}

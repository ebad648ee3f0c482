/*
 * Checks how TextLayout breaks, cuts, shrinks, aligns and draws text, and how it finds carets and
 * links. A layout is made from a text or runs, a style and, where needed, a width and height; the
 * tests then read its lines, sizes and flags. Start and End of a line are indexes into the text,
 * so slicing the text gives what stands on the line. Pixels are checked through Draw, by way of
 * ColorsOf and PixelsOf. Many widths are chosen for the letters of the font in use, so another
 * font would need other numbers.
 */
using SkiaSharp;

namespace Engine.Tests;

public class TextLayoutTests
{
    private static readonly TextStyle Body = new() { Size = 32 };
    private static readonly TextStyle Wrapped = Body with { Wrap = true };

    /// <summary>
    /// A bar in the last argument marks the end of a line. Spaces stay on the line that they end,
    /// while a newline belongs to no line, and one at the end of the text opens an empty line. A
    /// word wider than the room is broken between characters, but a line keeps at least one
    /// character, however narrow it is.
    /// </summary>
    [Theory]
    [InlineData("one two three", 130, "one two |three")]
    [InlineData("one  two", 60, "one  |two")]
    [InlineData("one\ntwo\n\nthree\n", 500, "one|two||three|")]
    [InlineData("well-known 2026-03-20", 100, "well-|known |2026-0|3-20")]
    [InlineData("a\u00A0b c", 45, "a\u00A0b |c")]
    [InlineData("WWWWWW", 70, "WW|WW|WW")]
    [InlineData("W", 1, "W")]
    [InlineData("", 100, "")]
    // Neither accents nor the halves of a character part from each other.
    [InlineData("e\u0301e\u0301e\u0301", 20, "e\u0301|e\u0301|e\u0301")]
    [InlineData("😀😀", 20, "😀|😀")]
    public void TextWrapsBetweenWords(string text, float width, string lines)
    {
        var layout = new TextLayout(text, Wrapped, width);

        Assert.Equal(lines, string.Join('|', layout.Lines.Select(line => text[line.Start..line.End])));
        // A line is 1.3 times as high as its font size: three lines of size 32 take 124.8.
        Assert.Equal(layout.Lines.Count * 32 * 1.3f, layout.Size.Height, 0.01);
    }

    [Fact]
    public void ItsOwnSizeIsRoomEnough()
    {
        const string text = "Your letters are kept. You can go on at any time.";
        // The size that the text would take without wrapping, though this layout itself has only
        // 100 to wrap in.
        var preferred = new TextLayout(text, Wrapped, 100).PreferredSize;

        // The exact width must do: a rounding error in the layout would push the last word to a
        // second line.
        Assert.Single(new TextLayout(text, Wrapped, preferred.Width, preferred.Height).Lines);
        Assert.False(new TextLayout(text, Wrapped, preferred.Width, preferred.Height).Overflows);
        // One unit less already wraps, so the preferred width isn't too generous either.
        Assert.Equal(2, new TextLayout(text, Wrapped, preferred.Width - 1).Lines.Count);
    }

    [Fact]
    public void WhatHasNoRoomIsCutOrShrinks()
    {
        const string text = "Recital piece in several movements";
        // One line of size 32 is 41.6 high, so 42 has room for one and the 84 below for two.
        var full = new TextLayout(text, Body, 300, 42);
        var cut = new TextLayout(text, Body with { Ellipsis = true }, 300, 42);
        var cutLater = new TextLayout(text, Wrapped with { Ellipsis = true }, 200, 84);
        var shrunk = new TextLayout(text, Body with { SmallestSize = 10 }, 300, 42);
        var both = new TextLayout(text, Body with { SmallestSize = 24, Ellipsis = true }, 300, 42);

        Assert.True(full.Overflows && !full.IsCut);
        Assert.True(cut.IsCut && !cut.Overflows);
        // The lower bound makes sure that the cut takes away no more letters than it must.
        Assert.InRange(cut.Size.Width, 270, 300);
        Assert.Equal((2, true), (cutLater.Lines.Count, cutLater.Lines[1].IsCut));
        Assert.Equal((false, false), (shrunk.IsCut, shrunk.Overflows));
        Assert.InRange(shrunk.Size.Width, 280, 300);
        // Shrinking comes first and stops at 24; as the text is still too wide there, it is cut as
        // well.
        Assert.Equal((24, true, false), (both.FontSize, both.IsCut, both.Overflows));
    }

    [Fact]
    public void AShrinkingTextKeepsItsWordsWhole()
    {
        // Two lines of size 32 would need 83.2 of the 80, so the size has to fall below 31. The
        // long word must then fit into the width as a whole instead of being broken.
        var layout = new TextLayout("Wednesday puzzle", Wrapped with { SmallestSize = 12 }, 100, 80);

        Assert.Equal(["Wednesday ", "puzzle"], layout.Lines.Select(line => "Wednesday puzzle"[line.Start..line.End]));
        Assert.InRange(layout.FontSize, 12, 31);
    }

    [Fact]
    public void DigitsTakeTheSameRoom()
    {
        foreach (var weight in new[] { 400, 700 })
        {
            var style = Body with { FixedDigits = true, Weight = weight };
            // The texts differ in one digit, which stands in two places, so a difference in width
            // can only come from the digits.
            var texts = Enumerable.Range(0, 10).Select(digit => $"7{digit}:1{digit}");
            Assert.Single(texts.Select(text => new TextLayout(text, style).Size.Width).Distinct());
        }
    }

    [Fact]
    public void RunsHaveLooksOfTheirOwn()
    {
        // What a run sets wins over the style; the plain strings become runs that take everything
        // from the style.
        TextRun[] runs = ["turned ", new("ON") { Color = SKColors.Red, Weight = 900, Size = 64 }, " now"];
        var layout = new TextLayout(runs, Body with { Color = SKColors.Blue });
        var colors = ColorsOf(canvas => layout.Draw(canvas, new(0, 0)));
        // The color given to Draw replaces the style's blue, but not the red that the run has set
        // for itself.
        var others = ColorsOf(canvas => layout.Draw(canvas, new(0, 0), SKColors.Lime));

        // The largest run decides the height of the line: 64 * 1.3 = 83.2.
        Assert.Equal(64 * 1.3f, layout.Size.Height, 0.01);
        Assert.Equal([true, true, false], Has(colors));
        Assert.Equal([true, false, true], Has(others));

        static bool[] Has(HashSet<SKColor> seen) =>
            [seen.Contains(SKColors.Red), seen.Contains(SKColors.Blue), seen.Contains(SKColors.Lime)];
    }

    [Fact]
    public void AlignmentPlacesTheTextInItsBox()
    {
        var style = Body with { Horizontal = TextAlign.Center, Vertical = TextAlign.End };
        var layout = new TextLayout("a\nbbb", style, 400, 300);

        // In a centered line the room on the left equals that on the right, so twice Left and the
        // width add up to the box.
        Assert.Equal(400, layout.Lines[0].Left * 2 + layout.Lines[0].Width, 0.01);
        Assert.Equal(300, layout.Lines[1].Top + layout.Lines[1].Height, 0.01);
        Assert.True(layout.Lines[0].Left > layout.Lines[1].Left);
    }

    [Fact]
    public void EachCharacterComesFromTheFirstFontThatHasIt()
    {
        // A character for private use stands in for one that no font has, so this is the sign for
        // a missing character. The star gives the same sign when only the style's own font may be
        // used, and another picture when further fonts are asked.
        var sign = PixelsOf("\uE123");

        Assert.Contains(sign, pixel => pixel.Alpha > 0);
        Assert.Equal(sign, PixelsOf("★", Body with { OwnFontOnly = true }));
        Assert.NotEqual(sign, PixelsOf("★"));
        // A carriage return takes no room, and a tab as much as a space.
        Assert.Equal(new TextLayout("ab c", Body).Size.Width, new TextLayout("a\rb\tc", Body).Size.Width, 0.01);
    }

    [Fact]
    public void ALinkIsFoundUnderItsLettersOnly()
    {
        TextRun[] runs = ["Read ", new("the terms of use") { Link = "terms", Underline = true }, " first"];
        var layout = new TextLayout(runs, Wrapped, 150);
        // The link covers the indexes 5 to 20. Both places lie within it, but on different lines,
        // as the width of 150 breaks it; 2 and 23 below lie in the words around it.
        var (first, last) = (layout.CaretAt(6), layout.CaretAt(19));

        Assert.True(last.Top > first.Top);
        Assert.Equal(["terms", "terms"], [LinkAt(first), LinkAt(last)]);
        Assert.Equal([null, null], [LinkAt(layout.CaretAt(2)), LinkAt(layout.CaretAt(23))]);

        // Two units to the right of the caret is a point on the letter itself, not on the border
        // between two.
        string? LinkAt(SKRect caret) => layout.LinkAt(new(caret.Left + 2, caret.MidY));
    }

    [Fact]
    public void APictureStandsAmongTheLetters()
    {
        var star = Pictures.Get("icons/star");
        var layout = new TextLayout(["a", new(star) { Color = SKColors.Red, Size = 60 }], Body);

        Assert.Equal(new TextLayout("a", Body).Size.Width + 60, layout.Size.Width, 0.01);
        // The picture is 60 high but doesn't raise the line, which keeps the height of its
        // letters.
        Assert.Equal(32 * 1.3f, layout.Size.Height);
        Assert.Contains(SKColors.Red, ColorsOf(canvas => layout.Draw(canvas, new(0, 20))));
    }

    [Fact]
    public void ACaretFindsEveryCharacter()
    {
        const string text = "fix it\nnow";
        var layout = new TextLayout(text, Body);
        // There is one caret more than there are characters: the last one stands behind the text.
        var places = Enumerable.Range(0, text.Length + 1).Select(layout.CaretAt).ToArray();

        // "fi" is one sign, and the caret stands within it.
        Assert.Equal(places[..7].Select(place => place.Left).Order(), places[..7].Select(place => place.Left));
        // Six characters and the newline behind them give seven places, all different.
        Assert.Equal(7, places[..7].Select(place => place.Left).Distinct().Count());
        Assert.Equal((0, 32 * 1.3f), (places[7].Left, places[7].Top));
        Assert.Equal(layout.Lines[1].Width, places[^1].Left, 0.01);
    }

    [Fact]
    public void ShapingIsRememberedButNotForEver()
    {
        var cache = new ShapeCache(text => new(Fonts.Get(400), text, fixedDigits: false));
        var first = cache.Get("first");

        for (var number = 0; number < 900; number++)
            cache.Get($"{number}");
        // After 900 other texts the same object still comes back, so it wasn't shaped again.
        Assert.Same(first, cache.Get("first"));
        // The first 900 keys are those from above, which leaves 9,100 new ones to drive the first
        // text out.
        for (var number = 0; number < 10_000; number++)
            cache.Get($"{number}");
        Assert.NotSame(first, cache.Get("first"));
        Assert.InRange(cache.Count, 1, 2000);
    }

    /// <summary>
    /// Leaves out the half-covered pixels at the edges of letters, whose colors don't count as
    /// drawn in full.
    /// </summary>
    private static HashSet<SKColor> ColorsOf(Action<SKCanvas> draw) =>
        [.. Draw(draw).Where(pixel => pixel.Alpha == 255)];

    private static SKColor[] PixelsOf(string text, TextStyle? style = null) =>
        Draw(canvas => new TextLayout(text, style ?? Body).Draw(canvas, default));

    private static SKColor[] Draw(Action<SKCanvas> draw)
    {
        // What is drawn beyond 300 by 100 is lost, so a text to be compared must fit in here.
        using var bitmap = new SKBitmap(300, 100);
        using var canvas = new SKCanvas(bitmap);
        draw(canvas);
        return bitmap.Pixels;
    }
}

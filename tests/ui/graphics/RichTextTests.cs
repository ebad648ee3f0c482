/*
 * Checks how RichText.Read splits tagged text into runs, written by Describe as compact strings
 * joined by bars so that a whole result fits on one line.
 */
using System.Globalization;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class RichTextTests
{
    /// <summary>
    /// Sizes build on 32: 150% gives 48, closing the inner size returns to 48, and -0.5em gives
    /// -16. Bold may close before the italic opened inside it. Colors are read with alpha last but
    /// printed with alpha first. An unknown sprite yields nothing, whereas unknown or unreadable
    /// tags stay as text.
    /// </summary>
    [Theory]
    [InlineData("a<b>b<i>c</b>d</i>e", "a|b bold|c bold italic|d italic|e")]
    [InlineData("<size=150%>a<size=10>b</size>c</size>d", "a 48|b 10|c 48|d")]
    [InlineData("<color=red>a</color><color=#00FF0080>b</color>c", "a #ffff0000|b #8000ff00|c")]
    [InlineData("<voffset=-0.5em><link=\"terms\">a</link></voffset><u>b</u>", "a -16 terms|b under")]
    [InlineData("<sprite name=\"star\">a<sprite name=\"nothing\">", "\uFFFC #ffff0000|a")]
    [InlineData("1 < 2 > <x>a</x> </b> <size=big> <color=none>", "1 < 2 > <x>a</x> </b> <size=big> <color=none>")]
    public void TagsChangeTheLooksOfTheirText(string text, string runs)
    {
        var sprites = new JSpriteAsset { Sprites = { ["star"] = new(Pictures.Get("icons/star"), SKColors.Red) } };
        Assert.Equal(runs, string.Join('|', RichText.Read(text, new() { Size = 32 }, sprites).Select(Describe)));
    }

    /// <summary>
    /// Looks that a run leaves unset are omitted, and the invariant culture keeps numbers alike on
    /// any machine.
    /// </summary>
    private static string Describe(TextRun run)
    {
        string?[] looks =
        [
            run.Text, run.Weight is null ? null : "bold", run.Italic is null ? null : "italic",
            run.Underline ? "under" : null, run.Size?.ToString(CultureInfo.InvariantCulture), run.Color?.ToString(),
            run.Rise == 0 ? null : run.Rise.ToString(CultureInfo.InvariantCulture), run.Link,
        ];
        return string.Join(' ', looks.Where(look => look is not null));
    }
}

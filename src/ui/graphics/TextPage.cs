/*
 * Fills a surface with captioned rows that show tags, emojis, a link, plain text and characters
 * from other fonts. The constructor calls Row once for each sample, and the order of the calls is
 * the order on the page, since they share one running position.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>What texts can do, for the gallery.</summary>
public sealed class TextPage : Surface
{
    private const string Long =
        "Mirel keeps your letters while you are away, so you can put a puzzle aside at any time and go on where you "
        + "stopped, on this machine or on another one.";

    /// <summary>
    /// Top edge of the next row; each call of Row moves it down.
    /// </summary>
    private float top = Measures.Space4;

    public TextPage()
    {
        Margins = default;
        Color = Colors.Paper;
        Row("tags", 56, new("<b>bold</b> <i>italic</i> <u>under</u> <size=44>large</size> <color=#B3402F>brick</color> <x>as typed</x>", TextStyles.Body));
        // The text comes after UseEmojis because its setter reads that switch.
        Row("sprites", 56, new("", TextStyles.Body) { UseEmojis = true, text = "Level 12 🔥 Streak 5 days ⭐⭐⭐ 🏆 🎁 💡 🔒 🔔" });
        Row("link", 56, new("Read the <link=terms><color=#3A79D9><b><u>terms of use</u></b></color></link> first.", TextStyles.Body));
        Row("name", 56, new("<b>Ωmega</b> ★", TextStyles.Body) { richText = false });
        Row("fonts", 56, new("Ωmega ★ ♞ Ժան שלום עולם مرحبا 中文 ไทย \uE123", TextStyles.Body));
        Row("own font", 56, new("Ωmega ★ ♞", TextStyles.Body) { DisableEngineTextFallback = true });
    }

    private void Row(string name, float height, JText text)
    {
        Add(new Text(name, TextStyles.Caption) { Box = SKRect.Create(32, top, 150, height) });
        Add(new Surface { Box = SKRect.Create(190, top, 858, height), Color = Colors.Card, Components = [text] });
        // A row of 56 moves the next one down by 72.
        top += height + 16;
    }
}

/*
 * Builds a gallery page of captioned rows, each with one or more texts that show a single ability:
 * tags, emojis, links, other fonts, alignment or fitting. Build lists the rows from top to bottom,
 * and Row places each one below the last child of the page. The link row also gets a LinkTeller,
 * which changes its text on a click.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>What a text can show, and how it uses its place. A click on the link tells its name.</summary>
public sealed class TextEntry() : GalleryEntry("text", "graphics")
{
    private const string Long =
        "Mirel keeps your letters while you are away. Put a puzzle aside at any time and go on where you stopped.";

    public override Node Build(Exhibit exhibit)
    {
        var page = new Node { Margins = default };
        Row(page, "tags", 60,
            Body("<b>bold</b> <i>italic</i> <u>under</u> <size=44>big</size> <color=#B3402F>red</color> <x>"));
        // UseEmojis has to be set before the text, because only the setter of the text replaces
        // emojis, and initializers run in the order written.
        Row(page, "emojis", 60,
            new JText("", TextStyles.Body) { UseEmojis = true, text = "Streak 5 days 🔥 ⭐⭐⭐ 🏆 🎁 💡 🔒 🔔" });
        var link = Body("Read the <link=terms><b><color=#3A79D9><u>terms of use</u></color></b></link> first.");
        Row(page, "link", 60, link).Attach(new LinkTeller(link));
        Row(page, "no tags", 60, new JText("<b>Ωmega</b> ★", TextStyles.Body) { richText = false });
        Row(page, "other fonts", 60, Body("★ ♞"), Body("Ժան"), Body("שלום עולם"), Body("مرحبا"), Body("中文"));
        Row(page, "in no font", 60, Body("One \uE123 two"));
        // One row for each vertical alignment, with a cell in it for each horizontal one.
        foreach (var vertical in Enum.GetValues<TextAlign>())
            Row(page, $"{vertical}", 80,
            [
                .. Enum.GetValues<TextAlign>().Select(horizontal =>
                    new JText($"{horizontal}", TextStyles.Body with { Horizontal = horizontal, Vertical = vertical })),
            ]);
        Row(page, "wraps", 130, new JText(Long, TextStyles.Body with { Wrap = true }));
        Row(page, "shrinks", 72, new JText(Long, TextStyles.Body with { Wrap = true, SmallestSize = 24 }));
        Row(page, "is cut", 60, new JText(Long, TextStyles.Body with { Ellipsis = true }));
        return page;
    }

    private static JText Body(string text) => new(text, TextStyles.Body);

    private static Surface Row(Node page, string name, float height, params JText[] texts)
    {
        // The row is added after its caption, so the last child is the row above; an empty page
        // starts at the top margin.
        var top = page.Children is [.., var last] ? last.Box.Bottom + Measures.Space2 : Measures.Space4;
        var row = new Surface { Box = SKRect.Create(256, top, 792, height), Color = Colors.Card };
        // Texts share the row equally: five in 792 units get 158.4 each. Cells count from the left
        // edge of the row, not of the page.
        var width = row.Size.X / texts.Length;
        for (var index = 0; index < texts.Length; index++)
            row.Add(new() { Box = SKRect.Create(index * width, 0, width, height), Components = [texts[index]] });
        page.Add(new Text(name, TextStyles.Caption) { Box = SKRect.Create(Measures.Space4, top, 224, height) });
        page.Add(row);
        return row;
    }

    private sealed class LinkTeller(JText text) : Component, IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent pointer)
        {
            // A click beside the link finds null and changes nothing. The name goes after the
            // tags, which stay in the text, so the link still works and each further click adds
            // the name again.
            if (text.FindLink(pointer.Position) is { } link)
                text.text += $" ({link})";
        }
    }
}

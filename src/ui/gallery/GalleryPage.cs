using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The list of all entries. A click opens one alone; Escape leads back.</summary>
public sealed class GalleryPage : Node, IKeyHandler
{
    private const float RowHeight = 72;

    private readonly Node list = new() { Margins = default };
    private Node? open;

    public GalleryPage(string? first)
    {
        Margins = default;
        for (var index = 0; index < GalleryTable.Entries.Length; index++)
        {
            var entry = GalleryTable.Entries[index];
            list.Add(new Row($"{entry.Group}: {entry.Name}", () => Open(entry))
            {
                Box = SKRect.Create(Measures.Space4, Measures.Space4 + index * RowHeight, 1000, RowHeight),
            });
        }
        Add(list);
        Attach(new KeyScope());
        if (first is not null && GalleryTable.Find(first) is { } chosen)
            Open(chosen);
    }

    public bool OnKey(KeyPress key)
    {
        if (key.Key != Key.Escape)
            return false;
        Close();
        return true;
    }

    private void Open(GalleryEntry entry)
    {
        Close();
        list.Active = false;
        var view = new StageView(new(540, 960)) { AnchorMin = new(0.5f), AnchorMax = new(0.5f), SizeDelta = new(1080, 1920) };
        _ = new Exhibit(entry, view.Inner);
        Add(open = view);
    }

    private void Close()
    {
        open?.Destroy();
        open = null;
        list.Active = true;
    }

    private sealed class Row(string caption, Action open) : Text(caption, TextStyles.Body), IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent pointer) => open();
    }
}

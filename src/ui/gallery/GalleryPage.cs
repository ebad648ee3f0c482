using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The list of all entries. A click opens one alone; Escape leads back.</summary>
public sealed class GalleryPage : Node
{
    private const float RowHeight = 72;

    private readonly Node list = new() { Margins = default };
    private Node? open;

    public GalleryPage(string? first)
    {
        Margins = default;
        for (var index = 0; index < GalleryEntry.All.Length; index++)
        {
            var entry = GalleryEntry.All[index];
            list.Add(new Row($"{entry.Group}: {entry.Name}", () => Open(entry))
            {
                Box = SKRect.Create(Measures.Space4, Measures.Space4 + index * RowHeight, 1000, RowHeight),
            });
        }
        Add(list);
        Attach(new Back(Close));
        if (first is not null && GalleryEntry.Find(first) is { } chosen)
            Open(chosen);
    }

    private void Open(GalleryEntry entry)
    {
        Close();
        list.Active = false;
        Add(open = entry.Build());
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

    private sealed class Back(Action close) : Component
    {
        protected override void OnEnabled() => Node.Stage!.Keyboard.KeyFallback = key =>
        {
            if (key.Key != Key.Escape)
                return false;
            close();
            return true;
        };
    }
}

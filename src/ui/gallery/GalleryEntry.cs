using Engine;

namespace Norvo.UI.Gallery;

/// <summary>Something visible that can be opened alone: in the gallery, as a picture, in a test.</summary>
public sealed record GalleryEntry(string Name, string Group, Func<Node> Build)
{
    /// <summary>Everything that can be opened; what is new and visible gets a line here.</summary>
    public static readonly GalleryEntry[] All =
    [
        new("sample", "ground", () => new SamplePage()),
        new("text", "graphics", () => new TextPage()),
        new("images", "graphics", () => new ImagePage()),
        new("controls", "controls", () => new ControlsPage()),
        new("sheet", "widgets", () => new SheetPage()),
        new("rows", "widgets", () => new RowsPage()),
        new("popup", "widgets", PopupPages.Puzzle),
        new("popup-long", "widgets", PopupPages.LongText),
        new("coach", "widgets", PopupPages.Coach),
    ];

    public static GalleryEntry? Find(string name) => Array.Find(All, each => each.Name == name);
}

using Norvo.UI.Gallery;

namespace Tqv.Core;

/// <summary>What the game adds to the gallery: every view, and what needs an entry of its own.</summary>
public static class GameGallery
{
    public static IEnumerable<GalleryEntry> Entries =>
    [
        .. ViewTemplates.All.Select(static template => new ViewEntry(template)),
    ];
}

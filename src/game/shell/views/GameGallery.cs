using Norvo.UI.Gallery;
using Tqv.GameStates;

namespace Tqv.Core;

/// <summary>What the game adds to the gallery: every view with example data, and what needs an entry of its own.
/// </summary>
public static class GameGallery
{
    public static IEnumerable<GalleryEntry> Entries =>
    [
        new ScreensEntry(),
        .. from template in ViewTemplates.All where template.Sample is not null select new ViewEntry(template),
    ];
}

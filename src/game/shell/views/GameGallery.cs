using Norvo.UI.Gallery;
using Tqv.GameStates;
using Tqv.UI.Views;

namespace Tqv.Core;

/// <summary>What the game adds to the gallery: every view with example data, and what needs an entry of its own.
/// </summary>
public static class GameGallery
{
    public static readonly GalleryEntry[] Entries =
    [
        new ScreensEntry(),
        new FlyObjectEntry(),
        new CollectibleAnimationEntry(),
        new SmallPartsEntry(),
        new SwipeMenuEntry(),
        new UILineEntry(),
        .. from template in ViewTemplates.All where template.Sample is not null select new ViewEntry(template),
    ];
}

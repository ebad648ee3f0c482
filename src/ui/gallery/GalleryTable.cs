using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

/// <summary>Everything that can be opened alone. What is new and visible gets a line here, or a list of its own that
/// gets one.</summary>
public static class GalleryTable
{
    public static readonly GalleryEntry[] Entries =
    [
        new SampleEntry(),
        new TextEntry(),
        new ImageEntry(),
        new ControlsEntry(),
        new LayoutEntry(),
        new LongPageEntry(),
        new ListEntry(),
        new CarouselEntry(),
        new SheetEntry(),
        new ActionButtonEntry(),
        new RoundButtonEntry(),
        new SwitchEntry(),
        new ValueSliderEntry(),
        new TabsEntry(),
        new ProgressEntry(),
        new TagsEntry(),
        new StarsEntry(),
        new AvatarEntry(),
        new DayIconEntry(),
        new StreakDayEntry(),
        new PuzzleCardEntry(),
        new LeaderboardEntry(),
        new ToastEntry(),
        new PopupEntry(),
        new SmallPopupEntry(),
        new CoachMarkEntry(),
    ];

    public static GalleryEntry? Find(string name) => Array.Find(Entries, each => each.Name == name);
}

/*
 * Lays out an icon for each day of the week and for the mini and midi puzzles in a grid of three
 * columns, with controls that set progress and roundness on all of them at once.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class DayIconEntry() : GalleryEntry("day-icon", "widgets")
{
    private const int Columns = 3;

    public override Node Build(Exhibit exhibit)
    {
        PuzzleKind[] kinds = [.. Enum.GetValues<DayOfWeek>().Select(PuzzleKind.Of), PuzzleKind.Mini, PuzzleKind.Midi];
        DayIcon[] icons =
        [
            .. kinds.Select((kind, index) => new DayIcon(kind)
            {
                Box = SKRect.Create(index % Columns * 200, index / Columns * 200, 160, 160),
            }),
        ];
        exhibit.Value("progress", 0, value => Array.ForEach(icons, icon => icon.Progress = value));
        exhibit.Value("round", false, isOn => Array.ForEach(icons, icon => icon.IsRound = isOn));
        // Three columns at steps of 200, the last 160 wide, make 560.
        return new() { SizeDelta = new(560), Children = icons };
    }
}

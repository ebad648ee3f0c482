/*
 * Builds three sample pages from fixed content: a pop-up with stars, one with very long texts, and
 * a button that a coach mark has as its target. Each call makes new nodes, so pages share none.
 * Words and StarsOf make what stands inside the pop-ups.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

/// <summary>Pop-ups and what the badger says.</summary>
public static class PopupPages
{
    public static Node Puzzle() => new PopupFrame
    {
        Palette = Palette.Of(DayOfWeek.Monday), Title = "Melody Monday", Closed = () => { },
        HeadContent = new Node { SizeDelta = new(0, 240), Children = [StarsOf(3)] },
        Content = Words("Stuck on a word? Its crossing words give you the letters!", 120),
        Main = new("Next") { IsMain = true }, Second = new("Share") { Kind = ActionButton.Look.Secondary, Icon = "icons/share" },
    };

    public static Node LongText() => new PopupFrame
    {
        Title = "A title that is so long that it needs a second line in any window", Closed = () => { },
        Content = Words(string.Concat(Enumerable.Repeat("A pop-up may have much to say, and all of it can be read. ", 60)), 2600),
        Main = new("A main action with far too many words on it") { IsMain = true },
        Second = new("And another") { IsMain = true, Kind = ActionButton.Look.Secondary },
    };

    public static Node Coach()
    {
        // The same node is a child of the page and the target of the mark, so it is made before
        // the tree. Its box is given by edges, not by a size: 340 to 740 and 300 to 372 make 400 x
        // 72.
        var target = new ActionButton("Play") { Box = new(340, 300, 740, 372) };
        return new Node
        {
            Margins = default,
            Children =
            [
                target,
                new CoachMark("Hello, I'm Mirel!", "Press here to begin. The puzzle waits until you are ready.",
                    CoachMark.Pose.Happy, new ActionButton("Later") { Kind = ActionButton.Look.Secondary }, new ActionButton("Got it"))
                {
                    Target = target,
                },
            ],
        };
    }

    /// <summary>
    /// The height is set by hand, as nothing here measures the wrapped text: longer words need a
    /// larger number.
    /// </summary>
    private static Node Words(string text, float height) => new()
    {
        SizeDelta = new(0, height), Children = [new Text(text, TextStyles.Body with { Wrap = true }) { Margins = new(0, 24, 0, 0) }],
    };

    private static Stars StarsOf(int count) =>
        new(Palette.Of(DayOfWeek.Monday).Deep.WithAlpha(51)) { AnchorMin = new(0.5f), AnchorMax = new(0.5f), Count = count };
}

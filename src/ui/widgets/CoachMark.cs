/*
 * Places the badger, the bubble and its contents by hand. Arrange first finds the width that is
 * left, ArrangeBubble stacks texts and buttons in it and answers the height, and TopFor needs that
 * height to choose a place beside the target. Follower starts this anew on each late tick and
 * whenever the rectangle changes, so boxes set from elsewhere don't last.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>The badger explains something in a bubble. It stands below what it speaks of, or above if there is more
/// room, and never covers it.</summary>
public sealed class CoachMark : Node
{
    public enum Pose { None, Happy, Think, Cheer }

    private const float PageMargin = 32;
    private const float MirelWidth = 240;
    private const float Inside = 32;
    private const float ButtonWidth = 240;
    private const float TargetGap = 24;

    private readonly Card bubble = new() { Shadow = Shadows.Raised };
    private readonly Text heading;
    private readonly Text body;
    private readonly Picture? mirel;
    private readonly ActionButton[] buttons;

    /// <param name="buttons">Up to two, the main one last.</param>
    public CoachMark(string heading, string body, Pose pose = Pose.Happy, params ActionButton[] buttons)
    {
        this.buttons = buttons;
        this.heading = new(heading, TextStyles.Heading with { Wrap = true });
        this.body = new(body, TextStyles.Body with { Wrap = true });
        Margins = default;
        if (pose != Pose.None)
        {
            // The picture's name comes from the enum member, Happy giving "mirel/happy", so
            // renaming a pose asks for another picture.
            mirel = new($"mirel/{pose.ToString().ToLowerInvariant()}");
            Add(mirel);
        }
        bubble.Add(this.heading);
        bubble.Add(this.body);
        foreach (var button in buttons)
            bubble.Add(button);
        Add(bubble);
        Attach(new Follower(Arrange));
    }

    /// <summary>What it speaks of; without one it stands in the middle.</summary>
    public Node? Target { get; set; }

    private void Arrange()
    {
        var left = PageMargin + (mirel is null ? 0 : MirelWidth);
        var width = Size.X - PageMargin - left;
        var height = ArrangeBubble(width - 2 * Inside);
        var top = TopFor(Math.Max(height, mirel is null ? 0 : MirelWidth));
        bubble.Box = SKRect.Create(left, top, width, height);
        // The badger's lower edge is level with the bubble's, whatever the bubble's height.
        mirel?.Box = SKRect.Create(PageMargin - 16, top + height - MirelWidth, MirelWidth, MirelWidth);
    }

    /// <summary>Answers the height that the bubble needs.</summary>
    private float ArrangeBubble(float width)
    {
        var y = Inside;
        foreach (var text in new[] { heading, body })
        {
            // An empty text takes neither height nor the gap behind it. The others are measured at
            // the width they get, so wrapped lines count.
            var height = text.Content.Length == 0 ? 0 : new TextLayout(text.Runs, text.Style, width).Size.Height;
            text.Box = SKRect.Create(Inside, y, width, height);
            y += height + (height > 0 ? Measures.Space1 : 0);
        }
        if (buttons.Length > 0)
            y += Measures.Space2;
        // Counted from the right edge: two buttons start 496 and 240 before it, so the last one
        // ends on it and 16 lies between them.
        for (var index = 0; index < buttons.Length; index++)
            buttons[index].Box = SKRect.Create(
                Inside + width - (buttons.Length - index) * (ButtonWidth + 16) + 16, y, ButtonWidth,
                ActionButton.Height);
        // Takes back the gap that the last text left behind it; without buttons, just Inside
        // remains below that text.
        return y + (buttons.Length > 0 ? ActionButton.Height : 0) + Inside - Measures.Space1;
    }

    private float TopFor(float height)
    {
        if (Target is not { IsVisible: true } target)
            return (Size.Y - height) / 2;
        var corners = target.WorldCorners;
        // World Y grows upwards and local Y downwards, so the largest corner gives the target's
        // upper edge. That is also the room above it, as Size.Y - below is the room under it.
        var above = FromScreen(new Vector2(0, corners.Max(corner => corner.Y))).Y;
        var below = FromScreen(new Vector2(0, corners.Min(corner => corner.Y))).Y;
        // Equal room goes to below. In a height of 1000, a mark of 240 stands at 324 for a target
        // from 200 to 300, and at 436 for one from 700 to 800. Min and Max keep it from running
        // over the foot or the top.
        return Size.Y - below >= above
            ? Math.Min(below + TargetGap, Size.Y - height)
            : Math.Max(0, above - TargetGap - height);
    }

    /// <summary>Stays beside a target that moves.</summary>
    private sealed class Follower(Action arrange) : Component, ILateTicking
    {
        /// <summary>
        /// A target can move while this node's own rectangle stays the same, which
        /// OnRectangleChanged wouldn't tell.
        /// </summary>
        public void LateTick(double seconds) => arrange();

        protected override void OnRectangleChanged() => arrange();
    }
}

/*
 * Shows a coach mark in the gallery whose target is a real button, with a step that moves this
 * button from 300 down to 1700, so that the mark can be judged with its target at either height.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class CoachMarkEntry() : GalleryEntry("coach", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var target = new ActionButton("Play") { Box = new(340, 300, 740, 372) };
        exhibit.Step("target below", () => target.Box = new(340, 1700, 740, 1772));
        var coach = new CoachMark(
            "Hello, I'm Mirel!", "Press here to begin. The puzzle waits until you are ready.", CoachMark.Pose.Happy,
            new ActionButton("Later") { Kind = ActionButton.Look.Secondary }, new ActionButton("Got it"))
        {
            Target = target,
        };
        return new Node { Margins = default, Children = [target, coach] };
    }
}

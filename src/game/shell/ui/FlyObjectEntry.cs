/*
 * Demonstrates the flying letter in both its forms, with three squares on the page as targets. Fly
 * sends the bare letter from the middle of the page to one of them, while the other steps show it
 * as a square and with its highlight.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using SkiaSharp;

namespace Tqv.UI.Views;

public sealed class FlyObjectEntry() : GalleryEntry("flying-letter", "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var page = exhibit.Stage.Default.Page;
        var letter = new FlyObject { AnchorMin = new(0.5f), AnchorMax = new(0.5f) };
        var targets = new[] { 60f, 505f, 950f }.Select(left => new Surface
        {
            Box = SKRect.Create(left, 400, 70, 70), Color = Colors.Card, Corners = Measures.BoxCorner,
        }).ToArray();
        foreach (var target in targets)
            page.Add(target);
        page.Add(letter);
        // Subscribed once here and not in Fly, or each further flight would report its arrival
        // once more.
        letter.FlyCurve.AnimEnd += () => exhibit.Tell("arrived");
        exhibit.Step("left", () => Fly(targets[0]));
        exhibit.Step("up", () => Fly(targets[1]));
        exhibit.Step("right", () => Fly(targets[2]));
        exhibit.Step("square", () =>
        {
            letter.SetW2EPowerup("B");
            // SetW2EPowerup leaves the scale at zero for its caller to grow, so without this the
            // square couldn't be seen.
            letter.Scale = new(1);
        });
        exhibit.Step("highlight", () =>
        {
            letter.SetText("C");
            letter.Scale = new(1);
        });
        Fly(targets[2]);
        return new();

        void Fly(Node target)
        {
            // The order matters: Initialize sets the target and the starting point, and Play reads
            // both and returns without a flight if there is no target.
            letter.SetWordSeeker("A");
            letter.FlyCurve.Initialize(target, page.Center);
            letter.FlyCurve.Play();
        }
    }
}

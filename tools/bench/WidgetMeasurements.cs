using System.Numerics;
using Engine;
using Norvo.UI.Gallery;
using SkiaSharp;

namespace Bench;

/// <summary>What the widgets take.</summary>
public static class WidgetMeasurements
{
    public static readonly Measurement Widgets = new("widgets", () => [.. Lists()]);

    private static IEnumerable<Figure> Lists()
    {
        var (shortList, longList) = (new MovingList(100), new MovingList(10_000));
        var (few, many) = Measure.MillisecondsOfBoth(shortList.Draw, longList.Draw, 400);
        yield return new("a frame of a scrolled list of 10,000, beside one of 100", many, "ms", few);
        yield return new("row objects of the list of 10,000", longList.RowCount, "", shortList.RowCount);
    }

    /// <summary>A list that is moved in every frame, to and fro.</summary>
    private sealed class MovingList
    {
        private const int FramesForth = 100;
        private const float Step = 60;

        private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        private readonly Loop loop = new();
        private readonly Stage stage;
        private readonly Norvo.UI.Widgets.ScrollArea list;
        private int frame;

        public MovingList(int count)
        {
            list = ListEntry.ListOf(count);
            stage = new(loop, new(1080, 1920));
            stage.Default.Page.Add(list);
            loop.Tick(Loop.SecondsPerTick);
        }

        public int RowCount => list.View.content!.Children.Count;

        public void Draw()
        {
            var way = frame++ / FramesForth % 2 == 0 ? Step : -Step;
            list.View.SetContentAnchoredPosition(list.View.content!.AnchoredPosition + new Vector2(0, way));
            loop.Tick(Loop.SecondsPerTick);
            stage.Draw(surface.Canvas);
        }
    }
}

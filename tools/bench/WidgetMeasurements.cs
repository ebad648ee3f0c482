/*
 * Measures drawing, layout and scrolling of the widgets on stages that draw to memory instead of a
 * window. Sheet sets its time beside a plain Skia recording, Lists sets a long list beside a short
 * one, and Page stands alone. Each method builds its stage first and then passes only the repeated
 * step to Measure, so the setup stays out of the times.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Bench;

/// <summary>What the widgets take.</summary>
public static class WidgetMeasurements
{
    public static readonly Measurement Widgets = new("widgets", () => [.. Sheet(), .. Page(), .. Lists()]);

    /// <summary>The reference plays the same Skia calls from a recording, with no nodes behind them.</summary>
    private static IEnumerable<Figure> Sheet()
    {
        using var surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        var stage = new Stage(new(), new(1080, 1920));
        _ = new Exhibit(new SheetEntry(), stage);
        // The tick and one full draw come before the recording and the timing, so that work done
        // only for a first picture counts for neither side.
        stage.Loop.Tick(1);
        stage.Draw(surface.Canvas);
        using var recorder = new SKPictureRecorder();
        // The same stage draws into the recorder, so the reference holds the calls of this very
        // picture.
        stage.Draw(recorder.BeginRecording(SKRect.Create(1080, 1920)));
        using var bare = recorder.EndRecording();
        var (ours, plain) = Measure.MillisecondsOfBoth(
            () => stage.Draw(surface.Canvas), () => surface.Canvas.DrawPicture(bare), 200);
        yield return new("the sheet of widgets, beside bare Skia", ours, "ms", plain);
    }

    /// <summary>60 rows of four texts each, in a window that is made wider and narrower.</summary>
    private static IEnumerable<Figure> Page()
    {
        var stage = new Stage(new(), new(1080, 1920));
        // 60 rows with four texts each make 60 × (1 + 4) = 300 nodes, the column itself not
        // counted.
        var page = new Column
        {
            Box = SKRect.Create(1080, 0), Gap = 16, Rows = Enumerable.Range(0, 60).Select(_ => Row()),
        };
        stage.Default.Page.Add(page);
        var isWide = false;
        yield return new("layout of a page of 300 nodes", Measure.Milliseconds(() =>
        {
            // The width alternates between 800 and 1080, so every pass has a changed size to lay
            // out; with a constant width Settle could find nothing to do.
            isWide = !isWide;
            page.SizeDelta = new(isWide ? 1080 : 800, page.SizeDelta.Y);
            stage.Settle();
        }, 200), "ms");

        static Node Row() => new()
        {
            SizeDelta = new(0, 80), Components = [new JHorizontalLayoutGroup { spacing = 16 }],
            Children =
            [
                .. new[] { "A", "row", "of", "words" }.Select(word => new Node
                {
                    Components = [new JText(word, TextStyles.Body)],
                }),
            ],
        };
    }

    private static IEnumerable<Figure> Lists()
    {
        // Both lists have the same window and the same movement and differ only in length, so a
        // gap between the times comes from the number of entries.
        var (shortList, longList) = (new MovingList(100), new MovingList(10_000));
        var (few, many) = Measure.MillisecondsOfBoth(shortList.Draw, longList.Draw, 400);
        yield return new("a frame of a scrolled list of 10,000, beside one of 100", many, "ms", few);
        // Read after the timed frames, so these are the row objects that exist once the lists have
        // been scrolled.
        yield return new("row objects of the list of 10,000", longList.RowCount, "", shortList.RowCount);
    }

    /// <summary>A list that is moved in every frame, to and fro.</summary>
    private sealed class MovingList
    {
        private const int FramesForth = 100;
        private const float Step = 60;

        private readonly SKSurface surface = SKSurface.Create(new SKImageInfo(1080, 1920));
        /// <summary>
        /// The stage gets this same loop, which is why Draw ticks it before drawing.
        /// </summary>
        private readonly Loop loop = new();
        private readonly Stage stage;
        private readonly ScrollArea list;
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
            // The integer division changes the sign every 100 frames: frames 0 to 99 move the
            // content by 60 each, 6000 in all, and frames 100 to 199 bring it back, so it doesn't
            // drift away.
            var way = frame++ / FramesForth % 2 == 0 ? Step : -Step;
            list.View.SetContentAnchoredPosition(list.View.content!.AnchoredPosition + new Vector2(0, way));
            loop.Tick(Loop.SecondsPerTick);
            stage.Draw(surface.Canvas);
        }
    }
}

/*
 * Shows the card for a solved puzzle in one of two layouts and animates it on request. The
 * constructor leaves the figure, the title and the time at scale zero, so they stay unseen until
 * Cheer runs, which needs the card to be on a stage. Arrange sets boxes from the card's size while
 * Cheer changes scales, so a new layout doesn't disturb a running animation.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Mirel cheers on the hills, beside "Solved!" and the time; on a high card below them.</summary>
public sealed class SolvedCard : Surface
{
    /// <summary>
    /// Height over width of the picture, to keep its proportions: 576 wide gives 624 high.
    /// </summary>
    private const float MirelShape = 598 / 552f;

    private readonly FallingSquares squares;
    private readonly Hills hills;
    private readonly Picture mirel = new("mirel/cheer") { Scale = default };
    private readonly Text title;
    private readonly TimeLabel time;

    public SolvedCard(Palette palette, int seconds)
    {
        (Color, Corners, ClipCorner) = (Colors.Card, Measures.LargeCardCorner, Measures.LargeCardCorner);
        squares = new(palette.Mid, palette.Deep, palette.Mid, palette.Ground) { Margins = default };
        hills = new(palette.Mid);
        title = new("Solved!", TextStyles.Display with { Color = palette.Deep }) { Scale = default };
        time = new(palette.Deep) { Seconds = seconds, Scale = default };
        Children = [squares, hills, mirel, title, time];
        Attach(new Arranger(Arrange));
    }

    /// <summary>Mirel grows like an earned star, which takes as long; the words follow her.</summary>
    public void Cheer()
    {
        squares.Play();
        foreach (var (part, delay) in new (Node, double)[] { (mirel, 0), (title, 0.25), (time, 0.35) })
            Stage!.Loop.Tweens.Run(part, 0, 1, Motion.Star, size => part.Scale = new(size), Curves.Pop, delay);
    }

    private void Arrange()
    {
        var words = title.Layout.PreferredSize;
        // A card 1000 wide counts as high when its height is more than 700.
        var isHigh = Size.Y > Size.X * 0.7f;
        var hillsHeight = isHigh ? 340 : 200;
        var (left, top) = isHigh ? ((Size.X - words.Width) / 2, 250) : (600, 218);
        hills.Box = SKRect.Create(0, Size.Y - hillsHeight, Size.X, hillsHeight);
        mirel.Box = isHigh
            ? SKRect.Create(Size.X / 2 - 288, 505, 576, 576 * MirelShape)
            : SKRect.Create(156, 58, 422, 422 * MirelShape);
        title.Box = SKRect.Create(left, top, words.Width + 1, words.Height);
        // On a high card the time is centred by its own width; otherwise it shares the title's
        // left edge.
        time.Box = SKRect.Create(isHigh ? (Size.X - time.Size.X) / 2 : left, top + 101, time.Size.X, time.Size.Y);
    }

    private sealed class Hills(SKColor color) : Node
    {
        protected override void Draw(SKCanvas canvas, SKSize size) =>
            Pictures.Get("scenes/hills").Draw(canvas, SKRect.Create(size), color);
    }
}

/*
 * Draws a puzzle's picture in one of three looks, chosen in Draw from the progress alone: at 0 or
 * less a plain ground, between 0 and 1 a ring around a smaller disc, from 1 on a tick over the
 * corner. The setters hand their fields to SetLook, and Draw works out every measure from the size
 * it is given.
 */
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>The picture of a puzzle: on a square while it is untouched, in a ring once it is begun, with a tick once it
/// is solved.</summary>
public sealed class DayIcon : Node
{
    private const float CornerShare = 0.3f;
    private const float RingWidth = 8;
    private const float TickShare = 0.34f;

    private readonly PictureSource art;
    private readonly PictureSource tick = Pictures.Get("icons/check");
    private readonly Palette palette;
    private float progress;
    private bool isRound;

    public DayIcon(PuzzleKind kind)
    {
        palette = kind.Palette;
        art = Pictures.Get(kind.Icon);
    }

    /// <summary>From 0, untouched, to 1, solved.</summary>
    public float Progress { get => progress; set => SetLook(ref progress, value); }

    /// <summary>A disc in place of the square, as on today's card.</summary>
    public bool IsRound { get => isRound; set => SetLook(ref isRound, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var ground = box;
        if (progress is > 0 and < 1)
        {
            canvas.DrawRing(box, RingWidth, Colors.Mist);
            canvas.DrawRingPart(box, RingWidth, 0, 360 * progress, palette.Deep);
            // The ground gives up 16 on each side, twice the ring's width, so a begun icon of 160
            // has a disc of 128.
            ground.Inflate(-2 * RingWidth, -2 * RingWidth);
        }
        var isDisc = isRound || progress is > 0 and < 1;
        canvas.FillRound(ground, isDisc ? Corners.Pill : size.Width * CornerShare, palette.Ground);
        art.Draw(canvas, Middle(ground, 0.66f));
        if (progress >= 1)
            DrawTick(canvas, size);
    }

    private void DrawTick(SKCanvas canvas, SKSize size)
    {
        var side = size.Width * TickShare;
        // The disc hangs over the corner by a tenth of its side: at a size of 160 it is 54.4 wide
        // and ends at 165.4, with the rim 4 further out.
        var disc = SKRect.Create(size.Width - side * 0.9f, size.Height - side * 0.9f, side, side);
        var rim = disc;
        rim.Inflate(4, 4);
        canvas.FillRound(rim, Corners.Pill, Colors.Card);
        canvas.FillRound(disc, Corners.Pill, Colors.Fir);
        tick.Draw(canvas, Middle(disc, 0.7f), Colors.Card);
    }

    private static SKRect Middle(SKRect box, float share)
    {
        // Both amounts are worked out before the box changes: 100 wide at a share of 0.66 loses 17
        // on each side. The box is a copy, so the caller's stays whole.
        box.Inflate(-box.Width * (1 - share) / 2, -box.Height * (1 - share) / 2);
        return box;
    }
}

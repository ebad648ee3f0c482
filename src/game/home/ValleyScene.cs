using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>The ground of the tab screens: paper, and behind their header the valley from edge to edge.</summary>
public sealed class ValleyScene : Node
{
    private const float FadeTop = 300;

    /// <summary>Between the sun and the highest hill.</summary>
    private const float BelowSun = 130;

    private const float Overlap = 8;

    private readonly PictureSource valley = Pictures.Get("scenes/valley");

    public ValleyScene() => Margins = default;

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var (width, height) = (valley.Size.Width, valley.Size.Height);
        canvas.FillRound(SKRect.Create(size), default, Colors.Paper);
        canvas.FillGradient(SKRect.Create(size.Width, height), Colors.Sky, Colors.Paper);

        // Mirrored, the hills go on without a step. They overlap by a hair, so that no seam shows.
        var besides = (int)MathF.Ceiling((size.Width - width) / 2 / (width - Overlap));
        for (var place = -besides; place <= besides; place++)
        {
            canvas.Save();
            if (place != 0)
                canvas.ClipRect(new(0, BelowSun, size.Width, height));
            canvas.Translate(size.Width / 2 + place * (width - Overlap), 0);
            canvas.Scale(place % 2 == 0 ? 1 : -1, 1);
            valley.Draw(canvas, SKRect.Create(-width / 2, 0, width, height));
            canvas.Restore();
        }
        canvas.FillGradient(new(0, FadeTop, size.Width, height - 4), Colors.Paper.WithAlpha(0), Colors.Paper);
        canvas.FillRound(new(0, height - 6, size.Width, height + 4), default, Colors.Paper);
    }
}

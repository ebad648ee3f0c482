using System.Globalization;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A player's picture in a circle, or the initial of the name, or the badger's head.</summary>
public sealed class Avatar : Node
{
    /// <summary>Of the white line around a picture.</summary>
    private const float RimWidth = 4;

    /// <summary>Where the head lies in the badger's drawing.</summary>
    private static readonly SKRect Head = SKRect.Create(28, 22, 184, 184);

    private readonly PictureSource badger = Pictures.Get("mirel/happy");
    private readonly SKRoundRect circle = new();
    private PictureSource? picture;
    private string? name;

    public PictureSource? Picture
    {
        get => picture;
        set
        {
            if (value is { IsReady: false })
                value.Ready += Invalidate;
            SetLook(ref picture, value);
        }
    }

    /// <summary>Its first letter, in a colour that goes with it, stands in for a picture; without a name it is the
    /// badger.</summary>
    public string? PlayerName { get => name; set => SetLook(ref name, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        if (picture is null && !string.IsNullOrEmpty(name))
        {
            var initial = StringInfo.GetNextTextElement(name).ToUpperInvariant();
            var palette = Palette.Of((DayOfWeek)((2 * initial[0] + 6) % 7));
            canvas.FillRound(box, Corners.Pill, palette.Ground);
            new TextLayout(initial, new()
            {
                Size = size.Height * 0.42f, Weight = 700, Color = palette.Deep,
                Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
            }, size.Width, size.Height).Draw(canvas, default);
            return;
        }

        var rim = box;
        rim.Inflate(RimWidth, RimWidth);
        canvas.FillRound(rim, Corners.Pill, Colors.Card);
        canvas.FillRound(box, Corners.Pill, Colors.FirTint);
        canvas.Save();
        circle.SetOval(box);
        canvas.ClipRoundRect(circle, SKClipOperation.Intersect, antialias: true);
        if (picture is not null)
        {
            picture.Draw(canvas, box);
        }
        else
        {
            var scale = size.Width / Head.Width;
            badger.Draw(canvas, SKRect.Create(
                -Head.Left * scale, -Head.Top * scale, badger.Size.Width * scale, badger.Size.Height * scale));
        }
        canvas.Restore();
    }
}

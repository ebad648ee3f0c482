using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A player's picture in a circle, or the initial of the name, or the badger's head.</summary>
public sealed class Avatar : Node
{
    /// <summary>Where the head lies in the badger's drawing.</summary>
    private static readonly SKRect Head = SKRect.Create(28, 22, 184, 184);

    private readonly PictureSource badger = Pictures.Get("mirel/happy");
    private readonly SKRoundRect circle = new();
    private PictureSource? picture;
    private string? name;
    private Palette palette = Palette.Of(DayOfWeek.Saturday);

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

    /// <summary>Its first letter stands in for a picture; without a name it is the badger.</summary>
    public string? PlayerName { get => name; set => SetLook(ref name, value); }

    /// <summary>Of the initial.</summary>
    public Palette Colors { get => palette; set => SetLook(ref palette, value); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        if (picture is null && !string.IsNullOrEmpty(name))
        {
            canvas.FillRound(box, Corners.Pill, palette.Ground);
            var initial = System.Globalization.StringInfo.GetNextTextElement(name).ToUpperInvariant();
            new TextLayout(initial, new()
            {
                Size = size.Height * 0.42f, Weight = 700, Color = palette.Deep,
                Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
            }, size.Width, size.Height).Draw(canvas, default);
            return;
        }

        canvas.FillRound(box, Corners.Pill, UI.Colors.FirTint);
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

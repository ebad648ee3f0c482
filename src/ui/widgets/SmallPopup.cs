using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A pop-up that says or asks one thing, with a figure that looks over its upper edge.</summary>
public class SmallPopup : PopupFrame
{
    private const float Width = 800;
    private const float TextWidth = 512;
    private const float Indent = (Width - TextWidth) / 2 - Side;
    private const float DiscSize = 352;

    /// <summary>From the edge up to the centres of the disc and of an icon on it.</summary>
    private const float DiscUp = 112;
    private const float IconUp = 124;
    private const float IconWidth = 280;

    private const float MirelWidth = 336;

    private static readonly TextStyle Style = TextStyles.Body with
    {
        Color = Colors.Soft, Horizontal = TextAlign.Center, Wrap = true,
    };

    /// <param name="figure">Name of a picture: Mirel, or an icon that brings a ground of its own.</param>
    public SmallPopup(string figure, string title, string message = "") : base(Width)
    {
        RoomAbove = DiscUp + DiscSize / 2;
        Body.Insert(0, FigureOf(Pictures.Get(figure)));
        Title = title;
        Message = message;
    }

    /// <summary>Name of another picture for the figure.</summary>
    public string Figure
    {
        set
        {
            Body.Children[0].Destroy();
            Body.Insert(0, FigureOf(Pictures.Get(value)));
        }
    }

    public string Message
    {
        set => Content = new()
        {
            SizeDelta = new(0, new TextLayout(value, Style, TextWidth).Size.Height + Measures.Space1),
            Children = [new Text(value, Style) { Margins = new(Indent, 0, Indent + Side, 0) }],
        };
    }

    private static Surface FigureOf(PictureSource picture)
    {
        var ground = picture.ColorAt(new(1, picture.Size.Height / 2));
        var hasGround = ground.Alpha > 0;
        var width = hasGround ? IconWidth : MirelWidth;
        var height = width * picture.Size.Height / picture.Size.Width;
        var top = hasGround ? IconUp + height / 2 : MirelRow * width / picture.Size.Width;
        return new()
        {
            AnchorMin = new(0.5f, 1), AnchorMax = new(0.5f, 1), SizeDelta = new(DiscSize),
            AnchoredPosition = new(0, DiscUp), Color = hasGround ? ground : Colors.Halo, Corners = Corners.Pill,
            Children =
            [
                new Picture
                {
                    Source = picture, Box = SKRect.Create(
                        (DiscSize - width) / 2, DiscUp + DiscSize / 2 - top, width, height),
                },
            ],
        };
    }
}

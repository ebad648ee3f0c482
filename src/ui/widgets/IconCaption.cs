using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Words, and an icon in front of them if there is one, together in the middle of their place.</summary>
internal sealed class IconCaption : Node
{
    private const float IconSize = 44;
    private const float IconGap = 12;
    private const float SideRoom = 20;

    private readonly Caption caption = new("", TextStyles.Button);
    private readonly Picture picture = new();
    private string? icon;

    public IconCaption()
    {
        Margins = default;
        Children = [picture, caption];
        Attach(new Arranger(Arrange));
    }

    public string Words
    {
        get => caption.Content;
        set
        {
            caption.Content = value;
            Arrange();
        }
    }

    /// <summary>The name of a picture. Icons take the colour of the words, other art keeps its own.</summary>
    public string? Icon
    {
        get => icon;
        set
        {
            icon = value;
            picture.Source = value is null ? null : Pictures.Get(value);
            Arrange();
        }
    }

    public TextStyle Style
    {
        set
        {
            caption.Style = value with { Horizontal = TextAlign.Center, Vertical = TextAlign.Center };
            Arrange();
        }
    }

    private void Arrange()
    {
        var room = Size.X - 2 * SideRoom;
        if (room <= 0)
            return;
        var taken = icon is null ? 0 : IconSize + IconGap;
        var text = new TextLayout(caption.Content, caption.Style).Size.Width;
        var width = Math.Min(text, room - taken);
        var left = (Size.X - taken - width) / 2;
        picture.Tint = icon?.StartsWith("icons/", StringComparison.Ordinal) == true ? caption.Style.Color : null;
        picture.Box = SKRect.Create(left, (Size.Y - IconSize) / 2, IconSize, IconSize);
        caption.Box = SKRect.Create(left + taken - 1, 0, width + 2, Size.Y);
    }
}

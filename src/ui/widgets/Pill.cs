using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A count or a price: an icon and a few letters on a pill as wide as they are.</summary>
public class Pill : Node
{
    public const float Height = 56;

    private const float IconSize = 44;
    private const float Side = 20;
    private const float Gap = 10;

    private readonly Text text = new("", TextStyles.Button with { Vertical = TextAlign.Center, FixedDigits = true });
    private readonly Picture icon = new();
    private readonly Ground ground = new() { color = Colors.Card, Shadow = Shadows.Card };
    private readonly float height;

    public Pill(string text, string? icon = null, float height = Height)
    {
        this.height = height;
        if (icon is not null)
            this.icon.Source = Pictures.Get(icon);
        Add(this.icon);
        Add(this.text);
        Attach(ground);
        Text = text;
    }

    public string Text
    {
        get => text.Content;
        set
        {
            text.Content = value;
            Arrange();
        }
    }

    /// <summary>Of text and icon; art keeps its own colours.</summary>
    public SKColor TextColor
    {
        set
        {
            text.Style = text.Style with { Color = value };
            if (icon.Tint is not null)
                icon.Tint = value;
        }
    }

    /// <summary>Gives the icon the colour of the text.</summary>
    public bool IsIconTinted { set => icon.Tint = value ? text.Style.Color : null; }

    public SKColor Color
    {
        set
        {
            ground.color = value;
            ground.Shadow = null;
        }
    }

    protected virtual float RoomBehind => Side;

    private void Arrange()
    {
        var hasIcon = icon.Source is not null;
        // A higher pill gives a quarter of what it gains to the icon, the rest to the rim.
        var iconSize = IconSize + (height - Height) / 4;
        var rim = (height - iconSize) / 2;
        icon.Box = SKRect.Create(rim + 2, rim, iconSize, iconSize);
        var left = hasIcon ? rim + 2 + iconSize + Gap : Side;
        var width = text.Layout.PreferredSize.Width + 1;
        text.Box = SKRect.Create(left, 0, width, height);
        SizeDelta = new(left + width + RoomBehind, height);
    }
}

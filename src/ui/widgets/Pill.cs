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

    public Pill(string text, string? icon = null)
    {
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
        icon.Box = SKRect.Create(8, (Height - IconSize) / 2, IconSize, IconSize);
        var left = hasIcon ? 8 + IconSize + Gap : Side;
        var width = text.Layout.PreferredSize.Width + 1;
        text.Box = SKRect.Create(left, 0, width, Height);
        SizeDelta = new(left + width + RoomBehind, Height);
    }
}

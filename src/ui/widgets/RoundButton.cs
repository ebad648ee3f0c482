using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A round button with an icon: 72 wide, or 100 beside the power-ups.</summary>
public sealed class RoundButton : Node
{
    public const float Small = 72;
    public const float Large = 100;

    private const float IconShare = 0.55f;

    private readonly Ground ground = new() { color = Colors.Card, Shadow = Shadows.Card };
    private readonly Picture icon = new()
    {
        AnchorMin = new((1 - IconShare) / 2), AnchorMax = new((1 + IconShare) / 2), Tint = Colors.Ink,
    };

    public RoundButton()
    {
        Button = new();
        Add(new Face(Button, ground) { Components = [ground], Children = [icon] });
        Attach(Button);
    }

    /// <param name="icon">Name of its picture.</param>
    public RoundButton(string icon, Action? clicked = null) : this()
    {
        this.icon.Source = Pictures.Get(icon);
        if (clicked is not null)
            Button.OnPointerUpEvent.AddListener(clicked);
    }

    public JButton Button { get; }

    /// <summary>On a white card: mist in place of white, and no shadow.</summary>
    public bool IsOnCard
    {
        set
        {
            ground.color = value ? Colors.Mist : Colors.Card;
            ground.Shadow = value ? null : Shadows.Card;
        }
    }

    /// <summary>Another ground, without a shadow: with the colour beneath it only the icon is seen.</summary>
    public SKColor Color
    {
        set
        {
            ground.color = value;
            ground.Shadow = null;
        }
    }

    public SKColor IconColor { set => icon.Tint = value; }
}

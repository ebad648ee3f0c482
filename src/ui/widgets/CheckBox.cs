/*
 * Draws a box whose tick, fill and outline follow a JToggle, which alone holds the state: its
 * changes reach Show through the listener.
 */
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Widgets;

public sealed class CheckBox : Node
{
    public const float Side = 48;

    private const float Corner = 14;

    private readonly Ground ground = new() { Corners = Corner, OutlineColor = Colors.Off };
    private readonly Picture tick = new("icons/check", Colors.Card) { Margins = new(6, 6, 6, 6) };

    public CheckBox()
    {
        SizeDelta = new(Side);
        Toggle = new() { FocusCorners = Corner };
        Toggle.onValueChanged.AddListener(_ => Show());
        Add(new Face(Toggle, ground) { Components = [ground], Children = [tick] });
        Attach(Toggle);
        // The listener hears only changes, so the first look has to be set here.
        Show();
    }

    public JToggle Toggle { get; }

    public bool IsOn { get => Toggle.isOn; set => Toggle.isOn = value; }

    private void Show()
    {
        tick.Active = IsOn;
        ground.color = IsOn ? Colors.Fir : Colors.Card;
        // The white box needs an outline to be seen; the filled one does without.
        ground.Outline = IsOn ? 0 : 4;
    }
}

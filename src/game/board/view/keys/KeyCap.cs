/*
 * Builds an on-screen key from a button, a face that slides over a coloured edge, and a sound. The
 * pressed look comes through the button's selection state, whether the pointer causes it or IsHeld
 * forces it. The handler then moves the face and sets IsDown, which Draw reads.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>A key on the screen. Its lower edge disappears while it is pressed, by the pointer or by its real twin.
/// </summary>
public sealed class KeyCap : Node
{
    public const float Edge = 4;

    private readonly Face face;
    private readonly Ground ground;
    private readonly SKColor edgeColor;
    private bool isHeld;

    public KeyCap(Node label, SKColor color, SKColor edgeColor, Action pressed, bool hasRealTwin = true)
    {
        this.edgeColor = edgeColor;
        ground = new() { color = color, Corners = Measures.KeyCorner };
        Button = new() { IsForPointerOnly = hasRealTwin, FocusCorners = Measures.KeyCorner };
        Add(face = new(Button, ground) { Components = [ground], Children = [label] });
        Button.OnSelectionStateChanged += state =>
        {
            IsDown = state == JSelectable.SelectionState.Pressed;
            // The margin changes sides but not size, so the face keeps its height and moves down
            // by Edge.
            face.Margins = IsDown ? new(0, Edge, 0, 0) : new(0, 0, 0, Edge);
        };
        Attach(Button);
        Attach(new ButtonSound("key"));
        Button.OnPointerUpEvent.AddListener(pressed);
    }

    public JButton Button { get; }

    public bool IsDown { get; private set => SetLook(ref field, value); }

    /// <summary>Its real twin is down.</summary>
    public bool IsHeld
    {
        set
        {
            if (isHeld == value)
                return;
            isHeld = value;
            // Only the look changes here; the pressed action isn't run. On release the button's
            // own state returns, so a key that the pointer still presses stays down.
            Button.DoStateTransition(
                value ? JSelectable.SelectionState.Pressed : Button.currentSelectionState, instant: true);
        }
    }

    /// <summary>A tutorial points at it.</summary>
    public bool IsMarked { set => (ground.Outline, ground.OutlineColor) = (value ? 6 : 0, Colors.Sun); }

    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        if (!IsDown)
            canvas.FillRound(new(0, size.Height / 2, size.Width, size.Height), Measures.KeyCorner, edgeColor);
    }
}

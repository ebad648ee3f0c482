using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>One of today's three puzzles: its picture, its name, and the button that opens it.</summary>
public sealed class PuzzleSlotView : Node
{
    public const float Width = 332;
    public const float Height = 252;

    private const float IconSize = 124;
    private const float ButtonTop = Height - ActionButton.Height;

    private static readonly SKRect ButtonBox = SKRect.Create(48, ButtonTop, Width - 96, ActionButton.Height);

    private readonly Surface placeholder = new() { Box = ButtonBox, Color = Colors.Mist, Corners = Corners.Pill };
    private readonly ActionButton button;
    private readonly ActionButton locked;
    private DayIcon? icon;
    private PuzzleKind? kind;

    public PuzzleSlotView(string name, Action play, Action lockClicked)
    {
        button = new("Play", play) { Box = ButtonBox, Active = false };
        locked = new("Solve Regular first", lockClicked)
        {
            Box = SKRect.Create(4, ButtonTop, Width - 8, ActionButton.Height), Icon = "icons/lock",
            Kind = ActionButton.Look.Quiet, Active = false,
        };
        var label = new Text(name, TextStyles.Caption with { Size = 30, Weight = 600, Horizontal = TextAlign.Center })
        {
            Box = SKRect.Create(0, 132, Width, 40),
        };
        Children = [label, placeholder, button, locked];
    }

    /// <summary>It can be opened, and isn't solved.</summary>
    public bool IsWaiting => button is { Active: true, Kind: ActionButton.Look.Primary };

    public PuzzleKind Kind
    {
        set
        {
            if (value == kind)
                return;
            kind = value;
            icon?.Destroy();
            icon = new(value) { IsRound = true, Box = SKRect.Create((Width - IconSize) / 2, 0, IconSize, IconSize) };
            Add(icon);
        }
    }

    /// <summary>Takes the place of the placeholder.</summary>
    /// <param name="progress">Null for a puzzle that was never opened.</param>
    public void Show(PuzzleProgress? progress, bool isLocked)
    {
        // An empty grid and a full one with a mistake both have their ring.
        (button.Caption, button.Kind, icon!.Progress) = progress switch
        {
            null => ("Play", ActionButton.Look.Primary, 0),
            { IsSolved: true } => ("Replay", ActionButton.Look.Secondary, 1),
            { Share: var share } =>
                ("Resume", ActionButton.Look.Primary, share > 0.001f ? Math.Min(share, 0.99f) : 0.001f),
        };
        placeholder.Active = false;
        button.Active = !isLocked;
        locked.Active = isLocked;
    }
}

using System.Numerics;

namespace Engine;

public enum PointerButton { Left, Right, Middle }

/// <summary>One press with all that follows from it, or a pointer that only moves. Positions are pixels of the screen,
/// y upwards.</summary>
public sealed class PointerEvent
{
    public PointerButton Button { get; init; }

    public Vector2 Position { get; internal set; }

    public Vector2 PressPosition { get; init; }

    /// <summary>When it was pressed: see <see cref="Loop.Time"/>.</summary>
    public double PressTime { get; init; }

    /// <summary>Moved since the last event.</summary>
    public Vector2 Delta { get; internal set; }

    /// <summary>Notches of the wheel; touchpads send fractions.</summary>
    public Vector2 Scroll { get; init; }

    /// <summary>The node that got the press.</summary>
    public Node? Pressed { get; internal set; }

    /// <summary>The press has turned into a drag.</summary>
    public bool IsDragging { get; internal set; }

    /// <summary>Cleared by what wants to hear of a drag from the first movement on.</summary>
    public bool UsesDragThreshold { get; set; } = true;

    internal Node? Dragged { get; set; }

    internal Node? Under { get; init; }

    internal bool WasLong { get; set; }
}

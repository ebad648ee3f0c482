using System.Numerics;

namespace Norvo.GameEngine.UI.Gestures;

/// <summary>One step of a drag, in pixels of the screen with y upwards.</summary>
public class DragEventData(Vector2 start, Vector2 current, Vector2 delta)
{
    public enum Direction { None, Left, Right, Up, Down }

    public Vector2 DragStartPosition { get; set; } = start;

    public Vector2 DragCurrentPosition { get; set; } = current;

    public Vector2 DragDelta { get; set; } = delta;

    public Direction DragDirection => DirectionOf(DragDelta);

    /// <summary>The one of the four that is nearest; of two the sideways one.</summary>
    internal static Direction DirectionOf(Vector2 way) =>
        way.LengthSquared() < 1e-10f ? Direction.None
        : Math.Abs(way.X) >= Math.Abs(way.Y) ? (way.X > 0 ? Direction.Right : Direction.Left)
        : way.Y > 0 ? Direction.Up : Direction.Down;
}

namespace Engine;

/// <summary>Has its node drawn over all else on its canvas, though it stays where it is: so a tutorial shows a control
/// through its veil.</summary>
public sealed class Lift(int order) : Component
{
    private Canvas? canvas;

    /// <summary>Of two lifted nodes the higher one lies on top.</summary>
    public int Order => order;

    /// <summary>Without it the pointer goes through the node.</summary>
    public bool AnswersPointer { get; set; }

    protected override void OnEnabled()
    {
        var above = Node;
        while (above is not Canvas)
            above = above.Parent!;
        canvas = (Canvas)above;
        canvas.Raise(this);
        Node.IsLifted = true;
        Node.Invalidate();
    }

    protected override void OnDisabled()
    {
        canvas!.Lower(this);
        Node.IsLifted = false;
        Node.Vanish();
        Node.Invalidate();
    }
}

namespace Norvo.GameEngine.UI.Internal;

/// <summary>One way in which a control shows its state.</summary>
public class JTransition
{
    public enum Transition { None, ColorTint, SpriteSwap, Animation }

    /// <summary>What is tinted, or shows another sprite.</summary>
    public JGraphic? targetGraphic { get; set; }

    public Transition transition { get; set; } = Transition.ColorTint;

    public JColorBlock colors { get; set; } = JColorBlock.defaultColorBlock;

    public SpriteState spriteState { get; set; } = new();

    public AnimationTriggers animationTriggers { get; set; } = new();
}

/// <summary>What an image shows in place of its own sprite.</summary>
public sealed record SpriteState
{
    public Sprite? highlightedSprite { get; init; }

    public Sprite? pressedSprite { get; init; }

    public Sprite? selectedSprite { get; init; }

    public Sprite? disabledSprite { get; init; }
}

/// <summary>The names of a control's animations.</summary>
public sealed record AnimationTriggers
{
    public string normalTrigger { get; init; } = "Normal";

    public string highlightedTrigger { get; init; } = "Highlighted";

    public string pressedTrigger { get; init; } = "Pressed";

    public string selectedTrigger { get; init; } = "Selected";

    public string disabledTrigger { get; init; } = "Disabled";
}

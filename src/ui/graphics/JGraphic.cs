using Engine;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>What draws in a colour of its own, and can be tinted for a while by its control.</summary>
public abstract class JGraphic : Component
{
    private SKColorF ownColor = ColorMath.White;
    private SKColorF passingTint = ColorMath.White;
    private bool stopsPointer;
    private Tween? fade;

    public virtual SKColorF color
    {
        get => ownColor;
        set
        {
            if (SetPropertyUtility.SetColor(ref ownColor, value))
                Redraw();
        }
    }

    /// <summary>Multiplies all colours that it draws.</summary>
    public SKColorF tint
    {
        get => passingTint;
        set
        {
            if (SetPropertyUtility.SetColor(ref passingTint, value))
                Redraw();
        }
    }

    /// <summary>Stops the pointer on its node even where nothing answers it.</summary>
    public bool raycastTarget
    {
        get => stopsPointer;
        set
        {
            stopsPointer = value;
            if (IsAttached)
                Node.BlocksPointer = value;
        }
    }

    /// <summary>Leads <see cref="tint"/> to another colour.</summary>
    public void CrossFadeColor(SKColorF target, float seconds)
    {
        fade?.Cancel();
        fade = null;
        if (seconds <= 0 || !IsWorking)
        {
            tint = target;
            return;
        }
        var start = tint;
        fade = Node.Stage!.Loop.Tweens.Run(Node, 0, 1, seconds, share => tint = start.Towards(target, share));
    }

    public void CrossFadeAlpha(float alpha, float seconds) => CrossFadeColor(tint.WithAlpha(alpha), seconds);

    protected override void OnCreated() => Node.BlocksPointer |= stopsPointer;

    protected void Redraw()
    {
        if (IsAttached)
            Node.Invalidate();
    }

    /// <summary>For a change that may give it another preferred size.</summary>
    protected void RedrawAndLayOut()
    {
        Redraw();
        if (IsWorking)
            Node.Stage!.Layout.Mark(Node);
    }
}

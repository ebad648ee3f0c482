using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>A row of a list. It shows one entry after another, for rows that have left the view come back at its other
/// end.</summary>
public abstract class JScrollViewElement : Component
{
    private JScrollViewElementData? data;

    public JScrollViewElementData? Data
    {
        get => data;
        set
        {
            data = value;
            Render();
        }
    }

    /// <summary>The place in the list that it stands for.</summary>
    internal LinkedListNode<JScrollViewElementData>? Entry { get; set; }

    /// <summary>Shows <see cref="Data"/>.</summary>
    public abstract void Render();

    public virtual void OnActivate() { }

    public virtual void OnDeactivate() { }
}

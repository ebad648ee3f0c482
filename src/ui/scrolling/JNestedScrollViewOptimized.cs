using Engine;

namespace Norvo.GameEngine.UI.Components;

/// <summary>Hands over to the one view that it is told.</summary>
public class JNestedScrollViewOptimized : NestedScrollView
{
    private JScrollView? parentScrollView;

    public void SetParent(JScrollView? parent) => parentScrollView = parent;

    protected override void DoForParents<T>(Action<T> action)
    {
        if (parentScrollView is T outer)
            action(outer);
    }
}

using Engine;

namespace Norvo.GameEngine.UI;

/// <summary>Hands over to everything above it that can be dragged.</summary>
public class JNestedScrollView : NestedScrollView
{
    protected override void DoForParents<T>(Action<T> action)
    {
        for (var above = Node.Parent; above is not null; above = above.Parent)
            foreach (var outer in above.Answering<T>())
                action(outer);
    }
}

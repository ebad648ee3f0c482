using Engine;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.UI;

/// <summary>The pools of what several screens show many of.</summary>
public sealed class ObjectPoolHelper(Stage stage)
{
    public ObjectPool<FlyObject> FlyObjectPool { get; } = new(stage.Default, static () => new(), 10);
}

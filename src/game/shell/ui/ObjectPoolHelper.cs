using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.UI;

/// <summary>The pools of what several screens show many of.</summary>
public sealed class ObjectPoolHelper : SingletonComponent<ObjectPoolHelper>
{
    public ObjectPool<FlyObject> FlyObjectPool { get; } = new(static () => new(), 10);

    protected override void OnCreated()
    {
        base.OnCreated();
        Node.Add(FlyObjectPool);
    }

    protected override void OnStart() => Node.Stage!.Loop.Routines.Start(FlyObjectPool.Fill(), Node);
}

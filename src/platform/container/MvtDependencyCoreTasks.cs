using Norvo.Core.Util;

namespace Norvo.Core.Tasks;

/// <summary>Has delays end on the container's dispatcher while that lives.</summary>
public sealed class MvtDependencyCoreTasks : Mvt.Dependency<MvtDependencyCoreUtil>
{
    public override void Init(Mvt.Builder builder) => builder.AddDecorator<ThreadDispatcherBase>((_, dispatcher) =>
    {
        TaskUtil.SetThreadDispatcherFactory(() => dispatcher.IsDisposed ? null : dispatcher);
        return dispatcher;
    });
}

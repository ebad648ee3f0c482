namespace Norvo.Core;

public sealed partial class Mvt
{
    /// <summary>What a container is to be built of.</summary>
    internal sealed class BuilderState
    {
        public OrderedDictionary<Type, Factory<object?>> FactoryMethods { get; } = [];

        public Dictionary<Type, List<Decorator<object?>>> DecoratorLists { get; } = [];

        public Dictionary<Type, List<Action>> InstancesDisposalActions { get; } = [];

        /// <summary>Package classes in the order in which they were registered, each before those it needs.</summary>
        public List<Type> DependenciesRegistered { get; } = [];
    }

    /// <summary>What a container holds.</summary>
    internal sealed class MvtState(BuilderState builder)
    {
        public Dictionary<Type, object?> Instances { get; } = [];

        public Stack<(Type Type, object? Instance)> InstancesCreatedOrder { get; } = [];

        public Dictionary<Type, List<Action>> InstancesDisposalActions { get; } =
            builder.InstancesDisposalActions.ToDictionary(each => each.Key, each => each.Value.ToList());
    }
}

using Norvo.Core.Util;

namespace Norvo.Core;

public sealed partial class Mvt
{
    /// <summary>Collects what a container is to be built of. What is registered later replaces what was there.
    /// </summary>
    public sealed class Builder
    {
        private readonly BuilderState state = new();

        public Builder(MvtSettings settings) => Set(settings);

        /// <summary>Gets each package object before its <see cref="Dependency.Init"/>.</summary>
        public event Action<Dependency>? OnDependencyCreated;

        public static Func<IEnumerable<Type>> DefaultTypeLocator { get; } = () => KnownTypes.All;

        /// <summary>How many packages are registered.</summary>
        public int StateDependencies => state.DependenciesRegistered.Count;

        public void Register<T>()
            where T : Dependency, new() => Register(typeof(T));

        /// <summary>Registers a package once, after those that it needs: it may replace their services.</summary>
        public void Register(Type type)
        {
            ArgumentNullException.ThrowIfNull(type);
            if (state.DependenciesRegistered.Contains(type))
                return;
            // Before its dependencies, for they may need it in turn.
            state.DependenciesRegistered.Add(type);
            var package = (Dependency)Activator.CreateInstance(type)!;
            Raise(OnDependencyCreated, package);
            foreach (var each in package.Dependencies)
                Register(each);
            package.Init(this);
        }

        /// <summary>Registers every package among the types, by default among the <see cref="KnownTypes"/>.</summary>
        public void RegisterAll(Func<IEnumerable<Type>>? locator = null)
        {
            foreach (var type in (locator ?? DefaultTypeLocator)())
                if (!type.IsAbstract && type.IsSubclassOf(typeof(Dependency)))
                    Register(type);
        }

        public void SetFactory<T>(Factory<T> factory)
            where T : class? => SetFactory(typeof(T), factory);

        public void SetFactory(Type type, Factory<object?> factory)
        {
            ArgumentNullException.ThrowIfNull(factory);
            ArgumentNullException.ThrowIfNull(type);
            state.FactoryMethods[type] = factory;
        }

        public void Set<T>(T instance)
            where T : class? => Set(typeof(T), instance);

        public void Set(Type type, object? instance) => SetFactory(type, _ => instance);

        public void AddDecorator<T>(Decorator<T> decorator)
        {
            ArgumentNullException.ThrowIfNull(decorator);
            AddDecorator(typeof(T), (initializer, instance) => decorator(initializer, (T)instance!));
        }

        /// <summary>Decorators run in the order in which they were added.</summary>
        public void AddDecorator(Type type, Decorator<object?> decorator) =>
            AddTo(state.DecoratorLists, type, decorator);

        public bool RemoveDecorators<T>() => RemoveDecorators(typeof(T));

        /// <summary>Whether there were any.</summary>
        public bool RemoveDecorators(Type type)
        {
            ArgumentNullException.ThrowIfNull(type);
            return state.DecoratorLists.Remove(type);
        }

        public void OnDispose<T>(Action action) => OnDispose(typeof(T), action);

        /// <inheritdoc cref="Mvt.OnDispose(Type, Action)"/>
        public void OnDispose(Type type, Action action) => AddTo(state.InstancesDisposalActions, type, action);

        /// <inheritdoc cref="Initializer.Mvt"/>
        /// <param name="validateDependencyUnions">Whether to look first for packages that are missing beside those
        /// that are registered.</param>
        public Mvt Build(bool validateDependencyUnions) => new Initializer(state).Mvt(validateDependencyUnions);
    }
}

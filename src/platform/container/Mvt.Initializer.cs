using System.Reflection;
using Norvo.Core.JLogger;

namespace Norvo.Core;

public sealed partial class Mvt
{
    /// <summary>Builds the services. Factories and decorators ask it for those that they need.</summary>
    public sealed class Initializer
    {
        private readonly BuilderState stateBuilder;
        private readonly MvtState stateMvt;

        /// <summary>The types whose factories are running, the innermost first.</summary>
        private readonly Stack<Type> cycleStack = [];

        internal Initializer(BuilderState stateBuilder)
        {
            this.stateBuilder = stateBuilder;
            stateMvt = new(stateBuilder);
        }

        /// <summary>Gets the full name of a type whose factory is about to run.</summary>
        public static event Action<string>? OnTypeConstructionStarted;

        public static event Action<string>? OnTypeConstructionFinished;

        public T Get<T>() => (T)Get(typeof(T))!;

        public object? Get(Type type)
        {
            ArgumentNullException.ThrowIfNull(type);
            if (stateMvt.Instances.TryGetValue(type, out var instance))
                return instance;
            if (!stateBuilder.FactoryMethods.TryGetValue(type, out var factory))
                throw NotRegistered(type);
            if (cycleStack.Contains(type))
            {
                var chain = string.Join(" -> ", cycleStack.Append(type).Select(each => each.Name));
                throw new InvalidOperationException(
                    $"Cycle detected when executing factory for {type.Name}{Environment.NewLine}{chain}");
            }

            Raise(OnTypeConstructionStarted, type.FullName!);
            cycleStack.Push(type);
            try
            {
                instance = factory(this);
                foreach (var decorator in stateBuilder.DecoratorLists.GetValueOrDefault(type) ?? [])
                    instance = decorator(this, instance);
                stateMvt.Instances.Add(type, instance);
                stateMvt.InstancesCreatedOrder.Push((type, instance));
            }
            finally
            {
                cycleStack.Pop();
            }
            Raise(OnTypeConstructionFinished, type.FullName!);
            return instance;
        }

        public void OnDispose<T>(Action action) => OnDispose(typeof(T), action);

        /// <inheritdoc cref="Core.Mvt.OnDispose(Type, Action)"/>
        public void OnDispose(Type type, Action action) => AddTo(stateMvt.InstancesDisposalActions, type, action);

        /// <summary>Builds every service. When one fails, those that were built are disposed and its error is passed
        /// on.</summary>
        public Mvt Mvt(bool validateDependencyUnions)
        {
            if (validateDependencyUnions)
                ValidateDependencyUnions();
            var built = new Mvt(stateMvt);
            try
            {
                foreach (var type in stateBuilder.FactoryMethods.Keys)
                    Get(type);
                return built;
            }
            catch
            {
                built.Dispose();
                throw;
            }
        }

        private void ValidateDependencyUnions()
        {
            foreach (var package in stateBuilder.DependenciesRegistered)
            foreach (var union in package.GetCustomAttributes<DependencyUnionExpectedAttribute>(inherit: false))
            {
                if (!IsRegistered(union.IfPresentDependencyClassName)
                    || IsRegistered(union.ThenRequiredDependencyClassName))
                    continue;
                Log<DependencyUnionExpectedAttribute>.Warn(
                    union.Describe(package, "suggests") + " to remove this warning.");
                if (union.IsRequired)
                    throw new InvalidOperationException(union.Describe(package, "requires"));
            }
        }

        private bool IsRegistered(string className) => stateBuilder.DependenciesRegistered
            .Exists(each => each.Name.Equals(className, StringComparison.OrdinalIgnoreCase));
    }
}

using System.Runtime.CompilerServices;
using Norvo.Core.JLogger;

namespace Norvo.Core;

/// <summary>Holds the one instance of each service. All are built before anybody asks and disposed in reverse order,
/// both on the main thread; in between any thread may ask.</summary>
public sealed partial class Mvt : IDisposable
{
    private readonly MvtState state;

    private Mvt(MvtState state) => this.state = state;

    /// <summary>Makes a service out of those that it asks the initializer for.</summary>
    public delegate T Factory<out T>(Initializer initializer);

    /// <summary>Gets what was built so far and answers what to keep: the same object, or another around it.</summary>
    public delegate T Decorator<T>(Initializer initializer, T instance);

    public T Get<T>() => (T)Get(typeof(T))!;

    public object? Get(Type type)
    {
        ArgumentNullException.ThrowIfNull(type);
        return state.Instances.TryGetValue(type, out var instance) ? instance : throw NotRegistered(type);
    }

    public void OnDispose<T>(Action action) => OnDispose(typeof(T), action);

    /// <summary>Has the action run before the service of that type is disposed; the last one added runs first.
    /// </summary>
    public void OnDispose(Type type, Action action) => AddTo(state.InstancesDisposalActions, type, action);

    /// <summary>What fails is logged, and the rest is disposed all the same.</summary>
    public void Dispose()
    {
        while (state.InstancesCreatedOrder.TryPop(out var built))
        {
            if (state.InstancesDisposalActions.Remove(built.Type, out var actions))
                for (var last = actions.Count - 1; last >= 0; last--)
                    Guard(actions[last], "Exception thrown during registered disposal action {0} of {1}: {2}", built);
            if (built.Instance is IDisposable disposable)
                Guard(disposable.Dispose, "Exception thrown during disposal {0} of {1}: {2}", built);
        }
        state.Instances.Clear();
        state.InstancesDisposalActions.Clear();
    }

    private static void Guard(Action action, string message, (Type Type, object? Instance) built)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            Log<Mvt>.Error(e, message, built.Type.Name, built.Instance?.GetType().Name, e.Message);
        }
    }

    private static InvalidOperationException NotRegistered(Type type) =>
        new($"Attempting to get {type.Name} which has not been registered with set or set factory");

    /// <summary>Whoever watches the building can't disturb it.</summary>
    private static void Raise<T>(Action<T>? handlers, T argument)
    {
        foreach (var handler in Delegate.EnumerateInvocationList(handlers))
        {
            try
            {
                handler(argument);
            }
            catch (Exception)
            {
                // Not even a line: the log may be one of the services that are being built.
            }
        }
    }

    private static void AddTo<T>(
        Dictionary<Type, List<T>> lists, Type type, T item,
        [CallerArgumentExpression(nameof(item))] string? name = null)
    {
        ArgumentNullException.ThrowIfNull(type);
        ArgumentNullException.ThrowIfNull(item, name);
        if (!lists.TryGetValue(type, out var list))
            lists.Add(type, list = []);
        list.Add(item);
    }
}

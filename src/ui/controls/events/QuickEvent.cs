/*
 * Raises events with zero to four arguments to the listeners that QuickEventBase keeps. Each
 * Invoke runs the delegates of AddListener first, then those of AddPersistentListener, and ends
 * with the stored calls that bring their own argument. Only the form with one argument also hands
 * its argument to stored calls marked isDynamic. The calls are synchronous, so an exception from a
 * listener reaches the caller and the listeners after it don't run.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

public delegate void QuickAction();

public delegate void QuickAction<in T>(T a);

public delegate void QuickAction<in T, in U>(T a, U b);

public delegate void QuickAction<in T, in U, in V>(T a, U b, V c);

public delegate void QuickAction<in T, in U, in V, in W>(T a, U b, V c, W d);

public class QuickEvent : QuickEventBase<QuickAction>
{
    public void Invoke()
    {
        DynamicMethodCalls?.Invoke();
        PersistentDynamicMethodCalls?.Invoke();
        InvokePersistent();
    }
}

public class QuickEvent<T> : QuickEventBase<QuickAction<T>>
{
    /// <summary>Listeners added by code come first, then the stored ones that take <paramref name="a"/>, then those
    /// with an argument of their own.</summary>
    public void Invoke(T a)
    {
        DynamicMethodCalls?.Invoke(a);
        // The stored list is walked directly, so a listener must not add or remove stored calls
        // while the event is raised. The static type T is passed, not the type of the value,
        // because QuickMembers compares argument types for equality: a float event can set
        // JSlider.value, an int event can't.
        foreach (var call in persistentCalls)
            if (call.isDynamic)
                call.Call(typeof(T), a);
        PersistentDynamicMethodCalls?.Invoke(a);
        // Passes over the calls that ran in the loop above, so none runs twice.
        InvokePersistent();
    }
}

/// <summary>Its stored listeners get their own arguments only.</summary>
public class QuickEvent<T, U> : QuickEventBase<QuickAction<T, U>>
{
    public void Invoke(T a, U b)
    {
        DynamicMethodCalls?.Invoke(a, b);
        PersistentDynamicMethodCalls?.Invoke(a, b);
        InvokePersistent();
    }
}

public class QuickEvent<T, U, V> : QuickEventBase<QuickAction<T, U, V>>
{
    public void Invoke(T a, U b, V c)
    {
        DynamicMethodCalls?.Invoke(a, b, c);
        PersistentDynamicMethodCalls?.Invoke(a, b, c);
        InvokePersistent();
    }
}

public class QuickEvent<T, U, V, W> : QuickEventBase<QuickAction<T, U, V, W>>
{
    public void Invoke(T a, U b, V c, W d)
    {
        DynamicMethodCalls?.Invoke(a, b, c, d);
        PersistentDynamicMethodCalls?.Invoke(a, b, c, d);
        InvokePersistent();
    }
}

public class QuickStringEvent : QuickEvent<string>;

public class QuickIntEvent : QuickEvent<int>;

public class QuickFloatEvent : QuickEvent<float>;

public class QuickBoolEvent : QuickEvent<bool>;

public class QuickColorEvent : QuickEvent<SKColorF>;

public class QuickVector2Event : QuickEvent<Vector2>;

public class QuickVector3Event : QuickEvent<Vector3>;

public class QuickObjectEvent : QuickEvent<Component>;

public class QuickGameObjectEvent : QuickEvent<Node>;

public class QuickTransformEvent : QuickEvent<Node>;

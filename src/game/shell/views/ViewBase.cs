using Engine;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Tqv.UI.Views;

/// <summary>What a controller drives: a screen, a pop-up, or a part of one such as a card.</summary>
public abstract class ViewBase : Node
{
    /// <summary>A listener that fails is logged, and the view goes on.</summary>
    protected static void Raise(Action? handlers) => EventsUtil.SafeInvoke(handlers, Log<ViewBase>.Instance);

    /// <inheritdoc cref="Raise"/>
    protected static void Raise<T>(Action<T>? handlers, T value) =>
        EventsUtil.SafeInvoke(handlers, Log<ViewBase>.Instance, value);
}

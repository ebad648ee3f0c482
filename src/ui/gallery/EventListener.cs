using System.Linq.Expressions;
using System.Reflection;
using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Gallery;

/// <summary>Writes down every event that the widgets and controls on a stage raise, without knowing them: the events
/// of nodes and the signals of components.</summary>
internal sealed class EventListener(Stage stage, EventLog log)
{
    /// <summary>The first half of a click is none.</summary>
    private static readonly string[] Unheard = [nameof(JSelectable.OnPointerDownEvent)];

    private readonly HashSet<object> known = [];

    /// <summary>Listens also to what has come since the last call.</summary>
    public void Update()
    {
        Listen(stage.Default);
        Listen(stage.Overlay);
    }

    private void Listen(Node node)
    {
        if (known.Add(node))
            foreach (var raised in node.GetType().GetEvents().Where(each => each.Module != typeof(Node).Module))
                raised.AddEventHandler(node, Listener(raised.EventHandlerType!, node, raised.Name));
        foreach (var component in node.Components)
            if (known.Add(component))
                foreach (var property in component.GetType().GetProperties())
                    if (!Unheard.Contains(property.Name) && property.PropertyType.GetMethod("AddListener") is { } add
                        && property.GetValue(component) is { } signal)
                        add.Invoke(signal, [Listener(add.GetParameters()[0].ParameterType, node, property.Name)]);
        foreach (var child in node.Children)
            Listen(child);
    }

    /// <summary>A delegate of this type that hands all its arguments on.</summary>
    private Delegate Listener(Type type, Node node, string name)
    {
        var parameters = type.GetMethod("Invoke")!.GetParameters();
        var values = parameters.Select(each => Expression.Parameter(each.ParameterType)).ToArray();
        var objects = values.Select(each => Expression.Convert(each, typeof(object)));
        Action<object?[]> hear = brought => Write(node, name, brought);
        var call = Expression.Invoke(Expression.Constant(hear), Expression.NewArrayInit(typeof(object), objects));
        return Expression.Lambda(type, call, values).Compile(preferInterpretation: true);
    }

    private void Write(Node node, string name, object?[] brought)
    {
        var word = name == nameof(JSelectable.OnPointerUpEvent) ? "click" : name;
        log.Write($"{NodeTitle.WithWords(node)}: {word}", string.Join(", ", brought));
    }
}

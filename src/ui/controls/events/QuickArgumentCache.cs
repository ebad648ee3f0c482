/*
 * Holds one argument slot per supported type together with a selector that says which slot is
 * read. QuickPersistentCall asks for the type and the value separately, and both answers come from
 * the same switch, so they agree as long as supportedType isn't changed in between. The type then
 * helps QuickMembers to pick the member, and the value is handed to it.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>The kinds of arguments that can be stored with a listener.</summary>
public enum QuickSupportedTypes
{
    Void, String, Int, Float, Bool, Color, Vector2, Vector3, Object, GameObject, Transform,
}

/// <summary>The argument stored with a listener: the one of <see cref="supportedType"/> counts.</summary>
public sealed class QuickArgumentCache
{
    public QuickSupportedTypes supportedType { get; set; }

    public string? stringArgument { get; set; }

    public int intArgument { get; set; }

    public float floatArgument { get; set; }

    public bool boolArgument { get; set; }

    public SKColorF colorArgument { get; set; }

    public Vector2 vector2Argument { get; set; }

    public Vector3 vector3Argument { get; set; }

    public Component? objectArgument { get; set; }

    public Node? gameObjectArgument { get; set; }

    public Node? transformArgument { get; set; }

    public object? GetArgumentValue() => Argument.Value;

    public Type? GetArgumentType() => Argument.Type;

    /// <summary>
    /// Gives the declared type of the slot, not that of its content: a JText in objectArgument
    /// still counts as Component. With supportedType Int and intArgument 3 the pair is
    /// (typeof(int), 3). Void ends in the last case, whose null type matches members without an
    /// argument.
    /// </summary>
    private (Type? Type, object? Value) Argument => supportedType switch
    {
        QuickSupportedTypes.String => (typeof(string), stringArgument),
        QuickSupportedTypes.Int => (typeof(int), intArgument),
        QuickSupportedTypes.Float => (typeof(float), floatArgument),
        QuickSupportedTypes.Bool => (typeof(bool), boolArgument),
        QuickSupportedTypes.Color => (typeof(SKColorF), colorArgument),
        QuickSupportedTypes.Vector2 => (typeof(Vector2), vector2Argument),
        QuickSupportedTypes.Vector3 => (typeof(Vector3), vector3Argument),
        QuickSupportedTypes.Object => (typeof(Component), objectArgument),
        QuickSupportedTypes.GameObject => (typeof(Node), gameObjectArgument),
        QuickSupportedTypes.Transform => (typeof(Node), transformArgument),
        _ => (null, null),
    };
}

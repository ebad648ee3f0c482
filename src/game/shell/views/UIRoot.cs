using Engine;
using Norvo.Core.JLogger;

namespace Tqv.Core;

/// <summary>The layers on which views stand. They go with the game, while the stage stays.</summary>
public sealed class UIRoot
{
    /// <summary>From the lowest to the highest: screens, pop-ups, the debug menu.</summary>
    public enum CanvasLayer { Default, Overlay, Debug }

    private readonly Node[] layers;

    public UIRoot(Stage stage)
    {
        layers = [Over(stage.Default), Over(stage.Overlay), Over(stage.Debug)];
        Utilities = Over(stage.Overlay);
    }

    /// <summary>Over all pop-ups: where the toast and its like stand, which belong to no screen.</summary>
    public Node Utilities { get; }

    public Node GetCanvas(CanvasLayer layer)
    {
        if (Enum.IsDefined(layer))
            return layers[(int)layer];
        Log<UIRoot>.Warn("Unsupported CanvasLayer: {0}", layer);
        return layers[0];
    }

    public int GetActiveOverlayCount() =>
        GetCanvas(CanvasLayer.Overlay).Children.Count(static each => each.Active);

    private static Node Over(Canvas canvas)
    {
        var layer = new Node { Margins = default };
        canvas.Add(layer);
        return layer;
    }
}

using Engine;
using Norvo.Core.JLogger;
using Tqv.UI.Views;

namespace Tqv.Core;

/// <summary>The layers on which views stand.</summary>
public sealed class UIRoot
{
    /// <summary>From the lowest to the highest: screens, pop-ups, the debug menu.</summary>
    public enum CanvasLayer { Default, Overlay, Debug }

    private readonly Stage stage;

    public UIRoot(Stage stage)
    {
        this.stage = stage;
        stage.Overlay.Add(Utilities);
    }

    /// <summary>Over all pop-ups: where the toast and its like stand, which belong to no screen.</summary>
    public Node Utilities { get; } = new() { Name = "utilities", Margins = default, Order = 1 };

    public Canvas GetCanvas(CanvasLayer layer)
    {
        switch (layer)
        {
            case CanvasLayer.Default:
                return stage.Default;
            case CanvasLayer.Overlay:
                return stage.Overlay;
            case CanvasLayer.Debug:
                return stage.Debug;
            default:
                Log<UIRoot>.Warn("Unsupported CanvasLayer: {0}", layer);
                return stage.Default;
        }
    }

    public int GetActiveOverlayCount() => stage.Overlay.Children.Count(static each => each is ViewBase { Active: true });
}

using Engine;
using Tqv.Game.Managers;
using Tqv.UI;
using static Tqv.Core.UIRoot;

namespace Tqv.Core;

/// <summary>The game from its start to the next restart: it owns the managers, and through it they find each
/// other.</summary>
public sealed class TqvGame
{
    public TqvGame(Stage stage)
    {
        GameStateManager = new(Features);
        AssetManager = new(stage.Loop);
        var uiRoot = new UIRoot(stage);
        foreach (var layer in new[] { CanvasLayer.Default, CanvasLayer.Overlay })
            uiRoot.GetCanvas(layer).Attach(new BackButtonBehaviour(GameStateManager, Features, GameEventManager));
        ViewManager = new(AssetManager, uiRoot);
        CoroutineManager = new(stage);
        ObjectPoolHelper = new(stage);
    }

    public Features Features { get; } = new();

    public GameEventManager GameEventManager { get; } = new();

    public GameStateManager GameStateManager { get; }

    public AssetManager AssetManager { get; }

    public ViewManager ViewManager { get; }

    public CoroutineManager CoroutineManager { get; }

    public ObjectPoolHelper ObjectPoolHelper { get; }
}

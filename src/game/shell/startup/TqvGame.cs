using Engine;
using Tqv.Game.Managers;
using Tqv.UI;

namespace Tqv.Core;

/// <summary>The game from its start to the next restart: it owns the managers, and through it they find each
/// other.</summary>
public sealed class TqvGame
{
    public TqvGame(Stage stage)
    {
        GameStateManager = new(Features);
        AssetManager = new(stage.Loop);
        ViewManager = new(AssetManager, new(stage));
        CoroutineManager = new(stage);
        ObjectPoolHelper = new(stage);
        stage.Default.Attach(new BackButtonBehaviour(GameStateManager, Features, GameEventManager));
    }

    public Features Features { get; } = new();

    public GameEventManager GameEventManager { get; } = new();

    public GameStateManager GameStateManager { get; }

    public AssetManager AssetManager { get; }

    public ViewManager ViewManager { get; }

    public CoroutineManager CoroutineManager { get; }

    public ObjectPoolHelper ObjectPoolHelper { get; }
}

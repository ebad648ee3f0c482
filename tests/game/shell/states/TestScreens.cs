/*
 * Sets up a game on an in-memory stage for tests of the state stack. Building a TestScreens
 * replaces the static GameMvt.Instance and empties the static Log, so a test should build one
 * first and not use two side by side. Open puts a TestState on the stack; its view arrives later
 * and gets a Controller, and both write to Log as they leave.
 */
using Engine;
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Controllers;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.Tests.Shell;

/// <summary>A game on a stage in memory, with three screens and a pop-up.</summary>
internal sealed class TestScreens
{
    /// <summary>
    /// Runs once for the process, so the templates are registered a single time however many tests
    /// follow.
    /// </summary>
    static TestScreens()
    {
        ViewTemplates.Add("test/Screen", () => new ScreenView());
        ViewTemplates.Add("test/Popup", () => new PopupView());
    }

    public TestScreens()
    {
        // Stage is already set, because property initializers run before this body.
        GameMvt.Instance = new(Stage);
        Log.Clear();
    }

    /// <summary>What the screens went through.</summary>
    public static List<string> Log { get; } = [];

    public Stage Stage { get; } = new(new(), new(540, 960));

    /// <summary>
    /// Read anew through the static instance, so it belongs to the game built last.
    /// </summary>
    public GameStateManager Stack => GameMvt.Instance.GameStateManager;

    /// <summary>The names of the screens that the player sees.</summary>
    public IEnumerable<string> Seen =>
        Views.Where(view => view.IsVisible && !view.IsDeaf).Select(view => view.Name);

    /// <summary>Also those that are hidden.</summary>
    public IEnumerable<DialogViewBase> Views =>
        from canvas in new[] { Stage.Default, Stage.Overlay }
        from layer in canvas.Children
        from view in layer.Children.OfType<DialogViewBase>()
        where view is ScreenView or PopupView
        select view;

    /// <summary>
    /// With covers set, the state below is deactivated; a pop-up leaves it active.
    /// </summary>
    public void Open<T>(string template = "test/Screen", bool covers = true) where T : TestState, new() =>
        Stack.Add<T, GameModeContextBase>(new()
        {
            ViewPrefabPath = template, DeactivatesPreviousGameMode = covers,
        });

    public void OpenPopup() => Open<Popup>("test/Popup", covers: false);

    public sealed class ScreenView : DialogViewBase;

    public sealed class PopupView() : ModalDialogViewBase(new() { Title = "Pop-up" });

    public abstract class TestState : GameStateBase<GameModeContextBase>
    {
        /// <summary>
        /// The name comes from the concrete type, so Log and Seen can be compared with nameof.
        /// </summary>
        protected override GameStateRow Row => new(GetType().Name, UIRoot.CanvasLayer.Default, false, null, []);

        /// <summary>
        /// The callback runs when the view is there; a state popped earlier gets neither name nor
        /// controller.
        /// </summary>
        public override void OnAdd() => CreateView<DialogViewBase>(view =>
        {
            view.Name = Row.Name;
            return new Controller(Row.Name);
        });

        public override void OnRemove()
        {
            // Logged before the base call, which keeps "removed" ahead of "disposed".
            Log.Add($"{Row.Name} removed");
            base.OnRemove();
        }

        protected override void Abandon() => Log.Add($"{Row.Name} abandoned");
    }

    public sealed class First : TestState;

    public sealed class Second : TestState;

    public sealed class Home : TestState
    {
        protected override GameStateRow Row => base.Row with { AlwaysActive = true };
    }

    public sealed class Popup : TestState
    {
        protected override GameStateRow Row => base.Row with { Layer = UIRoot.CanvasLayer.Overlay, IsPopup = true };
    }

    private sealed class Controller(string name) : IDisposable
    {
        public void Dispose() => Log.Add($"{name} disposed");
    }
}

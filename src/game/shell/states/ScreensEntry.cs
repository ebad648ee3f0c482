/*
 * Builds a small gallery demo of the screen stack. Build registers three view templates by name,
 * gives GameMvt a new instance on the exhibit's stage and opens the first screen; the steps and
 * the buttons then push through Open or pop through Back. A single state class, SampleState,
 * serves for all three and reads from its context which template it stands for. The registrations
 * and the new instance have to come before the first Open, which relies on both.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.UI.Views;
using static Tqv.Core.UIRoot;

namespace Tqv.GameStates;

/// <summary>Two screens and a pop-up on a stack of their own, to see how they come and go.</summary>
public sealed class ScreensEntry() : GalleryEntry("screens", "views")
{
    private const string First = "samples/First";
    private const string Second = "samples/Second";
    private const string Popup = "samples/Popup";

    private static readonly TextStyle Middle = TextStyles.Title with { Horizontal = TextAlign.Center };

    public override Node Build(Exhibit exhibit)
    {
        ViewTemplates.Add(First, static () => new SampleScreen(
            "First screen", Colors.Paper, new("Second screen", () => Open(Second)), new("Pop-up", () => Open(Popup))));
        ViewTemplates.Add(Second, static () => new SampleScreen(
            "Second screen", Colors.SunTint, new("Back", Back), new("Pop-up", () => Open(Popup))));
        ViewTemplates.Add(Popup, static () => new SamplePopup());
        // Open and Back look the stack up through this static instance at each call, so buttons
        // made by the templates act on the stack of this exhibit.
        GameMvt.Instance = new(exhibit.Stage);
        Open(First);
        exhibit.Step("second screen", () => Open(Second));
        exhibit.Step("pop-up", () => Open(Popup));
        return new();
    }

    /// <summary>
    /// A screen deactivates what it covers, while the pop-up leaves the screen below active. The
    /// context carries the template name on to SampleState.
    /// </summary>
    private static void Open(string template) =>
        GameMvt.Instance.GameStateManager.Add<SampleState, GameModeContextBase>(new()
        {
            ViewPrefabPath = template, DeactivatesPreviousGameMode = template != Popup,
        });

    private static void Back() => GameMvt.Instance.GameStateManager.Pop();

    private sealed class SampleState : GameStateBase<GameModeContextBase>
    {
        /// <summary>
        /// Derived from the context, so the same class is an overlay on its own canvas layer for
        /// the pop-up and an ordinary state on the default layer for the screens.
        /// </summary>
        protected override GameStateRow Row =>
            Context.ViewPrefabPath == Popup
                ? new(nameof(SampleState), CanvasLayer.Overlay, true, null, [])
                : new(nameof(SampleState), CanvasLayer.Default, false, null, []);

        public override void OnAdd() => CreateView<DialogViewBase>(static _ => null);
    }

    private sealed class SampleScreen : DialogViewBase
    {
        public SampleScreen(string title, SKColor color, params ActionButton[] buttons)
        {
            Add(new Surface { Margins = default, Color = color });
            Page.Add(new Text(title, Middle) { Box = SKRect.Create(64, 700, 952, 80) });
            for (var index = 0; index < buttons.Length; index++)
            {
                // Buttons stack downwards 100 units apart: the first at 840, the second at 940.
                buttons[index].Box = SKRect.Create(240, 840 + 100 * index, 600, ActionButton.Height);
                Page.Add(buttons[index]);
            }
        }
    }

    private sealed class SamplePopup() : ModalDialogViewBase(new()
    {
        Title = "Pop-up", Main = new("Back", Back) { IsMain = true },
    });
}

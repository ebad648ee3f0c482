/*
 * Checks where the stage's keyboard sends keys and text: to the focused control, the screen around
 * it, a scroll view or a pop-up. Show and Popup build a screen with a KeyScope around the given
 * nodes, on the page or on the overlay. The helper nodes all write to the one list, so its order
 * tells who was asked and in which turn. A handler that returns false lets the key go on, which
 * several tests rely on.
 */
using SkiaSharp;

namespace Engine.Tests;

public class KeyboardTests
{
    private readonly Stage stage = new(new(), new(1080, 1920));
    private readonly List<string> seen = [];

    private Keyboard Keyboard => stage.Keyboard;

    [Fact]
    public void TabGoesRoundTheControlsThatCanBeSeenAndUsed()
    {
        Show(new Control("first", seen), new Control("hidden", seen) { Active = false },
            new Control("off", seen) { CanFocus = false }, new Control("last", seen));

        // Select is lazy, so the keys are pressed one by one as Assert.Equal reads the names. The
        // third Tab wraps from last to first, and the one with Shift wraps back.
        Assert.Equal(["first", "last", "first", "last"], new[] { false, false, false, true }.Select(shift =>
        {
            Keyboard.Press(new(Key.Tab, Shift: shift));
            return Keyboard.ShownFocus!.Name;
        }));
    }

    [Fact]
    public void AFocusThatCameByClickAnswersNoKeys()
    {
        var control = new Control("control", seen);
        Show(control);

        Keyboard.SetFocus(control, byKeyboard: true);
        Keyboard.Press(new(Key.Space));
        // y counts from the bottom, so 1870 is 50 below the top, inside the control.
        stage.Pointer.Move(new(50, 1870));
        stage.Pointer.Down(PointerButton.Left);
        Keyboard.Press(new(Key.Space));

        // The press leaves the focus on the control but no longer as one shown for keys, so the
        // second Space goes to the screen.
        Assert.Equal(["control Space", "screen Space"], seen);
        Assert.Same(control, Keyboard.Focus);
    }

    [Fact]
    public void APopupKeepsTheFocusInsideAndGivesItBack()
    {
        var outside = new Control("outside", seen);
        Show(outside);
        Keyboard.SetFocus(outside, byKeyboard: true);

        var inside = new Control("inside", seen);
        var popup = Popup("popup", inside);
        Keyboard.Press(new(Key.Enter));
        // The control lies outside the open pop-up, so this request is refused and the focus stays
        // empty.
        Keyboard.SetFocus(outside, byKeyboard: true);
        Assert.Null(Keyboard.Focus);
        // The first Tab finds no focus, so the pop-up is asked before it moves to the inside
        // control. The second goes round to that same control without asking, hence a single
        // "popup Tab".
        Keyboard.Press(new(Key.Tab));
        Keyboard.Press(new(Key.Tab));
        Assert.Same(inside, Keyboard.ShownFocus);
        Keyboard.Press(new(Key.Enter));

        // One pop-up makes place for another.
        var next = Popup("next");
        // The second pop-up is still open, so the focus may not return yet; it comes back when the
        // last one goes.
        popup.Destroy();
        Assert.Null(Keyboard.Focus);
        next.Destroy();

        Assert.Same(outside, Keyboard.ShownFocus);
        Assert.Equal(["popup Enter", "popup Tab", "inside Enter"], seen);
    }

    [Fact]
    public void AScreenCanHaveTabForItselfAndF6LeadsToItsButtonsAndBack()
    {
        var screen = Show(new Control("one", seen), new Control("two", seen));
        screen.Takes = Key.Tab;

        foreach (var key in new[] { Key.Tab, Key.F6, Key.Tab, Key.Enter, Key.F6, Key.Tab })
            Keyboard.Press(new(key));

        // Tab belongs to the screen until F6 puts the focus on "one". The next Tab then moves to
        // "two" without asking the screen, and the second F6 gives Tab back.
        Assert.Equal(["screen Tab", "screen F6", "two Enter", "screen Tab"], seen);
    }

    [Fact]
    public void PageKeysScrollTheViewWithTheFocusElseTheOneUnderThePointer()
    {
        var control = new Control("control", seen);
        Show(new Scrolled("left", seen) { Box = SKRect.Create(0, 0, 100, 100), BlocksPointer = true },
            new Scrolled("right", seen) { Box = SKRect.Create(100, 0, 100, 100), Children = [control] });
        stage.Pointer.Move(new(50, 1870));

        Keyboard.Press(new(Key.PageDown));
        Keyboard.SetFocus(control, byKeyboard: true);
        Keyboard.Press(new(Key.PageDown));

        // Focusing the control makes its scroll view show it first. The screen's entries are
        // filtered out because only the views matter here.
        Assert.Equal(["left PageDown", "right shows control", "right PageDown"],
            seen.Where(each => !each.StartsWith("screen")));
    }

    [Fact]
    public void AHeldEnterActsOnce()
    {
        Show();
        Keyboard.Press(new(Key.Enter));
        Keyboard.Press(new(Key.Enter, IsRepeat: true));

        Assert.Equal(["screen Enter"], seen);
    }

    [Fact]
    public void TheSpaceThatPressedAControlIsNotTypedToo()
    {
        var control = new Control("control", seen);
        Show(control);
        Keyboard.Type(" ");
        Keyboard.SetFocus(control, byKeyboard: true);
        Keyboard.Press(new(Key.Space));
        Keyboard.Type(" ");
        Keyboard.Press(new(Key.A));
        Keyboard.Type("a");

        // The blank typed before any focus reaches the screen, the one after the control's Space
        // is dropped. The control refuses A, so that key and its text both go on to the screen.
        Assert.Equal(["screen: ' '", "control Space", "screen A", "screen: 'a'"], seen);
    }

    private Screen Show(params Node[] nodes)
    {
        // Spans the whole page and carries the KeyScope, so keys that no control takes end here.
        var screen = new Screen("screen", seen) { Margins = default, Children = nodes, Components = [new KeyScope()] };
        stage.Default.Page.Add(screen);
        return screen;
    }

    private Node Popup(string name, params Node[] nodes)
    {
        var popup = new Screen(name, seen) { Children = nodes, Components = [new KeyScope { IsPopup = true }] };
        stage.Overlay.Page.Add(popup);
        return popup;
    }

    private class Screen(string name, List<string> seen) : Node, IKeyHandler, ITextHandler
    {
        /// <summary>
        /// The one key this screen uses up. Null refuses them all, though OnKey still writes each
        /// down.
        /// </summary>
        public Key? Takes { get; set; }

        public bool OnKey(KeyPress key)
        {
            seen.Add($"{name} {key.Key}");
            return key.Key == Takes;
        }

        public bool OnText(string text)
        {
            seen.Add($"{name}: '{text}'");
            return true;
        }
    }

    private sealed class Control : Node, IFocusable, IKeyHandler
    {
        private readonly List<string> seen;

        public Control(string name, List<string> seen)
        {
            this.seen = seen;
            Name = name;
            // Controls share this one place, so a test that uses the pointer shows a single
            // control.
            Box = SKRect.Create(0, 0, 100, 100);
            BlocksPointer = true;
        }

        public bool CanFocus { get; init; } = true;

        public void OnFocus(bool focused, bool byKeyboard) { }

        public bool OnKey(KeyPress key)
        {
            // Other keys are refused without an entry, so they show up under the screen instead.
            if (key.Key is not (Key.Enter or Key.Space))
                return false;
            seen.Add($"{Name} {key.Key}");
            return true;
        }
    }

    private sealed class Scrolled(string name, List<string> seen) : Node, IScrollView
    {
        public bool OnScrollKey(Key key)
        {
            seen.Add($"{name} {key}");
            return true;
        }

        public void BringIntoSight(Node node) => seen.Add($"{name} shows {node.Name}");
    }
}

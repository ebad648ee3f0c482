/*
 * Drives buttons, toggles, tabs and sliders on a 1080 by 1920 stage through simulated pointer and
 * keyboard input. Place and PlaceSlider put a control on the page, and Move, Press, Release and
 * Click act on it at a height that crosses the top row. Listeners write what they hear into the
 * shared list, whose order the tests compare. Where a result depends on time, such as the start of
 * a drag, the loop has to be ticked by hand.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;
using static Norvo.GameEngine.UI.JSelectable.SelectionState;

namespace Norvo.UI.Tests;

public class ControlsTests
{
    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly List<string> seen = [];

    public ControlsTests()
    {
        stage = new(loop, new(1080, 1920));
        stage.Default.Page.Add(new() { Components = [new JEventSystem()] });
    }

    /// <summary>
    /// The press starts at 10, so the pointer ends at 60 or 61. A way of exactly 50 still counts as
    /// a click; 51 becomes a drag, which drops the pressed state at the next tick. Both ends lie
    /// inside the button, hence Highlighted after the release.
    /// </summary>
    [Theory]
    [InlineData(50, true)]
    [InlineData(51, false)]
    public void APressThatMovesFartherThanTheThresholdIsNoClick(int way, bool isClick)
    {
        var button = Place(new JButton(), 0);
        button.OnPointerUpEvent.AddListener(() => seen.Add("click"));

        Press(10);
        Assert.Equal(Pressed, button.currentSelectionState);
        Move(10 + way);
        loop.Tick(0.01);
        Assert.Equal(isClick ? Pressed : Normal, button.currentSelectionState);
        Release();

        Assert.Equal(isClick ? ["click"] : [], seen);
        Assert.Equal(Highlighted, button.currentSelectionState);
    }

    [Fact]
    public void TheThresholdFollowsTheScaleOfTheCanvas()
    {
        Assert.Equal(50, stage.Pointer.DragThreshold);
        // A quarter of the size gives a quarter of the threshold: 50 / 4 = 12.5, which comes out
        // as the whole number 12.
        stage.Resize(new(270, 480));
        Assert.Equal(12, stage.Pointer.DragThreshold);
    }

    [Fact]
    public void AReleaseOutsideIsNoClickAndTheControlStaysLitUntilThen()
    {
        var button = Place(new JButton(), 0);
        button.OnPointerUpEvent.AddListener(() => seen.Add("click"));
        // From 95 to 105 is a way of only 10, below the drag threshold, so it is the release
        // outside the 100 wide button that prevents the click.
        Press(95);
        Move(105);
        Assert.Equal(Highlighted, button.currentSelectionState);
        Release();

        Assert.Equal(Normal, button.currentSelectionState);
        Assert.Empty(seen);
    }

    /// <summary>
    /// The way of 60 starts a drag, and the button is hidden before the release reaches it. Nothing
    /// of that unfinished drag may remain, or the later click would be lost.
    /// </summary>
    [Fact]
    public void AControlHiddenInTheMiddleOfADragAnswersTheNextPress()
    {
        var button = Place(new JButton(), 0);
        button.OnPointerUpEvent.AddListener(() => seen.Add("click"));
        Press(10);
        Move(70);
        loop.Tick(0.01);
        button.Node.Active = false;
        Release();
        button.Node.Active = true;

        Click(10);

        Assert.Equal(["click"], seen);
    }

    /// <summary>
    /// The pointer does not move after the button returns, so the hover has to be found again
    /// without a move. With isSeenToGo false no tick falls between hiding and showing, and the
    /// result must be the same.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void AControlThatComesBackUnderARestingPointerAnswersIt(bool isSeenToGo)
    {
        var button = Place(new JButton(), 0);
        button.OnPointerUpEvent.AddListener(() => seen.Add("click"));
        Move(10);
        foreach (var isActive in new[] { false, true })
        {
            button.Node.Active = isActive;
            if (isSeenToGo)
                loop.Tick(0.01);
        }
        Assert.Equal(Highlighted, button.currentSelectionState);
        stage.Pointer.Down(PointerButton.Left);
        Release();

        Assert.Equal(["click"], seen);
    }

    [Fact]
    public void AControlShowsThatItOrAGroupAboveIsSwitchedOff()
    {
        var button = Place(new JButton(), 0);
        button.OnSelectionStateChanged += state => seen.Add($"{state}");
        button.OnPointerUpEvent.AddListener(() => seen.Add("click"));
        var group = stage.Default.Page.Attach(new CanvasGroup { Interactable = false });
        button.interactable = false;
        group.Interactable = true;
        button.interactable = true;

        // The four entries match the four changes above: group off, button off, group on, button
        // on. A change is told even if the state stays Disabled, and Normal needs both the group
        // and the button to be switched on.
        Assert.Equal(["Disabled", "Disabled", "Disabled", "Normal"], seen);
        seen.Clear();
        button.interactable = false;
        Click(10);
        Assert.DoesNotContain("click", seen);
        Assert.All(seen, state => Assert.Equal("Disabled", state));
    }

    [Fact]
    public void EnterFlashesAndClicksAndThenTheTrueStateShows()
    {
        var ground = new JImage();
        var button = Place(new JButton { Transitions = [new() { targetGraphic = ground }] }, 0, ground);
        // The listener switches the button off while the flash from Enter is still to come. After
        // the 20 ticks the tint must rest at the disabled alpha of 128 / 255 and not at a color of
        // the flash.
        button.OnPointerUpEvent.AddListener(() => button.interactable = false);
        stage.Keyboard.Press(new(Key.Tab));
        stage.Keyboard.Press(new(Key.Enter));
        for (var tick = 0; tick < 20; tick++)
            loop.Tick(Loop.SecondsPerTick);

        Assert.Equal(128 / 255f, ground.tint.Alpha, 3);
    }

    [Fact]
    public void OneToggleOfAGroupIsOnAndStaysOn()
    {
        var group = stage.Default.Page.Attach(new JToggleGroup());
        var toggles = Enumerable.Range(0, 3).Select(index =>
        {
            var toggle = Place(new JToggle { group = group }, index * 100);
            toggle.onValueChanged.AddListener(isOn => seen.Add($"{index} {isOn}"));
            // ToArray places the toggles once; a lazy sequence would add new ones to the page
            // whenever it was read.
            return toggle;
        }).ToArray();

        Click(10);
        Click(110);
        Click(110);
        // The old toggle tells that it is off before the new one tells that it is on. Clicking the
        // one that is on keeps it on, yet tells True again.
        Assert.Equal(["0 True", "0 False", "1 True", "1 True"], seen);

        group.allowSwitchOff = true;
        Click(110);
        Assert.False(group.AnyTogglesOn());

        // A hidden toggle keeps its own value but does not count for the group. Toggle 0 is
        // therefore switched on without switching off toggle 2, and both are on once toggle 2
        // returns.
        toggles[2].isOn = true;
        toggles[2].Node.Active = false;
        Assert.False(group.AnyTogglesOn());
        toggles[0].isOn = true;
        toggles[2].Node.Active = true;
        Assert.Equal([toggles[0], toggles[2]], group.ActiveToggles());
        // SetAllTogglesOff works even when clicks may not leave the group without a choice.
        group.allowSwitchOff = false;
        group.SetAllTogglesOff();
        Assert.False(group.AnyTogglesOn());
    }

    [Fact]
    public void TabsKeepTheirPlacesUntilTheyAreDestroyed()
    {
        var group = stage.Default.Page.Attach(new JTabGroup());
        var tabs = Enumerable.Range(0, 3).Select(index =>
        {
            var tab = Place(new JTab { group = group, SelectedState = new() }, index * 100);
            tab.onValueChanged.AddListener(isSelected => seen.Add($"{index} {isSelected}"));
            return tab;
        }).ToArray();
        loop.Tick(0.01);

        Click(10);
        Click(10);
        Click(110);
        // Unlike a toggle, a selected tab that is clicked again tells nothing.
        Assert.Equal(["0 True", "0 False", "1 True"], seen);
        Assert.Equal([false, true, false], tabs.Select(tab => tab.SelectedState!.Active));

        // Hiding tab 0 leaves the selected tab at index 1; only destroying it closes the gap and
        // moves the selected tab to index 0. With tapToDeselect a second click then leaves no
        // selection, told as -1.
        tabs[0].Node.Active = false;
        Assert.Equal(1, group.GetActiveTabIndex());
        tabs[0].Node.Destroy();
        Assert.Equal(0, group.GetActiveTabIndex());
        tabs[1].tapToDeselect = true;
        Click(110);
        Assert.Equal(-1, group.GetActiveTabIndex());
    }

    /// <summary>
    /// At 43 of a width of 100 the pointer stands at 4.3 of 10 from the left, or 5.7 from the
    /// right, which round to 4 and 6. The handle lands at 0.4 both times, since 1 - 6 / 10 = 4 /
    /// 10.
    /// </summary>
    [Theory]
    [InlineData(JSlider.Direction.LeftToRight, 4)]
    [InlineData(JSlider.Direction.RightToLeft, 6)]
    public void ASliderFollowsThePointerInWholeSteps(JSlider.Direction direction, float value)
    {
        var label = new JText();
        var slider = PlaceSlider(new() { direction = direction, text = label, wholeNumbers = true });

        Press(5);
        Move(43);
        Release();

        Assert.Equal(value, slider.value);
        Assert.Equal($"{value}", label.text);
        Assert.Equal(0.4f, slider.handleRect!.AnchorMin.X, 5);
    }

    /// <summary>
    /// At value 5 the 10 wide handle reaches from 45 to 55, so a press at 54 grabs it off its
    /// middle without a jump to 5.4. Moving on by 10 adds exactly 1, giving 6 rather than 6.4.
    /// </summary>
    [Fact]
    public void AHandleIsHeldWhereItWasTouched()
    {
        var slider = PlaceSlider(new() { value = 5 });
        Press(54);
        Assert.Equal(5, slider.value);
        Move(64);
        Assert.Equal(6, slider.value, 3);
        Assert.True(slider.IsSliding);

        // Switched off, the slider ignores the press at 10: the value stays, and
        // currentSelectionState reads Highlighted, not Pressed.
        slider.interactable = false;
        Release();
        Press(10);
        Assert.Equal(6, slider.value, 3);
        Assert.Equal(Highlighted, slider.currentSelectionState);
    }

    [Fact]
    public void ASliderStaysBetweenItsLimits()
    {
        var slider = PlaceSlider(new() { wholeNumbers = true });
        slider.onValueChanged.AddListener(value => seen.Add($"{value}"));
        slider.minValue = 3;
        slider.value = 4.5f;
        slider.value = 5.5f;
        slider.value = 99;
        slider.maxValue = 3;

        // Raising the minimum lifts the value from 0 to 3. Halves round to the even number, so 4.5
        // becomes 4 and 5.5 becomes 6, and 99 is cut to 10. Lowering the maximum pulls the value
        // down to 3, where both limits meet; normalizedValue is then 0 and not the result of a
        // division by zero.
        Assert.Equal(["3", "4", "6", "10", "3"], seen);
        Assert.Equal(0, slider.normalizedValue);
    }

    /// <summary>
    /// Right goes from the first tab straight to the tab at 300, passing the nearer button at 120,
    /// because arrows stay among the tabs of a group. Up and Down leave the group, and on this
    /// horizontal slider Up moves the focus instead of the value.
    /// </summary>
    [Fact]
    public void ArrowsMoveTheFocusAndASliderItsValue()
    {
        var group = stage.Default.Page.Attach(new JTabGroup());
        var first = Place(new JTab { group = group }, 0);
        Place(new JTab { group = group }, 300);
        Place(new JButton(), 120);
        var slider = PlaceSlider(new() { value = 5, wholeNumbers = true });
        // PlaceSlider puts the slider over the first tab, so it is moved down to be a target for
        // Key.Down.
        slider.Node.Box = SKRect.Create(0, 500, 100, 100);
        stage.Keyboard.SetFocus(first.Node, byKeyboard: true);

        Assert.Equal([(300, 0), (0, 0), (0, 500), (0, 0)], new[] { Key.Right, Key.Left, Key.Down, Key.Up }.Select(key =>
        {
            stage.Keyboard.Press(new(key));
            var box = stage.Keyboard.ShownFocus!.Box;
            return (box.Left, box.Top);
        }));
        stage.Keyboard.SetFocus(slider.Node, byKeyboard: true);
        Assert.Equal([6, 5, 10, 0], new[] { Key.Right, Key.Left, Key.End, Key.Home }.Select(key =>
        {
            stage.Keyboard.Press(new(key));
            return slider.value;
        }));
    }

    /// <summary>
    /// maxValue is set after the caller's initializer has set the value, so a starting value such
    /// as 5 has to survive that order.
    /// </summary>
    private JSlider PlaceSlider(JSlider slider)
    {
        slider.maxValue = 10;
        slider.handleRect = new() { SizeDelta = new(10, 0) };
        Place(slider, 0).Node.Add(slider.handleRect);
        return slider;
    }

    private T Place<T>(T control, float left, params Component[] others) where T : JSelectable
    {
        stage.Default.Page.Add(new() { Box = SKRect.Create(left, 0, 100, 100), Components = [.. others, control] });
        return control;
    }

    /// <summary>
    /// The pointer counts its height from the bottom while boxes count from the top: 1920 - 1870 =
    /// 50, the middle of a control 100 high.
    /// </summary>
    private void Move(float x) => stage.Pointer.Move(new Vector2(x, 1870));

    private void Press(float x)
    {
        Move(x);
        stage.Pointer.Down(PointerButton.Left);
    }

    private void Release() => stage.Pointer.Up(PointerButton.Left);

    private void Click(float x)
    {
        Press(x);
        Release();
    }
}

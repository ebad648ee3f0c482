using Engine;
using Norvo.UI;
using Norvo.UI.Tests;
using Norvo.UI.Widgets;
using Tqv.UI.Views;

namespace Tqv.Tests.Shell;

public class SharedViewTests
{
    private readonly Stage stage = new(new(), new(540, 960));

    [Fact]
    public void AToastFadesStaysAndFadesByItself()
    {
        var toast = Show(new ToastManager());

        toast.ShowMessage(MessageState.ShowAndHide, "One", 0, MessageType.Feedback);
        stage.Loop.Run(Motion.ToastFade / 2);
        Assert.InRange(toast.Opacity, 0.3f, 0.7f);
        stage.Loop.Run(Motion.ToastStay);
        toast.ShowMessage(MessageState.ShowAndHide, "Two", 0, MessageType.Feedback);
        Assert.Equal(("Two", 1), (WordsOf(toast), toast.Opacity));
        stage.Loop.Run(Motion.ToastFade);
        Assert.InRange(toast.Opacity, 0.3f, 0.7f);
        stage.Loop.Run(Motion.ToastFade);

        Assert.False(toast.CheckToastActive());
        stage.AssertAtRest();
    }

    [Fact]
    public void AToastThatWaitsStaysUntilItIsHiddenOrAnotherPasses()
    {
        var toast = Show(new ToastManager());

        toast.ShowMessage(MessageState.Show, "Downloading Puzzle", 0.5f, MessageType.Loading);
        stage.Loop.Run(10);
        Assert.True(toast.CheckToastActive());
        toast.ShowMessage(MessageState.Hide, "", 0.5f, MessageType.Loading);
        Assert.False(toast.CheckToastActive());

        toast.ShowMessage(MessageState.Show, "Downloading Puzzle", 0.5f, MessageType.Loading);
        toast.ShowMessage(MessageState.ShowAndHide, "Download failed", 0.5f, MessageType.Feedback);
        stage.Loop.Run(4);
        Assert.False(toast.CheckToastActive());
    }

    [Fact]
    public void ABlockedScreenHearsNeitherPointerNorKeys()
    {
        var clicks = 0;
        var button = new ActionButton("Below", () => clicks++) { Margins = default };
        stage.Default.Page.Add(button);
        stage.Keyboard.SetFocus(button, byKeyboard: true);
        var block = Show(new ScreenBlock());

        block.SetState(true, 0);
        PressEverything();
        Assert.Equal(0, clicks);
        block.SetState(false, 0);
        PressEverything();

        Assert.Equal(2, clicks);
    }

    [Fact]
    public void FiveCoinsFlyAndTheNumberCountsUp()
    {
        var numbers = new List<string>();
        var coins = new Pill("100", "items/coin") { Anchor = new(1) };
        stage.Default.Page.Add(coins);
        var view = Show(new CoinAnim());
        var most = 0;

        view.Play(coins, 100, 123, coins);
        for (var tick = 0; tick < 240; tick++)
        {
            stage.Loop.Tick(Loop.SecondsPerTick);
            most = Math.Max(most, view.Children.Count);
            if (numbers.LastOrDefault() != coins.Text)
                numbers.Add(coins.Text);
        }

        Assert.Equal("100 102 104 106 108 110 112 114 116 118 120 122 123", string.Join(' ', numbers));
        Assert.False(view.Active);
        Assert.Single(view.Children);
        Assert.InRange(most, 3, 4);
    }

    [Fact]
    public void CoinsWhoseTargetIsGoneEndAtOnce()
    {
        var coins = new Pill("100", "items/coin") { Anchor = new(1) };
        stage.Default.Page.Add(coins);
        var view = Show(new CoinAnim());

        view.Play(null, 100, 123, coins);
        Assert.False(view.Active);
        view.Play(coins, 100, 1000, coins);
        stage.Loop.Run(1.5);
        coins.Destroy();
        stage.Loop.Run(0.25);

        Assert.False(view.Active);
        Assert.Equal("1000", coins.Text);
    }

    private static string WordsOf(Node node) =>
        (node as Text)?.Content ?? string.Concat(node.Children.Select(WordsOf));

    private void PressEverything()
    {
        stage.Keyboard.Press(new(Key.Enter));
        stage.Pointer.Move(new(270, 480));
        stage.Pointer.Down(PointerButton.Left);
        stage.Pointer.Up(PointerButton.Left);
    }

    private T Show<T>(T view) where T : Node
    {
        view.Active = false;
        stage.Overlay.Add(view);
        return view;
    }
}

using Engine;
using Norvo.UI;
using Norvo.UI.Tests;
using Norvo.UI.Widgets;
using Tqv.UI.Views;

namespace Tqv.Tests.Shell;

public class DialogViewTests
{
    private readonly Stage stage = new(new(), new(540, 960));

    public static TheoryData<Func<DialogViewBase>, double> Views => new()
    {
        { () => new TestScreen(), Motion.ScreenSlide },
        { () => new TestPopup(), Motion.Popup },
    };

    [Fact]
    public void AScreenSlidesInFromTheRightEdgeOfTheWindowAndOutAgain()
    {
        var screen = Show(new TestScreen());

        screen.Open(null);
        Assert.Equal(1080, screen.Box.Left);
        stage.Loop.Run(Motion.ScreenSlide / 2);
        Assert.InRange(screen.Box.Left, 450, 630);
        stage.Resize(new(1600, 900));
        stage.Loop.Run(Motion.ScreenSlide);
        Assert.Equal(0, screen.Box.Left);

        screen.Close(null);
        stage.Loop.Run(Motion.ScreenSlide - 0.02);
        Assert.InRange(screen.Box.Left, stage.Default.Size.X * 0.8f, stage.Default.Size.X);
        stage.Loop.Run(0.04);
        Assert.False(screen.Active);
    }

    [Fact]
    public void APopupGrowsOverItsBackdrop()
    {
        var popup = Show(new TestPopup());

        popup.Open(null);
        Assert.Equal((0.7f, 0), (popup.Frame.Body.Scale.X, popup.Frame.Backdrop.Opacity));
        stage.Loop.Run(Motion.Popup / 2);
        Assert.InRange(popup.Frame.Body.Scale.X, 0.8f, 0.9f);
        Assert.InRange(popup.Frame.Backdrop.Opacity, 0.6f, 0.8f);
        stage.Loop.Run(Motion.Popup);
        Assert.Equal((1, 0.9f), (popup.Frame.Body.Scale.X, popup.Frame.Backdrop.Opacity));
    }

    [Theory]
    [MemberData(nameof(Views), DisableDiscoveryEnumeration = true)]
    public void EachEndIsToldOnce(Func<DialogViewBase> build, double seconds)
    {
        var told = new List<string>();
        var view = Show(build());

        view.Close(() => told.Add("hidden anyway"));
        view.Open(() => told.Add("open"));
        view.Open(() => told.Add("opened twice"));
        stage.Loop.Run(seconds - 0.02);
        Assert.Equal(["hidden anyway"], told);
        stage.Loop.Run(0.04);
        view.Close(() => told.Add("closed"));
        view.Close(() => told.Add("closed, too"));
        Assert.Equal(["hidden anyway", "open"], told);
        stage.Loop.Run(seconds + 0.02);

        Assert.Equal(["hidden anyway", "open", "closed", "closed, too"], told);
    }

    [Theory]
    [MemberData(nameof(Views), DisableDiscoveryEnumeration = true)]
    public void WhoeverAsksLastWinsAtAnyMoment(Func<DialogViewBase> build, double seconds)
    {
        var moments = new Random(1);
        var view = Show(build());
        for (var round = 0; round < 100; round++)
        {
            view.Open(null);
            stage.Loop.Run(moments.NextDouble() * 0.3);
            view.Close(null);
            stage.Loop.Run(moments.NextDouble() * 0.3);
        }

        view.Open(null);
        stage.Loop.Run(seconds + 0.02);

        Assert.True(view.IsVisible);
        Assert.Equal(0, view.Box.Left);
        stage.AssertAtRest();
    }

    [Fact]
    public void WhatClosesBeforeAnyoneSawItIsGoneAtOnce()
    {
        var hasClosed = false;
        var popup = Show(new TestPopup());

        popup.Open(null);
        popup.Close(() => hasClosed = true);

        Assert.Equal((true, false), (hasClosed, popup.Active));
    }

    [Fact]
    public void WithoutMotionItIsThereAndGoneAtOnce()
    {
        var told = 0;
        var popup = Show(new TestPopup { animateOpen = false, animateClose = false });

        popup.Open(() => told++);
        Assert.Equal((1, 0.9f, 1), (popup.Frame.Body.Scale.X, popup.Frame.Backdrop.Opacity, told));
        popup.Close(() => told++);
        Assert.Equal((false, 2), (popup.Active, told));
    }

    [Fact]
    public void AViewThatIsDestroyedOnItsWayOutHasClosed()
    {
        var hasClosed = false;
        var screen = Show(new TestScreen());
        screen.Open(null);
        stage.Loop.Run(1);

        screen.Close(() => hasClosed = true);
        screen.Destroy();
        stage.Loop.Run(0.02);

        Assert.True(hasClosed);
    }

    [Fact]
    public void AClosingPopupAnswersNeitherASecondClickNorEnter()
    {
        var clicks = 0;
        var below = 0;
        stage.Default.Page.Add(new ActionButton("Below", () => below++) { Margins = default });
        var popup = Show(new TestPopup());
        popup.Frame.Main = new("OK", () =>
        {
            clicks++;
            popup.Close(null);
        });
        popup.Open(null);
        stage.Loop.Run(1);

        stage.Keyboard.Press(new(Key.Enter));
        stage.Keyboard.Press(new(Key.Enter));
        stage.Pointer.Move(new(270, 480));
        stage.Pointer.Down(PointerButton.Left);
        stage.Pointer.Up(PointerButton.Left);

        Assert.Equal((1, 1), (clicks, below));
    }

    private T Show<T>(T view) where T : DialogViewBase
    {
        view.Active = false;
        (view is ModalDialogViewBase ? stage.Overlay : stage.Default).Add(view);
        return view;
    }

    private sealed class TestScreen : DialogViewBase;

    private sealed class TestPopup() : ModalDialogViewBase(new() { Title = "Pop-up" })
    {
        public new PopupFrame Frame => base.Frame;
    }
}

using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Tests;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Managers;
using Tqv.UI;
using Tqv.UI.Views;

namespace Tqv.Tests.Shell;

public class SmallViewTests
{
    private readonly Stage stage = new(new(), new(1080, 1920));

    [Fact]
    public void ALetterFliesToTheMiddleOfItsTarget()
    {
        var told = 0;
        var target = new Node { Box = SKRect.Create(800, 200, 100, 50), Pivot = Vector2.Zero };
        var letter = new FlyObject();
        stage.Default.Page.Add(target);
        stage.Default.Page.Add(letter);
        letter.FlyCurve.AnimEnd += () => told++;

        letter.FlyCurve.Initialize(target, new(100, 300));
        letter.FlyCurve.Play();
        stage.Loop.Run(0.5);
        Assert.True(letter.Scale.X > 1.5f);
        stage.Loop.Run(0.55);

        Assert.Equal((1, 1, true), (told, letter.Scale.X, target.Scale.X > 1));
        stage.Loop.Run(1);

        Assert.Equal(target.Center, letter.Center);
        Assert.Equal(Vector2.One, target.Scale);
    }

    [Fact]
    public void ASwipeBringsTheNextCardToTheMiddle()
    {
        var told = new List<int>();
        Node[] cards =
            [.. Enumerable.Range(0, 3).Select(_ => new Card { SizeDelta = new(460, 480), BlocksPointer = true })];
        var menu = new SwipeMenu { Box = SKRect.Create(0, 200, 1080, 600) };
        menu.AnimateButton += told.Add;
        stage.Default.Page.Add(menu);
        menu.SetCards(cards, 1);
        stage.Loop.Run(0.1);
        Assert.Equal([0.8f, 1, 0.8f], cards.Select(card => card.Scale.X));

        // From the card at the right.
        Drag(new(900, 1420), new(600, 1420));
        stage.Loop.Run(2);

        Assert.Equal([2], told);
        Assert.Equal(2, menu.CurrentActivePuzzle);
        Assert.Equal(menu.Center.X, cards[2].Center.X, 0.5f);
        Assert.Equal([0.8f, 0.8f, 1], cards.Select(card => card.Scale.X));
    }

    [Fact]
    public void AClickOnALinkIsToldToAllWhoListen()
    {
        var told = "";
        stage.Default.Page.Add(new()
        {
            Box = SKRect.Create(0, 0, 400, 50),
            Components =
            [
                new JText("<link=tos>Terms</link> of us", new()),
                new RichTextLinkHandler(new Listener(id => told += id), new(), new Listener(id => told += "," + id)),
            ],
        });

        Drag(new(20, 1900), new(20, 1900));
        Drag(new(200, 1900), new(200, 1900));

        Assert.Equal("tos,tos", told);
    }

    [Fact]
    public void ASettingTellsEachChangeOnce()
    {
        var told = new List<bool>();
        var toggle = new ToggleSlider();
        toggle.OnValueChanged += told.Add;

        toggle.SetToggle(true, animate: false);
        toggle.SetToggle(true, animate: true);
        toggle.SetToggle(false, animate: true);

        Assert.Equal([true, false], told);
    }

    [Fact]
    public void EscapeLeadsBackUnlessATutorialRuns()
    {
        var told = 0;
        var game = new TqvGame(stage);
        game.GameEventManager.RegisterEventHandler(GameEventManager.AndroidNativeBackButtonPress, (_, _) => told++);
        game.ViewManager.CreateView(() => new Node { Components = [new KeyScope()] }).Active = true;

        stage.Keyboard.Press(new(Key.Escape));
        stage.Keyboard.Press(new(Key.Enter));
        Assert.Equal(1, told);
        stage.Overlay.Add(new PopupFrame { Title = "Pop-up" });
        stage.Keyboard.Press(new(Key.Escape));
        stage.Overlay.Children[^1].Destroy();
        game.Features.IsTutorialRunning = () => true;
        stage.Keyboard.Press(new(Key.Escape));

        game.Features.IsTutorialRunning = () => false;
        stage.Clear();
        stage.Keyboard.Press(new(Key.Escape));
        Assert.Equal(1, told);
    }

    [Fact]
    public void NothingStandsUnderANotch()
    {
        stage.HiddenEdges = (60, 50);
        var page = new Node { Margins = default, Components = [new AdjustRectTransformForSafeArea()] };

        stage.Default.Page.Add(page);
        stage.Loop.Tick(0);

        Assert.Equal(new SKRect(0, 60, 1080, 1880), page.Box);
    }

    private void Drag(Vector2 from, Vector2 to)
    {
        stage.Pointer.Move(from);
        stage.Pointer.Down(PointerButton.Left);
        for (var step = 1; step <= 5; step++)
        {
            stage.Pointer.Move(Vector2.Lerp(from, to, step / 5f));
            stage.Loop.Tick(Loop.SecondsPerTick);
        }
        stage.Pointer.Up(PointerButton.Left);
    }

    private sealed class Listener(Action<string> heard) : Node, IRichTextLinkHandler
    {
        public void HandleLink(string id) => heard(id);
    }
}

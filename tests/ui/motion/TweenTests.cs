/*
 * Plays tweens on one node of 50 x 50 at (100, 100) and reads its values after ticks of chosen
 * length. Attach adds a tween to the node and counts its completions in a field that the tests use
 * to tell a finished tween from one that was stopped or did not start. The numbers follow from a
 * default run of 0.25 seconds that slows down towards its end.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Extensions;
using Norvo.GameEngine.UI.Tweening;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class TweenTests
{
    private readonly Loop loop = new();
    private readonly Node node = new() { Box = SKRect.Create(100, 100, 50, 50) };
    private int ends;

    public TweenTests() => new Stage(loop, new(1080, 1920)).Default.Page.Add(node);

    [Fact]
    public void ATweenRunsOnceAtATimeFromThePresentValue()
    {
        var group = node.Attach(new CanvasGroup());
        var fade = Attach(new JTweenAlpha());
        fade.PlayTween();
        loop.Tick(0.125);
        // Halfway through the time, (1 - 0.5)² = 0.25 of the way is left.
        Assert.Equal(0.25f, group.Alpha, 3);

        // Playing a running tween changes nothing: a restart would not reach 0 in the remaining
        // 0.125 seconds.
        fade.PlayTween();
        loop.Tick(0.125);
        Assert.Equal((0, 1), (group.Alpha, ends));

        fade.Alpha = 1;
        fade.PlayTween();
        loop.Tick(0.125);
        // A killed tween leaves the value where it was, at 0.75, and does not count as completed.
        fade.KillTween();
        loop.Tick(1);
        Assert.Equal((0.75f, 1), (group.Alpha, ends));
    }

    [Fact]
    public void ATweenOfNoTimeEndsInTheNextTickAndCanRunAgain()
    {
        var scale = Attach(
            new JTweenTransformScale { Scale = new(3), TweenY = false, TweenParams = new() { Duration = 0 } });
        for (var time = 1; time <= 2; time++)
        {
            scale.PlayTween();
            // Even without duration the end is not told inside PlayTween, only in the tick that
            // follows.
            Assert.Equal(time - 1, ends);
            loop.Tick(0.01);
            Assert.Equal(time, ends);
        }
        Assert.Equal(new Vector2(3, 1), node.Scale);
    }

    [Fact]
    public void ANodeMovesUntilItsEdgeLiesOnThatOfItsContainer()
    {
        Attach(new JTweenRectTransformMove
        {
            ContainerSelection = JTweenRectTransformMove.ContainerType.ParentContainer,
            MyEdge = RectEdge.Right, ContainerEdge = RectEdge.Right, TweenParams = new() { PlayOnEnable = true },
        });
        loop.Tick(0.25);

        // The container is the page, 1080 wide, so the left edge ends at 1080 - 50 = 1030.
        // PlayOnEnable starts it without a call.
        Assert.Equal((1030, 100, 1), (node.Box.Left, node.Box.Top, ends));
    }

    [Fact]
    public void AWidthGrowsInWholeUnitsAndTheHeightStays()
    {
        Attach(new JTweenRectTransformSize { Width = 101, TweenHeight = false }).PlayTween();
        loop.Tick(0.1);
        // After 0.1 of 0.25 seconds 1 - 0.6² = 0.64 of the way is done: 50 + 51 * 0.64 = 82.64,
        // rounded to 83.
        Assert.Equal(new(83, 50), node.Size);
    }

    [Fact]
    public void WithoutWhatItChangesATweenDoesNotStart()
    {
        // The node has no text, and the move is given no container.
        Attach(new JTweenFontSize()).PlayTween();
        Attach(new JTweenRectTransformMove()).PlayTween();
        loop.Tick(1);
        Assert.Equal(0, ends);
    }

    private T Attach<T>(T tween) where T : JTween
    {
        tween.OnComplete.AddListener(() => ends++);
        return node.Attach(tween);
    }
}

/*
 * Checks how GameStateManager stacks screens and pop-ups: what stays visible, in which order a
 * state leaves, and what happens when opening fails. Tests open states through TestScreens and
 * then compare the visible names and the static Log. The stack itself changes at once, while views
 * come and go as the stage's loop runs, so most checks on views follow a Wait.
 */
using Engine;
using Norvo.UI.Tests;
using Norvo.UI.Widgets;
using Tqv.Core;
using Tqv.GameStates;
using static Tqv.Tests.Shell.TestScreens;

namespace Tqv.Tests.Shell;

public class GameStateManagerTests
{
    private readonly TestScreens screens = new();

    private GameStateManager Stack => screens.Stack;

    [Fact]
    public void AScreenCoversTheOneBelowAndAPopupDoesNot()
    {
        screens.Open<First>();
        Wait();
        screens.OpenPopup();
        Wait();
        Assert.Equal([nameof(First), nameof(Popup)], screens.Seen);
        Assert.True(Stack.IsPopUpActive());

        screens.Open<Second>();
        Wait();
        // A screen hides just the state directly below it: the pop-up goes, while First, two
        // levels down, stays visible.
        Assert.Equal([nameof(First), nameof(Second)], screens.Seen);
        Assert.False(Stack.IsPopUpActive());

        Stack.Pop();
        Wait();
        Assert.Equal([nameof(First), nameof(Popup)], screens.Seen);
        // The state is removed before its controller is disposed, and the pop-up returns without
        // being opened again.
        Assert.Equal([$"{nameof(Second)} removed", $"{nameof(Second)} disposed"], Log);
    }

    [Fact]
    public void NothingDeactivatesAScreenThatIsAlwaysActive()
    {
        screens.Open<Home>();
        screens.Open<First>();
        Wait();

        Assert.Equal([nameof(Home), nameof(First)], screens.Seen);
    }

    [Fact]
    public void APoppedStateLeavesWhenItHasClosedAndTellsWhoPoppedIt()
    {
        screens.Open<First>();
        screens.Open<Second>();
        Wait();

        Stack.Pop(() => Log.Add("told"));
        Assert.Empty(Log);
        // First is current at once, though the view of Second is still closing and the callback
        // hasn't run.
        Assert.True(Stack.Current<First>());
        Wait();

        Assert.Equal("told", Log[0]);
        Assert.Single(screens.Views);
    }

    [Fact]
    public void AStatePoppedBeforeItsViewCameLeavesNothingBehind()
    {
        screens.Open<First>();
        Wait();
        screens.Open<Second>();
        // No time passes between opening and popping, so the view isn't there yet.
        Stack.Pop(() => Log.Add("told"));
        Wait();

        // No "disposed" line, because the controller is made along with the view and never came to
        // be.
        Assert.Equal(["told", $"{nameof(Second)} removed"], Log);
        Assert.Equal([nameof(First)], screens.Seen);
        Assert.Single(screens.Views);
    }

    [Fact]
    public void PoppingUntilAStateStopsAtTheUpperOfTwo()
    {
        screens.Open<First>();
        screens.Open<First>();
        screens.Open<Second>();
        screens.OpenPopup();

        // Home isn't on the stack, so nothing is popped.
        Stack.PopUntil<Home>();
        Assert.True(Stack.Current<Popup>());
        Stack.PopUntil<First>();
        Assert.True(Stack.Current<First>());
        // Takes the upper First and stops; the lower one is now current.
        Stack.PopUntilAndIncluding<First>();
        Assert.True(Stack.Current<First>());
        // Does nothing, as the current state isn't a Second.
        Stack.CheckAndPopCurrent<Second>();
        Stack.PopUntilAndIncluding<First>();
        // Asks for the base type, so any test state left over would be found.
        Assert.False(Stack.Contains<TestState>());
    }

    [Fact]
    public void GoingBackAtAnyMomentNeverEndsInABlankWindow()
    {
        // The fixed seed makes a failure repeatable. Pauses stay below a tenth of a second,
        // shorter than Wait, so that pops can fall into running transitions.
        var moments = new Random(1);
        screens.Open<First>();
        Wait();
        for (var round = 0; round < 100; round++)
        {
            if (round % 3 == 0)
                screens.OpenPopup();
            else
                screens.Open<Second>();
            screens.Stage.Loop.Run(moments.NextDouble() / 10);
            Stack.Pop();
            screens.Stage.Loop.Run(moments.NextDouble() / 10);
        }
        Wait();

        Assert.Equal([nameof(First)], screens.Seen);
        // First must also be back in its place and not be left shifted to the side.
        Assert.Equal(0, screens.Views.Single().Box.Left);
        // One state was opened and popped in each of the 100 rounds.
        Assert.Equal(100, Log.Count(line => line.EndsWith("removed")));
        screens.Stage.AssertAtRest();
    }

    /// <summary>
    /// The first row has a template, but Broken throws while its view is set up; the others name a
    /// template that doesn't exist. With a pop-up on top, the state has to go from the middle of
    /// the stack.
    /// </summary>
    [Theory]
    [InlineData("test/Screen", false)]
    [InlineData("no/such/template", false)]
    [InlineData("no/such/template", true)]
    public void AScreenThatCantBeShownGoesAgainAndAnswersItsOpener(string template, bool isBelowPopup)
    {
        screens.Open<First>();
        Wait();
        screens.Open<Broken>(template);
        if (isBelowPopup)
            screens.OpenPopup();
        Wait();

        // Removal comes first and the answer to the opener last.
        Assert.Equal([$"{nameof(Broken)} removed", $"{nameof(Broken)} abandoned"], Log);
        Assert.True(GameMvt.Instance.ViewManager.IsToastActive());
        Assert.Equal(isBelowPopup ? [nameof(First), nameof(Popup)] : [nameof(First)], screens.Seen);
    }

    [Fact]
    public void WhatOpensByItselfWaitsForPopupsAndForItsCondition()
    {
        var isReady = false;
        screens.OpenPopup();
        Wait();
        GameStateManager.AfterPopups(() => screens.Open<First>());
        // Waits for its condition even after the pop-up has gone, and doesn't hold up the First
        // queued before it.
        GameStateManager.AfterPopups(() => screens.Open<Second>(), () => isReady);
        Wait();
        Assert.True(Stack.Current<Popup>());

        Stack.Pop();
        Wait();
        Assert.Equal([nameof(First)], screens.Seen);

        isReady = true;
        Wait();
        Assert.Equal([nameof(Second)], screens.Seen);
    }

    [Fact]
    public void AButtonWithoutAScreenSaysSoAndThePageBelowStillAnswers()
    {
        var clicks = 0;
        screens.Open<First>();
        Wait();
        screens.Views.Single().Add(new ActionButton("Below", () => clicks++) { Margins = default });
        GameStateManager.NotYet("StateShopScreen");
        Wait();
        // The middle of the 540 by 960 stage. The click has to reach the button while the toast is
        // showing.
        screens.Stage.Pointer.Move(new(270, 480));
        screens.Stage.Pointer.Down(PointerButton.Left);
        screens.Stage.Pointer.Up(PointerButton.Left);

        Assert.True(GameMvt.Instance.ViewManager.IsToastActive());
        Assert.Equal(1, clicks);
    }

    [Fact]
    public void AnalyticsKnowTheScreenUnderPopups()
    {
        Assert.Equal("", Stack.GettrackingPhylumForScreen());
        screens.Open<GameStateShop>();
        screens.OpenPopup();

        // The pop-up on top is passed over. The answer rests on the name of the state, so the stub
        // below must keep its name.
        Assert.Equal("shop", Stack.GettrackingPhylumForScreen());
    }

    /// <summary>
    /// Long enough for views to arrive and for transitions to end.
    /// </summary>
    private void Wait() => screens.Stage.Loop.Run(0.3);

    private sealed class GameStateShop : TestState;

    private sealed class Broken : TestState
    {
        /// <summary>
        /// Throws where a controller would be made, after the template was found.
        /// </summary>
        public override void OnAdd() => CreateView<ScreenView>(_ => throw new InvalidOperationException("broken"));
    }
}

/*
 * Checks how the home view slides between panels, orders its sections and scrolls. Each test gets
 * a fresh stage with an opened view, and time passes only when the stage's loop is run, so a slide
 * can be examined midway or after it has ended.
 */
using Engine;
using Norvo.UI.Tests;
using Tqv.UI.Views;
using static Tqv.UI.Models.HomePanelModel;

namespace Tqv.Tests.HomeScreen;

/// <summary>Panels and sections, without a game.</summary>
public class HomeViewTests
{
    private readonly Stage stage = new(new(), new(540, 960));
    private readonly HomeView view = new() { Active = false, animateOpen = false };

    public HomeViewTests()
    {
        stage.Default.Add(view);
        view.Initialize(HomeSamples.FivePanels);
        view.Open(null);
    }

    private HomePanelView Home => (HomePanelView)view.GetPanel(PanelId.Home);

    [Theory]
    [InlineData(PanelId.Profile, -1)]
    [InlineData(PanelId.Store, 1)]
    public void APanelComesFromTheSideOfItsTab(PanelId id, int side)
    {
        view.HandlePanelSelected(id);
        // A tenth of a second stops the slide midway, while both panels are still off their
        // resting place and the sign of Left tells the side.
        stage.Loop.Run(0.1);

        Assert.Equal(side, Math.Sign(view.GetPanel(id).Box.Left));
        Assert.Equal(-side, Math.Sign(Home.Box.Left));
    }

    [Fact]
    public void AfterWildTappingInAGrowingWindowOnePanelIsInSight()
    {
        // The fixed seed repeats the same taps and pauses in each run, so a failure can be
        // reproduced.
        var dice = new Random(7);
        for (var tap = 0; tap < 40; tap++)
        {
            view.HandlePanelSelected((PanelId)dice.Next(5));
            stage.Loop.Run(dice.NextDouble() / 8);
            stage.Resize(new(540 + 30 * tap, 900));
        }
        stage.Loop.Run(1);

        var seen = Assert.Single(HomeSamples.FivePanels.Select(line => view.GetPanel(line.Id)), each => each.IsVisible);
        Assert.Equal((view.GetActivePanelId(), 0, true), (seen.GetPanelId(), seen.Box.Left, seen.IsPanelActive));
    }

    [Fact]
    public void WithOnePanelThereIsNoBarAndNoWayToAnother()
    {
        view.Initialize(HomePanels.All);
        view.HandlePanelSelected(PanelId.Store);

        Assert.Equal("home", view.GetActivePanel());
        Assert.Equal(view.Size, Home.Size);
    }

    /// <summary>
    /// The filter drops sections that the expected text does not name, so only the relative order
    /// is compared. Without a given order, a finished day moves the banner ahead of the puzzle.
    /// </summary>
    [Theory]
    [InlineData("", false, "streak_info todays_puzzle banner")]
    [InlineData("banner unknown todays_puzzle", false, "banner streak_info todays_puzzle")]
    [InlineData("", true, "streak_info banner todays_puzzle")]
    [InlineData("discover_friends banner streak_info", true, "todays_puzzle banner streak_info")]
    public void SectionsFollowTheExperimentAndAFinishedDay(string cardOrder, bool isFinished, string expected) =>
        Assert.Equal(expected.Split(' '), HomeSections.Order(
            cardOrder.Split(' ', StringSplitOptions.RemoveEmptyEntries), isFinished).Where(expected.Contains));

    [Theory]
    [InlineData(1, 0, true)]
    [InlineData(2, 0, false)]
    [InlineData(6, 624, false)]
    public void ThePageScrollsOnlyAsFarAsItGoesAndTheFootNeedsRoom(int count, float scrolled, bool hasFoot)
    {
        Node[] shown = [.. HomeSections.All.Take(count).Select(line => Home.GetSection(
            line with { View = () => new() { SizeDelta = new(0, 600) } }))];
        Home.ShowSections(shown);
        // Sections are 600 high and the second begins at 624, so this asks for its top. One or two
        // sections leave nothing to scroll, and the first stays at 208.
        Home.ScrollBy(624, 0.5);
        stage.Loop.Run(1);

        Assert.Equal(scrolled, 208 - shown[0].BoxIn(view).Top, 1);
        Assert.Equal(count > 1 ? 624 : 0, Home.GetScrollToSectionHeight(HomeSection.TodayPuzzle, ScrollType.Top));
        Assert.Equal(hasFoot, Home.Foot.IsVisible);
    }
}

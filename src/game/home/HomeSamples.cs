/*
 * Fills a HomeView with invented players, puzzles and streaks, and gives the exhibit a named step
 * for each look. Each step goes through Loading, directly or by way of New or Middle, and so
 * builds the panels anew and doesn't depend on the step before. What follows Loading within a step
 * overwrites its values. No HomeController is made here, so the presses are wired by hand.
 */
using System.Globalization;
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>Home in the gallery, with example data.</summary>
internal sealed class HomeSamples(HomeView view, Exhibit exhibit)
{
    /// <summary>
    /// Has to be a Monday: Fill adds 0 to 6 days to it and names the steps by the weekdays that
    /// result.
    /// </summary>
    private static readonly DateTime Monday = new(2026, 3, 23);
    private static readonly PuzzleProgress Solved = new(1, IsSolved: true);

    /// <summary>Four panels that exist only here, around the real one.</summary>
    internal static readonly HomePanelLine[] FivePanels =
    [
        Panel(PanelId.Profile, "icons/profile"),
        Panel(PanelId.Puzzles, "icons/puzzles") with { HasNews = static () => true },
        new(PanelId.Home, "Home", "icons/home", 1, static () => new HomePanelView(static _ => true)),
        Panel(PanelId.Tournaments, "icons/trophy"),
        Panel(PanelId.Store, "icons/shop"),
    ];

    /// <summary>
    /// Looked up at each use, because Initialize destroys the former panel and a kept reference
    /// would point to that one.
    /// </summary>
    private HomePanelView Home => (HomePanelView)view.GetPanel(PanelId.Home);

    private TodaysPuzzleView Card => (TodaysPuzzleView)Section(HomeSections.TodaysPuzzle);

    public static void Fill(HomeView view, Exhibit exhibit)
    {
        var home = new HomeSamples(view, exhibit);
        // Shown at once, before any step is chosen.
        home.New(Monday);
        exhibit.Step("loading", () => home.Loading(Monday, HomePanels.All));
        exhibit.Step("new", () => home.New(Monday));
        exhibit.Step("middle", () => home.Middle(HomePanels.All));
        exhibit.Step("solved", () => home.AllSolved("RmM Rm RmM"));
        exhibit.Step("gift", () => home.AllSolved("RmM Rm RmM R RmM RmM RmM"));
        exhibit.Step("lock midi", () => home.New(Monday, isMidiLocked: true));
        exhibit.Step("lock streak", () => home.New(Monday, isStreakLocked: true));
        exhibit.Step("tabs", () => home.Middle(FivePanels));
        exhibit.Step("long", home.Long);
        foreach (var date in Enumerable.Range(0, 7).Select(static days => Monday.AddDays(days)))
            exhibit.Step(date.DayOfWeek.ToString().ToLowerInvariant(), () => home.New(date));
    }

    /// <summary>
    /// Has no controller, as nothing here would build one. The view is made by a function, so each
    /// Initialize gets a fresh panel.
    /// </summary>
    private static HomePanelLine Panel(PanelId id, string icon) =>
        new(id, id.ToString(), icon, 1, () => new SamplePanel(id, icon));

    /// <summary>
    /// Single throws unless exactly one section bears the name.
    /// </summary>
    private Node Section(string name) => Home.GetSection(HomeSections.All.Single(line => line.Name == name));

    private void Loading(DateTime date, IReadOnlyList<HomePanelLine> panels)
    {
        // Comes first, since all that follows writes to the panels it makes.
        view.Initialize(panels);
        view.SetTabNotifications();
        Player("Player 4821", 1, "Streak 0 day", 250);
        Home.Foot.TimeToNextPuzzles = new(5, 12, 0);
        // These handlers don't pile up from step to step, for the home panel is new each time. The
        // press slides to the store only with FivePanels; HomePanels.All has none, and the view
        // just logs a warning.
        Home.CoinPressed += () => view.HandlePanelSelected(PanelId.Store);
        Home.ProfilePressed += () => view.HandlePanelSelected(PanelId.Profile);
        Card.Initialize(date.DayOfWeek, date.ToString("MMMM d, yyyy", CultureInfo.InvariantCulture));
        Card.OnPlayButtonClicked += size => exhibit.Tell($"play {size}");
        Card.OnInfoButtonClicked += () => exhibit.Tell("streak info");
        Home.ShowSections([Card]);
    }

    private void New(DateTime date, bool isMidiLocked = false, bool isStreakLocked = false)
    {
        Loading(date, HomePanels.All);
        Card.UpdatePlayButtonAndIcon(null, null, null, isMidiLocked);
        // The copy differs from the sample week only in its lock.
        Card.InitializeStreakInfo(StreakWeek.Sample("-", date) with { IsLocked = isStreakLocked });
    }

    private void Middle(IReadOnlyList<HomePanelLine> panels)
    {
        Loading(Monday, panels);
        Player("Nora Fielding", 12, "Streak 5 days", 1240);
        // Shows three states side by side: no progress, 0.62 of it, and solved.
        Card.UpdatePlayButtonAndIcon(null, new(0.62f), Solved);
        Card.InitializeStreakInfo(StreakWeek.Sample());
    }

    /// <summary>
    /// Starts from Middle and then replaces the player, the streak, the progress and the list of
    /// sections.
    /// </summary>
    private void AllSolved(string days)
    {
        Middle(HomePanels.All);
        var streak = (StreakProgressCardView)Section(HomeSections.StreakInfo);
        var week = StreakWeek.Sample(days);
        // The header takes its number from the same week as the streak card, so that the two
        // agree.
        Player("Nora Fielding", 12, $"Streak {week.DaysSolved} days", 1240);
        streak.Initialize(week);
        Card.UpdatePlayButtonAndIcon(Solved, Solved, Solved);
        // The streak has a card of its own here, so the puzzle's card needn't repeat it.
        Card.HideStreakDetails(true);
        Home.ShowSections([streak, Card]);
        Home.Foot.IsCheering = true;
    }

    /// <summary>The longest texts, on a page that scrolls.</summary>
    private void Long()
    {
        Middle(FivePanels);
        Player("Wilhelmina Featherstonehaugh the Younger", 1234, "Streak 3650 days", 9_999_999);
        Card.Initialize(DayOfWeek.Thursday, "September 24, 2026");
        Card.SetTourneyRankInfo(112);
        // Sections that have no view yet are stood in for by cards 220 high with their names. The
        // copy of the line gets the view, and HomeSections.All stays as it is.
        Home.ShowSections(
        [
            Card,
            .. HomeSections.All.Where(static line => line.View is null).Select(line => Home.GetSection(line with
            {
                View = () => new Card { SizeDelta = new(0, 220), Children = [SamplePanel.Title(line.Name)] },
            })),
        ]);
    }

    private void Player(string name, int level, string streak, int coins)
    {
        Home.Header.SetPlayerData(name, $"Level: {level} |");
        Home.Header.SetStreakData(streak);
        Home.UpdateCoins(coins);
    }

    private sealed class SamplePanel : PanelViewBase
    {
        private readonly PanelId id;

        public SamplePanel(PanelId id, string icon)
        {
            this.id = id;
            // The picture is centred across the card: 428 + 160 + 428 makes 1016.
            Add(new Card
            {
                Anchor = new(0.5f), SizeDelta = new(1016, 1200),
                Children = [new Picture(icon, Colors.Fir) { Box = SKRect.Create(428, 360, 160, 160) }, Title($"{id}")],
            });
        }

        public static Text Title(string words) =>
            new(words, TextStyles.Heading with { Horizontal = TextAlign.Center, Vertical = TextAlign.Center })
            {
                // Without margins the text fills its parent, so that its centring is that of the
                // card.
                Margins = default,
            };

        public override PanelId GetPanelId() => id;
    }
}

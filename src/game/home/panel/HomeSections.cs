using Engine;
using Tqv.Core;
using Tqv.UI.Controllers;
using static Tqv.UI.Models.HomePanelModel;

namespace Tqv.UI.Views;

/// <summary>The sections of the home panel from top to bottom, also those to come. A new one fills its line here and
/// has a folder in <c>sections</c>.</summary>
public static class HomeSections
{
    public const string StreakInfo = "streak_info";
    public const string TodaysPuzzle = "todays_puzzle";
    public const string DiscoverFriends = "discover_friends";

    public static readonly IReadOnlyList<HomeSectionLine> All =
    [
        new(StreakInfo)
        {
            MayShow = IsTodaysSetFinished,
            View = static () => new StreakProgressCardView(StreakProgressCardView.Form.Section),
            Controller = static view => new StreakSectionController((StreakProgressCardView)view),
        },
        new(TodaysPuzzle, HomeSection.TodayPuzzle)
        {
            View = static () => new TodaysPuzzleView(),
            Controller = static view => new TodaysPuzzleController((TodaysPuzzleView)view),
        },
        new("banner", HomeSection.ChallengeCard),
        new("events"),
        new("explore_puzzles", HomeSection.ExploreCard),
        new("continue_puzzles"),
        new("leaderboard", HomeSection.LeaderBoard),
        new(DiscoverFriends, HomeSection.DiscoverFriends),
        new("fb_connect", HomeSection.Social),
    ];

    public static bool Has(string name) => All.Any(line => line.Name == name && line.View is not null);

    /// <summary>All names from top to bottom, whether their sections show or not.</summary>
    /// <param name="cardOrder">Each name in it moves to the place that it has there.</param>
    /// <param name="isDayFinished">Then today's card makes way for what is left to do.</param>
    public static List<string> Order(IReadOnlyList<string> cardOrder, bool isDayFinished)
    {
        var names = All.Select(static line => line.Name).ToList();
        foreach (var (place, name) in cardOrder.Index())
            if (names.Remove(name))
                names.Insert(Math.Min(place, names.Count), name);
        if (isDayFinished)
        {
            names.Remove(TodaysPuzzle);
            names.Insert(names.IndexOf(DiscoverFriends) + 1, TodaysPuzzle);
        }
        return names;
    }
}

/// <param name="Name">As the experiment on their order writes it.</param>
public sealed record HomeSectionLine(string Name, HomeSection? Section = null)
{
    /// <summary>Asked on each visit.</summary>
    public Func<TqvGame, bool> MayShow { get; init; } = static _ => true;

    /// <summary>Its height counts, its width is given. Null as long as it isn't built.</summary>
    public Func<Node>? View { get; init; }

    /// <summary>Built when the section first shows.</summary>
    public Func<Node, IHomeSectionController>? Controller { get; init; }
}

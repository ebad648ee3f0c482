/*
 * Turns the variables of one experiment into a HomePageExperimentModel and answers from it how the
 * home panel is ordered and which variants apply. Model does the work on demand: before the fetch
 * has completed it gives null and will ask again, after that Read runs once and its result is
 * kept, even if it is null. The other properties go through Model and have a fallback for null.
 */
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Tqv.Core;
using Tqv.UI.Views;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>What the experiment "TQV_HomePageOrdering" says of the home panel. It is off until the experiments have
/// come; the first answer after that holds for the run.</summary>
public sealed class HomePanelCardsManager(TqvGame game)
{
    private const string Banner = "banner";

    private bool isRead;

    public enum BannerExplorationEnum
    {
        OldBanner = 0,
        NewColoredBanner = 1,
        ColorlessBannerWithDescription = 2,
        ColorlessBannerWithProgress = 3,
    }

    public enum ContinuePuzzleExplorationEnum { None = 0, GridView = 1 }

    public bool Enabled => Model is not null;

    /// <summary>Null while the experiment is off.</summary>
    public HomePageExperimentModel? Model
    {
        get
        {
            // IsCompleted is true for a failed task too, so a failed fetch also ends the waiting.
            if (isRead || !game.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations).IsCompleted)
                return field;
            // Set before Read, so that a null result counts as the answer and is not read again.
            isRead = true;
            return field = Read();
        }
    }

    public IReadOnlyList<string> CardOrder => Model?.CardOrder ?? [];

    /// <summary>
    /// NewColoredBanner holds while the experiment is off. If it is on but its variable is missing
    /// or unreadable, Choice gives the zero value, OldBanner.
    /// </summary>
    public BannerExplorationEnum BannerExploration => Model?.Banner ?? BannerExplorationEnum.NewColoredBanner;

    public bool ShouldContinuePuzzleActive => Model is { Continue: not ContinuePuzzleExplorationEnum.None };

    /// <summary>
    /// Needs both names in the order. Without the first check, an order that lacks explore_puzzles
    /// would be searched to its end and could give true.
    /// </summary>
    public bool IsContinuePuzzlesAppearAboveFromExplorePuzzles =>
        CardOrder.Contains("explore_puzzles")
        && CardOrder.TakeWhile(static name => name != "explore_puzzles").Contains("continue_puzzles");

    /// <summary>
    /// A leading streak_info is passed over: "streak_info", "banner" counts as top,
    /// "todays_puzzle", "banner" does not.
    /// </summary>
    public bool IsBannerAtTop => CardOrder is [Banner, ..] or [HomeSections.StreakInfo, Banner, ..];

    /// <summary>In a player's first three days.</summary>
    public bool ShouldShowLockedBanner => BannerExploration != BannerExplorationEnum.OldBanner
        && TimeUtils.UTCNow - game.BackendUser?.InstallDateUTC < TimeSpan.FromDays(3);

    private HomePageExperimentModel? Read()
    {
        var experiment = game.QomManager.GetOptimization("TQV_HomePageOrdering");
        if (experiment is not { IsSuccessful: true, Variables: { } variables }
            || !bool.TryParse(variables.GetValueOrDefault("enabled"), out var isOn) || !isOn
            || variables.GetValueOrDefault("config") is not { } text)
            return null;
        if (Json.Deserialize(text) is not Dictionary<string, object?> config)
        {
            Log<HomePanelCardsManager>.Warn("The order of the home page can't be read: {0}", text);
            return null;
        }
        // Wrong types do not fail here: only a JSON true counts as true, and a cardOrder that is
        // no list becomes an empty order.
        return new(
            config.GetValueOrDefault("explorePuzzleText") is true,
            config.GetValueOrDefault("displayExplorePuzzleAlways") is true,
            [.. (config.GetValueOrDefault("cardOrder") as List<object?> ?? []).Select(static name => $"{name}")],
            Choice<BannerExplorationEnum>("bannerExploration"),
            Choice<ContinuePuzzleExplorationEnum>("continuePuzzleExploration"));

        // Looks in the experiment's variables, not in the JSON of config.
        T Choice<T>(string name) where T : struct =>
            Enum.TryParse(variables.GetValueOrDefault(name), out T choice) ? choice : default;
    }

    /// <param name="ExplorePuzzleText">The explore cards have a description.</param>
    /// <param name="DisplayExplorePuzzleAlways">They show before today's puzzles are solved.</param>
    /// <param name="CardOrder">Names of <see cref="HomeSections"/>, the topmost first.</param>
    public sealed record HomePageExperimentModel(
        bool ExplorePuzzleText, bool DisplayExplorePuzzleAlways, IReadOnlyList<string> CardOrder,
        BannerExplorationEnum Banner, ContinuePuzzleExplorationEnum Continue);
}

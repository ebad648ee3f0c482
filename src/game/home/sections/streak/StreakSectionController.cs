/*
 * Fills the streak card with the current week and opens the reward info when its info button is
 * clicked. The constructor subscribes to the button and Dispose ends that; RefreshView can run
 * repeatedly in between.
 */
using Tqv.Core;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

/// <summary>The streak as a section of its own, once today's puzzles are solved.</summary>
public sealed class StreakSectionController : IHomeSectionController
{
    private readonly StreakProgressCardView view;

    public StreakSectionController(StreakProgressCardView view)
    {
        this.view = view;
        view.OnInfoButtonClicked += HandleInfoButtonClicked;
    }

    public static void HandleInfoButtonClicked()
    {
        GameMvt.Instance.JTrackManager.TrackUITap("homescreen", "streak_info");
        GameStateManager.ShowStreakRewardInfo();
    }

    public void RefreshView()
    {
        var game = GameMvt.Instance;
        // Without a week the card keeps what it had, and no view is tracked.
        if (game.StreakManager.Week is not { } week)
            return;
        view.Initialize(week);
        game.JTrackManager.TrackUIView("homescreen", "streak_clicks", value: week.SolvedToday.Count);
    }

    public void Dispose() => view.OnInfoButtonClicked -= HandleInfoButtonClicked;
}

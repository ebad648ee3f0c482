/*
 * Fills the streak's info pop-up and reports its showing to tracking. Either answer closes it, but
 * closing by the main button is also tracked, as a tap named "Play".
 */
using Tqv.Core;
using Tqv.GameStates;
using Tqv.UI.Models;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class StreakRewardInfoController : ControllerBase<StreakRewardInfoModel, StreakRewardInfoView>
{
    private readonly TqvGame game = GameMvt.Instance;

    public StreakRewardInfoController(StreakRewardInfoModel model, StreakRewardInfoView view) : base(model, view)
    {
        // Subscribed before the view is filled, so an answer finds its handler from the start.
        view.Answered += Close;
        game.JTrackManager.TrackUIView("popup", "streak_info", "", model.Week.Mode, model.Week.DaysSolved);
        view.Initialize(model);
    }

    private void Close(bool goOn)
    {
        game.GameStateManager.CheckAndPopCurrent<GameStateStreakRewardInfo>();
        if (goOn)
            game.JTrackManager.TrackUITap("popup", "streak_info", "Play", model.Week.Mode, model.Week.DaysSolved);
    }
}

/*
 * Takes price, letter count and prompt variant from the managers once, at construction, so the
 * question keeps its figures while it is open.
 */
using Tqv.Core;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Models;

public sealed class GameHintUsageOverlayModel(string hintId, ShowPuzzleGridType gridType) : ModelBase
{
    /// <summary>
    /// Costs come as amounts below 0, so -30 becomes a price of 30. The id has to be one that Find
    /// knows, as its result is used at once.
    /// </summary>
    public int Cost { get; } = Math.Abs(GameMvt.Instance.CoinManager.CoinCostOfTransaction(PowerUp.Find(hintId)!.Kind));

    public int LetterCount { get; } = LetterBlastHint.CountFor(gridType, GameMvt.Instance.MidiHelper);

    public TutorialManager.HintUsagePromptVariant PromptType { get; } =
        GameMvt.Instance.TutorialManager.hintUsagePromptVariant;
}

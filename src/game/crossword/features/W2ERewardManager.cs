using Norvo.Core.Util;
using Tqv.Core;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>Says whether a player who is short of coins and power-ups may be offered one for a video, and counts the
/// offers. Midis get none.</summary>
public sealed class W2ERewardManager
{
    private readonly TqvGame game;
    private (int Coins, int LetterBlasts, int RevealWords) enough;

    public W2ERewardManager(TqvGame game)
    {
        this.game = game;
        game.GameEventManager.RegisterEventHandler(GameEventManager.QomUserAssignmentCompleteEvent, LoadQOM);
    }

    public bool regularEnabled;
    public bool miniEnabled;
    public W2EConfig? regularConfig;
    public W2EConfig? minisConfig;

    /// <summary>Null until the blob is loaded, and for good if the feature is off then.</summary>
    public W2EPowerupData? w2EPowerupData;

    public bool W2EEnabled() => regularEnabled || miniEnabled;

    /// <summary>Null for a size without offers.</summary>
    public W2EConfig? ConfigFor(ShowPuzzleGridType gridType) => gridType switch
    {
        ShowPuzzleGridType.regular => regularConfig,
        ShowPuzzleGridType.mini => minisConfig,
        _ => null,
    };

    public void LoadQOM(string eventId, object[]? data)
    {
        if (game.QomManager.GetOptimization("TQV_w2e_Powerup")?.Variables is not { } variables)
            return;
        regularEnabled = StringUtil.ParseBool(variables.GetValueOrDefault("regularEnabled"), regularEnabled);
        miniEnabled = StringUtil.ParseBool(variables.GetValueOrDefault("minisEnabled"), miniEnabled);
        regularConfig = regularEnabled ? Config("regularConfig") : null;
        minisConfig = miniEnabled ? Config("minisConfig") : null;
        enough = (Number("coinBalance"), Number("lbBalance"), Number("rwBalance"));

        W2EConfig? Config(string name) => ExperimentRules.Read<W2EConfig>(variables.GetValueOrDefault(name));

        int Number(string name) => StringUtil.ParseInt(variables.GetValueOrDefault(name), 0);
    }

    public void SetW2ERewardBlobData(W2EPowerupData? record)
    {
        if (W2EEnabled())
            w2EPowerupData = record ?? new();
    }

    /// <summary>What every offer needs; whoever makes one adds his own conditions.</summary>
    public bool W2ETriggerBaseCondition(ShowPuzzleGridType gridType) =>
        w2EPowerupData is { } record && ConfigFor(gridType) is { } config
        && ShownToday(record, gridType) < config.max_w2e_powerup_day
        && game.CoinManager.CoinBalance < enough.Coins
        && game.InventoryManager.RevealWordAvailable() < enough.RevealWords
        && game.InventoryManager.LetterBlastAvailable() < enough.LetterBlasts;

    public void IncreaseW2EShownCount(DateTime puzzleDate, ShowPuzzleGridType gridType)
    {
        if (w2EPowerupData is not { } record)
            return;
        if (gridType != ShowPuzzleGridType.midi)
            ShownToday(record, gridType)++;
        GetPuzzleData(puzzleDate)!.w2eShownCount++;
    }

    /// <summary>The counters in the record itself, so that what is counted is saved with it.</summary>
    public W2EPowerupPuzzleData? GetPuzzleData(DateTime puzzleDate) =>
        w2EPowerupData?.w2ePowerupPuzzleDatas is { } puzzles
            ? puzzles[puzzleDate] = puzzles.GetValueOrDefault(puzzleDate) ?? new()
            : null;

    public void RemovePuzzleData(DateTime puzzleDate) => w2EPowerupData?.w2ePowerupPuzzleDatas?.Remove(puzzleDate);

    private ref int ShownToday(W2EPowerupData record, ShowPuzzleGridType gridType)
    {
        var today = game.Today;
        if (record.refreshDate != today)
            (record.refreshDate, record.w2eRegularTotalShownCount, record.w2eMinisTotalShownCount) = (today, 0, 0);
        return ref gridType == ShowPuzzleGridType.mini
            ? ref record.w2eMinisTotalShownCount
            : ref record.w2eRegularTotalShownCount;
    }
}

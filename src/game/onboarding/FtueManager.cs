using System.Runtime.CompilerServices;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The switches of a new player's first steps, and what he has done for the first time. Without the experiment
/// "TQV_Ftue" all is off.</summary>
public sealed class FtueManager(TqvGame game)
{
    private const string ForcedFlow = "TQV_DailyPuzzleForcedFlow";

    private IReadOnlyDictionary<string, string>? variables;
    private bool isSettled;

    public enum HintShowType { Main, Contextual }

    public enum LandingScreenType { Homepage, Gameboard }

    public bool MinisFTUEEnabled => IsOn(Variable("MinisFTUEEnabled"));

    public bool MirelCharacterEnabled => IsOn(Variable("MirelCharacterEnabled"));

    public bool MirelChallengeTutorialEnabled => IsOn(Variable("MirelChallengeTutorialEnabled"));

    public bool SeeWrongFTUEEnabled => MinisFTUEEnabled && IsOn(Variable("SeeWrongFTUEEnabled"));

    public bool ShowHintsShownContextually => MinisFTUEEnabled && Names("GameBoardHintsShow", HintShowType.Contextual);

    public bool ShouldLandOnGameBoardOnLaunch =>
        MinisFTUEEnabled && (Names("InitialLandingScreen", LandingScreenType.Gameboard) || !MirelCharacterEnabled);

    public string FtueMinisClassTracker => MirelCharacterEnabled ? "with_mirel" : "without_mirel";

    /// <summary>Today's regular puzzle leads on to the mini.</summary>
    public bool RegularDailyPuzzleForcedFlowEnabled =>
        IsOn(Read(ForcedFlow)?.GetValueOrDefault("ForcedFlowForRegularEnabled"));

    /// <summary>Today's mini leads on to the regular puzzle.</summary>
    public bool MinisDailyPuzzleForcedFlowEnabled =>
        IsOn(Read(ForcedFlow)?.GetValueOrDefault("ForcedFlowForMinisEnabled"));

    public bool HasSeenFBReminderPopup { get => Recall(); set => Remember(value); }

    public bool IsFirstWordRevealed { get => Recall(); set => Remember(value); }

    public bool IsFirstLetterBlasted { get => Recall(); set => Remember(value); }

    public bool IsStarterPuzzleMini { get => Recall(); set => Remember(value); }

    public bool IsStarterPuzzlePlayClicked { get => Recall(); set => Remember(value); }

    /// <summary>What the experiment says once the start has asked for it holds for the whole run.</summary>
    /// <returns>Whether there is one.</returns>
    public bool LoadFtueQom()
    {
        if (!isSettled)
        {
            variables = Read("TQV_Ftue");
            isSettled = game.GameLoadingManager.GetTask(GameLoadingStep.FetchOptimizations).IsCompleted;
        }
        return variables is not null;
    }

    /// <summary>Once on a device, a guest with few coins who has played for a while is asked to sign in.</summary>
    public bool IsFacebookReminderDue() =>
        IsOn(Variable("FBReminderPopupEnabled")) && !HasSeenFBReminderPopup
        // later: FacebookWrapperBase tells that he is signed in already
        && game.CoinManager.CoinBalance <= Number("FBPopupMaxWalletBalance")
        && PlayerStatsManager.CountAllCompletedPuzzles() >= Number("FBPopupMinimumPuzzleCompleted")
        && game.BackendUser is { InstallDateUTC: { Ticks: > 0 } installed }
        && (TimeUtils.UTCNow - installed).Days >= Number("FBPopupMinimumDays");

    /// <summary>Whether this Reveal Word is to be explained. The first use is spent in any case.</summary>
    public bool CheckFirstWordRevealed() => SpendFirstUse(nameof(IsFirstWordRevealed));

    /// <summary>Whether this Letter Blast is to be explained. The first use is spent in any case.</summary>
    public bool CheckFirstLetterBlasted() => SpendFirstUse(nameof(IsFirstLetterBlasted));

    private static bool IsOn(string? text) => bool.TryParse(text, out var isOn) && isOn;

    private static bool Recall([CallerMemberName] string key = "") => KeyValueStore.GetInt(key) == 1;

    private static void Remember(bool value, [CallerMemberName] string key = "") =>
        KeyValueStore.SetInt(key, value ? 1 : 0);

    private bool SpendFirstUse(string key)
    {
        if (Recall(key))
            return false;
        Remember(true, key);
        return MinisFTUEEnabled;
    }

    private bool Names<T>(string variable, T member) where T : struct, Enum =>
        Enum.TryParse(Variable(variable), out T named) && named.Equals(member);

    private int Number(string name) => StringUtil.ParseInt(Variable(name), 0);

    private string? Variable(string name) => LoadFtueQom() ? variables!.GetValueOrDefault(name) : null;

    private IReadOnlyDictionary<string, string>? Read(string experiment) =>
        game.QomManager.GetOptimization(experiment)?.Variables;
}

using Engine;
using Norvo.Core.JLogger;
using Tqv.Utility;

namespace Tqv.Core;

/// <summary>What the helpers of all screens share.</summary>
public partial class GameStateManager
{
    private static GameStateManager Stack => GameMvt.Instance.GameStateManager;

    /// <summary>Stands behind a button whose screen isn't built: a search for the name finds them all.</summary>
    /// <param name="helper">The method that will open it, or the class of its state if it has none.</param>
    public static void NotYet(string helper)
    {
        Log<GameStateManager>.Warn("{0} is not built yet.", helper);
        GameMvt.Instance.ViewManager.ShowToast("Not available yet");
    }

    // later: StateShopScreen takes the place of the sentence
    public static void ShowTooFewCoins() => GameMvt.Instance.ViewManager.ShowToast(ErrorMessages.TooFewCoins);

    /// <summary>Runs once no pop-up is showing.</summary>
    /// <param name="condition">What has to hold in the same moment.</param>
    internal static void AfterPopups(Action open, Func<bool>? condition = null) =>
        GameMvt.Instance.CoroutineManager.StartCoroutine(WaitForPopups(open, condition));

    /// <summary>The same for a caller who starts it himself.</summary>
    internal static IEnumerator<Wait?> WaitForPopups(Action open, Func<bool>? condition = null)
    {
        yield return Wait.Until(() => !Stack.IsPopUpActive() && condition?.Invoke() != false);
        open();
    }
}

using Engine;
using Tqv.Core;

namespace Tqv.UI.Controllers;

/// <summary>Decides which pop-up comes next by itself. Each occasion has a file with its table of steps, in their
/// order, also those that aren't built yet.</summary>
public static partial class RewardPopupController
{
    private const double Breath = 0.2;

    private static TqvGame Game => GameMvt.Instance;

    /// <summary>A new game begins with nothing of the one before.</summary>
    public static void Reset()
    {
        postPlay = home = null;
        OnLaunchPopUpShownComplete = false;
    }

    /// <summary>Ends a moment after the last pop-up has gone.</summary>
    public static IEnumerator<Wait?> WaitTillActivePopup()
    {
        yield return Wait.Seconds(Breath);
        if (!Game.GameStateManager.IsPopUpActive())
            yield break;
        yield return Wait.Until(static () => !Game.GameStateManager.IsPopUpActive());
        yield return Wait.Seconds(Breath);
    }

    /// <summary>Of each sequence there is one run at most.</summary>
    private static void Restart(ref Routine? run, IEnumerator<Wait?> sequence)
    {
        run?.Stop();
        run = Game.CoroutineManager.StartCoroutine(sequence);
    }
}

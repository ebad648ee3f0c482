using Engine;
using Tqv.Core;

namespace Tqv.Utility;

public static class OneShotTimer
{
    /// <summary>Runs the action later, unless the game has ended by then.</summary>
    public static void Start(double seconds, Action action)
    {
        GameMvt.Instance.CoroutineManager.StartCoroutine(Run());

        IEnumerator<Wait?> Run()
        {
            yield return Wait.Seconds(seconds);
            action();
        }
    }
}

namespace Tqv.UI.Views;

/// <summary>The two moments of an animation that others wait for. Each is told once, and never the second without the
/// first.</summary>
/// <param name="landed">The letters have arrived in their squares.</param>
/// <param name="released">The player may go on.</param>
public sealed class AnimationEnd(Action? landed = null, Action? released = null)
{
    public void Land() => Once(ref landed);

    public void Release()
    {
        try
        {
            Land();
        }
        finally
        {
            Once(ref released);
        }
    }

    private static void Once(ref Action? action)
    {
        var due = action;
        action = null;
        due?.Invoke();
    }
}

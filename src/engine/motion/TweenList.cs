namespace Engine;

/// <summary>The tweens that run now.</summary>
public sealed class TweenList
{
    private readonly List<Tween> running = [];

    public int Count => running.Count;

    /// <summary>Calls <paramref name="apply"/> with a value between the two numbers in every tick from the next one on.
    /// Also a tween of 0 seconds ends in the next tick, never inside this call.</summary>
    public Tween Run(Node? owner, float from, float to, double seconds, Action<float> apply,
        Func<float, float>? curve = null, double delay = 0, Action<bool>? ended = null)
    {
        var tween = new Tween(owner, from, to, seconds, apply)
        {
            Curve = curve ?? Curves.Linear, Delay = delay, Ended = ended,
        };
        running.Add(tween);
        return tween;
    }

    internal void Tick(double seconds)
    {
        var count = running.Count;
        for (var index = 0; index < count; index++)
        {
            try
            {
                running[index].Tick(seconds);
            }
            catch (Exception exception)
            {
                EngineConsole.Exception(exception);
                running[index].Cancel();
            }
        }
        running.RemoveAll(static each => !each.IsRunning);
    }
}

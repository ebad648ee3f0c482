namespace Engine;

/// <summary>A value on its way from one number to another. It ends with the node it belongs to.</summary>
public sealed class Tween
{
    private readonly Action<float> apply;
    private double passed;

    internal Tween(Node? owner, float from, float to, double seconds, Action<float> apply) =>
        (Owner, From, To, Seconds, this.apply) = (owner, from, to, seconds, apply);

    public float From { get; }

    public float To { get; }

    public double Seconds { get; }

    /// <summary>Seconds before it begins.</summary>
    public double Delay { get; init; }

    public Func<float, float> Curve { get; init; } = Curves.Linear;

    /// <summary>Called once at the end: true when it arrived, false when it was cancelled.</summary>
    public Action<bool>? Ended { get; init; }

    public bool IsRunning { get; private set; } = true;

    internal Node? Owner { get; }

    /// <summary>Stops where it is.</summary>
    public void Cancel() => End(false);

    internal void Tick(double seconds)
    {
        if (Owner is { IsAlive: false })
            Cancel();
        if (!IsRunning)
            return;
        passed += seconds;
        if (passed < Delay)
            return;
        var share = Seconds <= 0 ? 1 : Math.Min(1, (passed - Delay) / Seconds);
        apply(share >= 1 ? To : From + (To - From) * Curve((float)share));
        if (share >= 1)
            End(true);
    }

    private void End(bool arrived)
    {
        if (!IsRunning)
            return;
        IsRunning = false;
        Ended?.Invoke(arrived);
    }
}

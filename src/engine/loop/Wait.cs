namespace Engine;

/// <summary>What a step function waits for: it yields one of these, a task, or null for the next tick.</summary>
public sealed class Wait
{
    private readonly Func<double, bool> isOver;

    private Wait(Func<double, bool> isOver) => this.isOver = isOver;

    public static Wait Seconds(double seconds)
    {
        var left = seconds;
        return new(passed => (left -= passed) <= 0);
    }

    public static Wait Until(Func<bool> condition) => new(_ => condition());

    /// <summary>Gives up after a while.</summary>
    public static Wait Until(Func<bool> condition, double mostSeconds) =>
        new(passed => condition() || (mostSeconds -= passed) <= 0);

    /// <summary>Waits for the end of a task, however it ends.</summary>
    public static Wait For(Task task) => new(_ => task.IsCompleted);

    public static implicit operator Wait(Task task) => For(task);

    internal bool IsOver(double seconds) => isOver(seconds);
}

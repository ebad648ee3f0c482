namespace Engine;

/// <summary>What a step function waits for: it yields one of these, a task, or null for the next tick.</summary>
public sealed class Wait
{
    private readonly Func<bool>? isOver;

    private Wait(Func<bool>? isOver, double mostSeconds) => (this.isOver, SecondsLeft) = (isOver, mostSeconds);

    internal double SecondsLeft { get; private set; }

    public static Wait Seconds(double seconds) => new(null, seconds);

    /// <param name="mostSeconds">Then it gives up.</param>
    public static Wait Until(Func<bool> condition, double mostSeconds = double.PositiveInfinity) =>
        new(condition, mostSeconds);

    /// <summary>Waits for the end of a task, however it ends.</summary>
    public static Wait For(Task task) => Until(() => task.IsCompleted);

    public static implicit operator Wait(Task task) => For(task);

    internal bool IsOver(double seconds) => isOver?.Invoke() == true || (SecondsLeft -= seconds) <= 0;
}

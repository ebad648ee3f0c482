using Norvo.Core.JLogger;

namespace Tqv.Utility;

/// <summary>A line in a table of what happens on some occasion. One that fails is logged and holds up no other.
/// </summary>
/// <param name="Name">What it shows or calls.</param>
/// <param name="When">Null for always.</param>
/// <param name="Do">Null as long as it isn't built.</param>
internal sealed record GuardedStep(string Name, Func<bool>? When = null, Action? Do = null)
{
    public static void RunAll(GuardedStep[] steps)
    {
        foreach (var step in steps)
            step.Run();
    }

    /// <returns>Whether one was due.</returns>
    public static bool RunFirstDue(GuardedStep[] steps) => steps.Any(static step => step.Run());

    /// <returns>Whether it was due. One that fails was not, so that the next has its turn.</returns>
    public bool Run()
    {
        try
        {
            if (Do is null || When?.Invoke() == false)
                return false;
            Do();
            return true;
        }
        catch (Exception trouble)
        {
            Log<GuardedStep>.Error(trouble, "The step \"{0}\" failed.", Name);
            return false;
        }
    }
}

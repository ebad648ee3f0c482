using Norvo.Core.JLogger;

namespace Tqv.UI.Controllers;

/// <summary>A line in one of the tables of the <see cref="RewardPopupController"/>.</summary>
/// <param name="Name">What it shows or calls.</param>
/// <param name="When">Null for always.</param>
/// <param name="Do">Null as long as it isn't built.</param>
internal sealed record RewardStep(string Name, Func<bool>? When = null, Action? Do = null)
{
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
            Log<RewardStep>.Error(trouble, "{0} failed.", Name);
            return false;
        }
    }
}

namespace Tqv.Core;

/// <summary>Where everybody finds the running game. A restart puts another one here.</summary>
public static class GameMvt
{
    public static TqvGame Instance
    {
        get => InstanceOrNull ?? throw new InvalidOperationException("No game is running.");
        set => InstanceOrNull = value;
    }

    public static TqvGame? InstanceOrNull { get; private set; }

    /// <summary>The services of the running game. They are there before it, and a sample has none.</summary>
    public static PackageProviderMvtSettings? Mvt { get; set; }

    /// <summary>Only if it is still the running one.</summary>
    public static void Remove(TqvGame game)
    {
        if (InstanceOrNull != game)
            return;
        InstanceOrNull = null;
        Mvt = null;
    }
}

namespace Tqv.Game.Managers;

/// <summary>What the game tells its analytics. Calls never fail and nobody waits for them; whoever cares
/// for some of them leaves out the rest.</summary>
public interface IJTrackManager
{
    void TrackLoadStep(string name, string family) { }

    void TrackGameAction(
        string gameActionName, string? phylum, string? clazz, string? family, string? genus, int value) { }
}

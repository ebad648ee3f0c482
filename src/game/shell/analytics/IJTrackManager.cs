namespace Tqv.Game.Managers;

/// <summary>What the game tells its analytics. Calls never fail and nobody waits for them.</summary>
public interface IJTrackManager
{
    void TrackLoadStep(string name, string family);
}

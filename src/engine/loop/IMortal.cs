namespace Engine;

/// <summary>Something whose end ends what belongs to it.</summary>
public interface IMortal
{
    bool IsAlive { get; }
}

namespace Tqv.Game.Core.IO;

public interface IPuzzleImporter
{
    /// <summary>Fetches the bytes of a puzzle document.</summary>
    void ImportPuzzle(Action<byte[]> onSuccess, Action onFail);
}

using System.Text;
using Norvo.Core.JsonUtil;

namespace Tqv.Game.Core.IO;

/// <summary>Hands over a puzzle document that is held in memory.</summary>
public sealed class JsonImporter(Dictionary<string, object?> puzzleFile) : IPuzzleImporter
{
    public void ImportPuzzle(Action<byte[]> onSuccess, Action onFail)
    {
        if (Json.SerializeHumanReadable(puzzleFile) is { } text)
            onSuccess(Encoding.UTF8.GetBytes(text));
        else
            onFail();
    }
}

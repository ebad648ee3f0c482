/*
 * Downloads without waiting: ImportPuzzle returns at once, and the bytes are read inside the
 * callback because Download deletes its temporary file afterwards.
 */
using Tqv.Utility;

namespace Tqv.Game.Core.IO;

/// <summary>Fetches the document of one daily puzzle.</summary>
public sealed class PrivateAmazonS3Importer(AmazonS3Helper files, DateTime storedDate) : IPuzzleImporter
{
    public void ImportPuzzle(Action<byte[]> onSuccess, Action onFail) => _ = files.Download(
        $"puzzles/{DailyPuzzleAgent.Moniker}/{TimeUtils.DateString(storedDate)}.json",
        path => onSuccess(File.ReadAllBytes(path)),
        onFail);
}

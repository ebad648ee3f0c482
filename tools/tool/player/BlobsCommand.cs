/*
 * Prints the player's saved blobs, all or the one named, and with a second word first replaces
 * that one. Save hands the new text to the game and then to the sync manager. Run fetches from
 * storage afterwards, so what it prints is what was really stored.
 */
using System.Text.Json;
using Norvo.Mvt.Services.Storage;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tools.Players;

public static class BlobsCommand
{
    public static readonly ToolCommand Command = new(
        "blobs", "[NAME [JSON]]", "the saved state of each feature, or a new one for it",
        words => GameHost.RunGame(words, Run));

    private static async Task<int> Run(TqvGame game, string[] words)
    {
        // Without words each blob is chosen. A name must match exactly; an unknown one leaves
        // nothing, and the error then lists the names there are.
        var blobs = UserDataSyncManager.Blobs.Where(blob => words is [] || blob.Name == words[0]).ToArray();
        if (blobs is [])
            throw new FormatException(
                $"There are these blobs: {string.Join(", ", UserDataSyncManager.Blobs.Select(blob => blob.Name))}.");
        if (words is [_, var text])
            await Save(game, blobs[0], text);
        foreach (var blob in blobs)
        {
            var stored = await game.Storage.GetBlob(new(new(game.PlayerId), blob.Name), BlobType.Regular, null);
            // A blob that doesn't exist yet is a normal answer and prints as "none yet"; any other
            // error without a blob ends the command.
            if (stored.Blob is null && stored.ErrorValue != StorageError.DoesNotExist)
                throw new IOException($"The blob {blob.Name} can't be fetched.");
            Console.WriteLine($"{blob.Name}: {stored.Blob?.Blob ?? "none yet"}");
        }
        return 0;
    }

    /// <summary>Its owner gets it first, so that nothing is saved that he can't read.</summary>
    private static async Task Save(TqvGame game, PlayerBlob blob, string text)
    {
        // Text that can't be parsed throws here, before anything goes to storage, and is told as
        // an error of the input.
        try
        {
            blob.LoadInto(game, text);
        }
        catch (JsonException e)
        {
            throw new FormatException($"This is no {blob.Name}: {e.Message}");
        }
        if (!await game.UserDataSyncManager.Save(blob, text))
            throw new IOException($"The blob {blob.Name} was not saved.");
    }
}

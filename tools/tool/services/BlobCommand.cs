/*
 * Runs one storage action against a blob that belongs to the signed-in player or, with --player,
 * to another. Run takes the options out of the words, reads action, name and text from what is
 * left, and lets TryParse settle the blob type. Each action awaits one call of the storage service
 * and gives Write a function that picks the value to print. Write's number, 0 or 1, becomes the
 * result of the command.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Storage;

namespace Tools.Services;

public static class BlobCommand
{
    public static readonly ToolCommand Command = new(
        "blob", "ACTION NAME [TEXT] [--kind K] [--cas N] [--player P]",
        "get, version, save, create, delete, append or count: the player's texts and numbers on the server", Run);

    private static int Run(string[] words) => GameHost.RunSignedIn(words, async (services, left) =>
    {
        // The options go first, since Take removes them from the words; what stays is read by
        // position, and any words after the name are joined with spaces into the text.
        var kind = ToolOptions.Take(ref left, "--kind");
        var version = ToolOptions.Take(ref left, "--cas") is { } number ? new Cas(number) : (Cas?)null;
        var player = ToolOptions.Take(ref left, "--player") is { } other
            ? new Pid(other)
            : services.Get<ServiceClientBase>().Session!.PlayerId;
        if (left is not [var action, var name, .. var rest] || !TryParse(kind, action, out var type))
            throw new FormatException($"./tool services blob {Command.Arguments}; "
                + $"kinds are {string.Join(", ", Enum.GetNames<BlobType>())}.");

        var service = services.Get<StorageServiceBase>();
        var (blob, text) = (new BlobId(player, name), string.Join(' ', rest));
        return action switch
        {
            "get" => Write(await service.GetBlob(blob, type, version), it => it.Blob!.Blob),
            "version" => Write(await service.GetBlobCas(blob, type), it => it.Cas),
            "save" => Write(
                await service.SaveBlob(blob, text, version, type == BlobType.Private, null, true), it => it.Cas),
            "create" => Write(await service.CreateBlob(blob, type, text, null), it => it.Cas),
            "delete" => Write(await service.DeleteBlob(blob, type, version), _ => "deleted"),
            "append" => Write(await service.AppendToBlob(blob, text, null), it => it.NewLength),
            "count" => Write(
                await service.IncrementBlob2(blob, type, StringUtil.ParseInt(text, 1), true, null, true),
                it => it.NewValue),
            _ => throw new FormatException($"\"{action}\" is nothing that can be done with a blob."),
        };
    });

    /// <summary>Some actions have a kind of their own.</summary>
    private static bool TryParse(string? kind, string action, out BlobType type)
    {
        // Without --kind the action decides, so "count" works on an Increment blob and "get" on a
        // Regular one; a given kind replaces that choice, and an unknown one ends in the usage
        // message.
        type = action switch { "append" => BlobType.Append, "count" => BlobType.Increment, _ => BlobType.Regular };
        return kind is null || Enum.TryParse(kind, ignoreCase: true, out type);
    }

    private static int Write<T>(T result, Func<T, object?> describe)
        where T : Result<StorageError>
    {
        // The describe function runs only on success, so it may rely on the result's payload. A
        // failure puts the error on standard output and its message on standard error.
        Console.WriteLine(result.IsSuccessful ? describe(result) : result.ErrorInfo.Error);
        if (result.IsSuccessful)
            return 0;
        Console.Error.WriteLine(result.ErrorInfo.Message);
        return 1;
    }
}

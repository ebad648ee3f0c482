/*
 * Walks folder trees and moves whole files as bytes, straight on the disk. RecurseFiles turns
 * exceptions into a failed result, whereas the byte methods let them through.
 */
using System.Text.RegularExpressions;
using Norvo.Core.Util.Storage.Profiling;

namespace Norvo.Core.Util;

public static class FileUtil
{
    /// <summary>Calls <paramref name="action"/> with every file below the folder whose path the pattern matches, each
    /// folder's own files first, with "/" between the names.</summary>
    public static Result<string> RecurseFiles(string folderPath, string? pattern, Action<string> action)
    {
        // Exceptions from the action are caught too and end the walk.
        try
        {
            // The pattern sees the path with the platform's separators; they are replaced only for
            // the action.
            foreach (var file in Directory.GetFiles(folderPath))
                if (pattern is null || Regex.IsMatch(file, pattern))
                    action(file.Replace('\\', '/'));
            // The first failure below stops the walk, but files already passed to the action stay
            // handled.
            foreach (var folder in Directory.GetDirectories(folderPath))
                if (RecurseFiles(folder, pattern, action) is { IsSuccessful: false } failed)
                    return failed;
            return Result<string>.Success();
        }
        catch (Exception e)
        {
            return Result<string>.Error("Could not recurse files.", exception: e);
        }
    }

    public static byte[] ReadAllBytes(string path) => File.ReadAllBytes(path);

    public static void WriteAllBytes(string path, byte[] bytes)
    {
        File.WriteAllBytes(path, bytes);
        StorageProfiler.RegisterStorageOutputTransfer(path, (ulong)bytes.Length);
    }
}

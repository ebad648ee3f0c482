using System.Runtime.InteropServices;
using System.Threading;
using Microsoft.Win32.SafeHandles;

namespace Engine;

/// <summary>A file of the data folder that is whole after a crash at any moment: each version is written beside the
/// last one, brought to disk and only then put in its place, and the version before it stays as a copy.</summary>
public sealed partial class SafeFile(DataFolder folder, string name)
{
    private readonly string path = Path.Combine(folder.Path, name);
    private readonly Lock writing = new();
    private bool saidTrouble;

    private string CopyPath => path + ".old";
    private string DamagedPath => path + ".damaged";

    /// <summary>What <paramref name="parse"/> makes of the content; it answers null for a damaged one, which is then
    /// set aside while the last good copy takes its place. Null when there is nothing (left) to read.</summary>
    public T? Read<T>(Func<byte[], T?> parse) where T : class
    {
        if (TryRead(path, parse) is { } current)
            return current;

        var copy = TryRead(CopyPath, parse);
        var isDamaged = File.Exists(path);
        if (isDamaged || copy is not null)
            EngineConsole.Warn($"The file {path} is {(isDamaged ? SetAside() : "missing")}; "
                + (copy is null ? "there is no good copy, so it begins anew." : "its last good copy is used."));
        if (copy is not null)
            Write(File.ReadAllBytes(CopyPath));
        return copy;
    }

    /// <summary>Whether <see cref="Read"/> has something to fall back on.</summary>
    public bool HasGoodCopy<T>(Func<byte[], T?> parse) where T : class => TryRead(CopyPath, parse) is not null;

    /// <summary>Returns when the content is on disk. False when it can't be stored now: the old file stays, the player
    /// has been told once, and a later try may succeed.</summary>
    public bool Write(ReadOnlySpan<byte> content)
    {
        if (!folder.IsWritable)
            return false;
        lock (writing)
        {
            try
            {
                Replace(content);
                saidTrouble = false;
                return true;
            }
            catch (Exception trouble) when (trouble is IOException or UnauthorizedAccessException)
            {
                if (!saidTrouble)
                    EngineConsole.Warn($"The file {path} can't be stored for now: {trouble.Message}");
                saidTrouble = true;
                return false;
            }
        }
    }

    private void Replace(ReadOnlySpan<byte> content)
    {
        var newPath = path + ".new";
        using (var file = OwnerOnly.OpenFile(newPath, FileMode.Create))
        {
            file.Write(content);
            file.Flush(flushToDisk: true);
        }
        // Replacing makes the copy a second name of the current file first: that one is never missing.
        if (File.Exists(path))
            File.Replace(newPath, path, CopyPath);
        else
            File.Move(newPath, path);
        FlushFolder();
    }

    private static T? TryRead<T>(string path, Func<byte[], T?> parse) where T : class
    {
        try
        {
            return File.Exists(path) ? parse(File.ReadAllBytes(path)) : null;
        }
        catch (Exception unreadable) when (unreadable is IOException or UnauthorizedAccessException)
        {
            return null;
        }
    }

    private string SetAside()
    {
        try
        {
            if (folder.IsWritable)
            {
                File.Move(path, DamagedPath, overwrite: true);
                return $"damaged and now called {Path.GetFileName(DamagedPath)}";
            }
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
        }
        return "damaged";
    }

    /// <summary>The new name of a file is on disk only when its folder is; Windows sees to that itself.</summary>
    private void FlushFolder()
    {
        if (OperatingSystem.IsWindows())
            return;
        using var opened = new SafeFileHandle(OpenForReading(Path.GetDirectoryName(path)!, 0), ownsHandle: true);
        if (!opened.IsInvalid)
            RandomAccess.FlushToDisk(opened);
    }

    /// <summary>The base library refuses to open a folder.</summary>
    [LibraryImport("libc", EntryPoint = "open", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int OpenForReading(string path, int flags);
}

namespace LocalBackend;

/// <summary>Makes files that nobody but their owner may read, in a folder that nobody else may enter.</summary>
internal static class OwnerOnly
{
    private const UnixFileMode ReadAndWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;

    /// <summary>Opens a file for appending, with its folder if need be.</summary>
    public static FileStream Append(string path)
    {
        var options = new FileStreamOptions
        {
            Mode = FileMode.Append, Access = FileAccess.Write, Share = FileShare.ReadWrite,
        };
        var folder = Path.GetDirectoryName(path)!;
        if (OperatingSystem.IsWindows())
        {
            Directory.CreateDirectory(folder);
        }
        else
        {
            Directory.CreateDirectory(folder, ReadAndWrite | UnixFileMode.UserExecute);
            options.UnixCreateMode = ReadAndWrite;
        }
        return new FileStream(path, options);
    }
}

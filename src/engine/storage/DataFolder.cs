namespace Engine;

/// <summary>The one folder under which everything that is stored lies. While it is open, no second program gets in;
/// the system frees the lock with the process, however that ends.</summary>
public sealed class DataFolder : IDisposable
{
    private readonly FileStream? heldLock;

    private DataFolder(string path, FileStream? heldLock)
    {
        Path = path;
        this.heldLock = heldLock;
    }

    public string Path { get; }

    /// <summary>When false, all that is there can be read and nothing is stored.</summary>
    public bool IsWritable => heldLock is not null;

    /// <summary>Answers null, after one sentence for the player, when another program has the folder open.</summary>
    /// <inheritdoc cref="Locate"/>
    public static DataFolder? Open(string? path, Uri? server = null)
    {
        path = Locate(path, server);
        try
        {
            OwnerOnly.CreateFolder(path);
            return new(path, OwnerOnly.OpenFile(System.IO.Path.Combine(path, "lock"), FileMode.OpenOrCreate));
        }
        catch (IOException refusal) when (IsInUse(refusal))
        {
            EngineConsole.Warn($"Velloran is already running with the data folder {path}.");
            return null;
        }
        catch (Exception refusal) when (refusal is IOException or UnauthorizedAccessException)
        {
            EngineConsole.Warn(
                $"The data folder {path} can't be written: {refusal.Message.TrimEnd('.')}; nothing will be kept.");
            return new(path, null);
        }
    }

    /// <param name="path">Null stands for the system's place for user data.</param>
    /// <param name="server">Null stands for our own. What players have at another one lies in a folder below: it knows
    /// other accounts, and its word must not harm ours.</param>
    public static string Locate(string? path, Uri? server = null)
    {
        path = System.IO.Path.GetFullPath(path ?? SystemPlace);
        return server is null
            ? path
            : System.IO.Path.Combine(path, "servers", $"{server.IdnHost.Replace(':', '-')}-{server.Port}");
    }

    public void Dispose() => heldLock?.Dispose();

    private static string SystemPlace => System.IO.Path.Combine(
        Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify),
        OperatingSystem.IsLinux() ? "velloran" : "Velloran");

    /// <summary>Linux, macOS and Windows each have their own number for a file that somebody else has locked.</summary>
    private static bool IsInUse(IOException refusal) => (refusal.HResult & 0xFFFF) is 11 or 35 or 32;
}

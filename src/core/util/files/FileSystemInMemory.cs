using System.Runtime.InteropServices;

namespace Norvo.Core.Util;

/// <summary>Files and directories that live as long as the object, or as the given root. For one thread at a time.
/// </summary>
public partial class FileSystemInMemory : IFileSystem
{
    public static readonly string Separator = Path.DirectorySeparatorChar.ToString();

    private readonly State state;

    /// <param name="root">Names, each with the bytes of a file or with a directory like this one.</param>
    /// <param name="cwd">Where relative paths start.</param>
    public FileSystemInMemory(Dictionary<string, object>? root = null, string? cwd = null)
    {
        state = new State(root ?? [], cwd ?? Separator);
        Directory = new FileSystemDirectoryInMemory(state);
        File = new FileSystemFileInMemory(state);
    }

    public IFileSystemDirectory Directory { get; }

    public IFileSystemFile File { get; }

    /// <summary>Makes every write fail as on a full disk.</summary>
    public bool StorageIsFull
    {
        get => state.StorageIsFull;
        set => state.StorageIsFull = value;
    }

    public IFileStreamWrapper FileStream(string path, FileMode mode) => new FileStreamInMemory(path, mode, this);

    public IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share) =>
        FileStream(path, mode);

    internal void RefuseWhenFull() => state.RefuseWhenFull();

    internal sealed class State(Dictionary<string, object> root, string cwd)
    {
        public bool StorageIsFull { get; set; }

        public void RefuseWhenFull()
        {
            if (StorageIsFull)
                throw new ExternalException("Disk Full", 39);
        }

        public string Absolute(string path) =>
            path.StartsWith(Path.DirectorySeparatorChar) ? path : Path.Combine(cwd, path);

        /// <summary>The names on the way; "." and ".." are names like any other.</summary>
        public string[] Names(string path) =>
            Absolute(path).Split(
                [Path.DirectorySeparatorChar, Path.AltDirectorySeparatorChar], StringSplitOptions.RemoveEmptyEntries);

        public Dictionary<string, object>? GetDirectory(string path, bool creating = false) =>
            GetDirectory(Names(path), creating);

        /// <summary>The directory that holds the entry, whether or not there is one of that name.</summary>
        public Dictionary<string, object> GetParent(string path, out string name, string? missing = null)
        {
            var names = Names(path);
            name = names.LastOrDefault("");
            return (names.Length == 0 ? null : GetDirectory(names[..^1], false))
                ?? throw new DirectoryNotFoundException(missing);
        }

        private Dictionary<string, object>? GetDirectory(string[] names, bool creating)
        {
            var current = root;
            foreach (var name in names)
            {
                if (!current.TryGetValue(name, out var entry))
                {
                    if (!creating)
                        return null;
                    current[name] = entry = new Dictionary<string, object>();
                }
                current = entry as Dictionary<string, object>
                    ?? throw new IOException("The directory specified by path is a file");
            }
            return current;
        }
    }
}

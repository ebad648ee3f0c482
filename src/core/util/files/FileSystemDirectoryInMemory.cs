/*
 * Directory operations on the tree that State holds, where a directory is a dictionary from names
 * to entries and a file is a byte array. Paths are resolved by State, and the type of an entry
 * tells files from directories. Changes are made in the dictionary of the parent.
 */
namespace Norvo.Core.Util;

public partial class FileSystemInMemory
{
    internal sealed class FileSystemDirectoryInMemory(State state) : IFileSystemDirectory
    {
        /// <summary>
        /// Results start with the path as given, those of GetFiles with the absolute one. With the
        /// working directory "/w", asking for "a" gives "a/sub" here and "/w/a/file" there.
        /// </summary>
        public string[] GetDirectories(string path) => Entries<Dictionary<string, object>>(path, path);

        public string[] GetFiles(string path) => Entries<byte[]>(path, state.Absolute(path));

        public void CreateDirectory(string path) => state.GetDirectory(path, creating: true);

        public bool Exists(string path) => state.GetDirectory(path) is not null;

        public void Delete(string path) => Delete(path, false);

        public void Delete(string path, bool recursive)
        {
            var parent = state.GetParent(path, out var name);
            if (!parent.TryGetValue(name, out var entry))
                throw new DirectoryNotFoundException();
            if (entry is not Dictionary<string, object> directory)
                throw new IOException("A file with the same name and location specified by path exists.");
            if (directory.Count > 0 && !recursive)
                throw new IOException("The directory specified by path is not empty.");
            parent.Remove(name);
        }

        public void Move(string sourceDirName, string destDirName)
        {
            const string invalid =
                "The path specified by sourceDirName is invalid (for example, it is on an unmapped drive)";
            var source = state.GetDirectory(sourceDirName) ?? throw new DirectoryNotFoundException(invalid + ".");
            if (Exists(destDirName))
                throw new IOException("destDirName already exists. See the Note in the Remarks section.");
            // Compares whole names, not text: "/a" may move to "/ab" but not to "/a/b". Otherwise
            // the directory would become its own descendant and drop out of the tree with the
            // deletion below.
            if (state.Names(destDirName).AsSpan().StartsWith(state.Names(sourceDirName)))
                throw new IOException("A directory cannot be moved into itself.");
            // Enters the same dictionary under its new name, so nothing in it is copied. This
            // comes before the deletion, so that a missing target parent leaves the source in
            // place.
            state.GetParent(destDirName, out var name, invalid)[name] = source;
            Delete(sourceDirName, true);
        }

        private string[] Entries<T>(string path, string shownPath) =>
        [
            .. from entry in state.GetDirectory(path) ?? throw new DirectoryNotFoundException(
                   "The specified path is not found or is invalid (for example, it is on an unmapped drive).")
               where entry.Value is T
               select Path.Combine(shownPath, entry.Key),
        ];
    }
}

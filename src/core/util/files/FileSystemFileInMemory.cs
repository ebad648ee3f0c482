/*
 * File operations on the tree shared with the directory operations. Nearly all go through the
 * private GetParent, which finds the containing dictionary and refuses a path that names a
 * directory. Bytes are copied on the way in and out, so callers never hold the stored array.
 */
using System.Text;

namespace Norvo.Core.Util;

public partial class FileSystemInMemory
{
    internal sealed class FileSystemFileInMemory(State state) : IFileSystemFile
    {
        public void WriteAllText(string path, string contents) =>
            WriteAllBytes(path, Encoding.UTF8.GetBytes(contents));

        public void WriteAllBytes(string path, byte[] bytes)
        {
            // Checked before the tree is touched, so a refused write leaves the old content. Empty
            // content passes, which allows creating a file on a full disk.
            if (bytes.Length > 0)
                state.RefuseWhenFull();
            GetParent(path, out var name, null)[name] = bytes.ToArray();
        }

        public string ReadAllText(string path) => Encoding.UTF8.GetString(ReadAllBytes(path));

        /// <summary>Knows texts without empty lines only.</summary>
        public string[] ReadAllLines(string path)
        {
            // One empty piece is allowed for the line break at the end: "a", "b" and a final break
            // split into 3 pieces with 2 filled. Two or more empty pieces are refused.
            var lines = ReadAllText(path).Split(Environment.NewLine);
            var filled = Array.FindAll(lines, line => line != "");
            return lines.Length - filled.Length < 2 ? filled : throw new NotImplementedException();
        }

        public byte[] ReadAllBytes(string path) =>
            GetParent(path, out var name).TryGetValue(name, out var bytes)
                ? ((byte[])bytes).ToArray()
                : throw new DirectoryNotFoundException();

        public bool Exists(string path)
        {
            // Any failure to read counts as absence, so a directory at the path gives false as
            // well.
            try
            {
                ReadAllBytes(path);
                return true;
            }
            catch (Exception)
            {
                return false;
            }
        }

        public void Move(string sourceFileName, string destFileName)
        {
            if (!Exists(sourceFileName))
                throw new FileLoadException("sourceFileName was not found.");
            if (Exists(destFileName))
                throw new IOException("destFileName already exists.");
            // The source goes only after the copy is stored; on a full disk the write fails and
            // the source remains.
            WriteAllBytes(destFileName, ReadAllBytes(sourceFileName));
            Delete(sourceFileName);
        }

        /// <summary>
        /// A missing file is no error, but a missing parent directory is.
        /// </summary>
        public void Delete(string path) => GetParent(path, out var name).Remove(name);

        public void SetAttributes(string path, FileAttributes fileAttributes)
        {
            if (fileAttributes != FileAttributes.Normal)
                throw new NotImplementedException();
        }

        public long Size(string path) => ReadAllBytes(path).Length;

        /// <summary>The directory that holds the file, or would hold it.</summary>
        private Dictionary<string, object> GetParent(
            string path, out string name, string? whenDirectory = "path specified a directory.")
        {
            var parent = state.GetParent(path, out name);
            // No entry or a file is fine. This check is what makes the cast to a byte array in
            // ReadAllBytes hold.
            return parent.GetValueOrDefault(name) is null or byte[]
                ? parent
                : throw new UnauthorizedAccessException(whenDirectory);
        }
    }
}

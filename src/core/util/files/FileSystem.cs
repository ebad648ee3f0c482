/*
 * Implements the file system interface by forwarding to System.IO. Directory and File hold the two
 * groups of operations, and FileStream opens a stream that the caller must dispose through its
 * wrapper. Some transfers are also reported to StorageProfiler, always after the operation has
 * succeeded, so a failed one is not reported.
 */
using Norvo.Core.Util.Storage.Profiling;

namespace Norvo.Core.Util;

/// <summary>The disk: the platform's operations with the platform's errors.</summary>
public class FileSystem : IFileSystem
{
    public IFileSystemDirectory Directory { get; } = new FileSystemDirectory();

    public IFileSystemFile File { get; } = new FileSystemFile();

    public IFileStreamWrapper FileStream(string path, FileMode mode) =>
        new FileStreamInSystem(new FileStream(path, mode));

    public IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share) =>
        new FileStreamInSystem(new FileStream(path, mode, access, share));

    public class FileSystemDirectory : IFileSystemDirectory
    {
        /// <summary>
        /// System.IO has to be spelled out in these nested classes, because the bare names
        /// Directory and File mean the properties of the outer class.
        /// </summary>
        public string[] GetDirectories(string path) => System.IO.Directory.GetDirectories(path);

        public string[] GetFiles(string path) => System.IO.Directory.GetFiles(path);

        public void CreateDirectory(string path) => System.IO.Directory.CreateDirectory(path);

        public bool Exists(string path) => System.IO.Directory.Exists(path);

        /// <summary>
        /// The platform refuses to delete a directory that is not empty; the overload with
        /// recursive set to true removes the contents too.
        /// </summary>
        public void Delete(string path) => System.IO.Directory.Delete(path);

        public void Delete(string path, bool recursive) => System.IO.Directory.Delete(path, recursive);

        public void Move(string sourceDirName, string destDirName) =>
            System.IO.Directory.Move(sourceDirName, destDirName);
    }

    public class FileSystemFile : IFileSystemFile
    {
        public void WriteAllText(string path, string contents)
        {
            System.IO.File.WriteAllText(path, contents);
            StorageProfiler.RegisterStorageOutputTransfer(path, (ulong)contents.Length);
        }

        /// <summary>
        /// Goes through FileUtil, which also reports the transfer.
        /// </summary>
        public void WriteAllBytes(string path, byte[] bytes) => FileUtil.WriteAllBytes(path, bytes);

        public string ReadAllText(string path) => System.IO.File.ReadAllText(path);

        public string[] ReadAllLines(string path)
        {
            var lines = System.IO.File.ReadAllLines(path);
            // Sums characters without line breaks, so the lines "ab" and "cd" give 4. The cast to
            // long keeps the sum of a huge file from overflowing int.
            StorageProfiler.RegisterStorageInputTransfer(path, (ulong)lines.Sum(line => (long)line.Length));
            return lines;
        }

        public byte[] ReadAllBytes(string path) => FileUtil.ReadAllBytes(path);

        public bool Exists(string path) => System.IO.File.Exists(path);

        public void Move(string sourceFileName, string destFileName) =>
            System.IO.File.Move(sourceFileName, destFileName);

        public void Delete(string path) => System.IO.File.Delete(path);

        public void SetAttributes(string path, FileAttributes fileAttributes) =>
            System.IO.File.SetAttributes(path, fileAttributes);

        /// <summary>0 for whatever cannot be measured.</summary>
        public long Size(string path)
        {
            try
            {
                // Length raises an exception for a missing file or a directory. The resulting 0
                // therefore looks the same as that of an empty file.
                return new FileInfo(path).Length;
            }
            catch (Exception)
            {
                return 0;
            }
        }
    }
}

/*
 * Imitates a file stream over FileSystemInMemory. Open reads from a private copy of the bytes; the
 * creating modes collect in memory, and Dispose writes the whole result to the file system.
 */
namespace Norvo.Core.Util;

/// <summary>Reads a copy of a file, or collects what becomes its content when the stream is disposed.</summary>
public sealed class FileStreamInMemory : IFileStreamWrapper
{
    private readonly MemoryStream memoryStream;

    public FileStreamInMemory(string path, FileMode mode, FileSystemInMemory fileSystem)
    {
        var file = fileSystem.File;
        switch (mode)
        {
            case FileMode.Open:
                memoryStream = new MemoryStream(file.ReadAllBytes(path), writable: false);
                return;
            case FileMode.CreateNew:
                file.Delete(path);
                break;
            case FileMode.Create:
                break;
            default:
                throw new NotImplementedException();
        }

        // Makes the file visible at once, not only on disposal. Empty content is accepted even
        // when the storage is full.
        if (!file.Exists(path))
            file.WriteAllBytes(path, []);
        memoryStream = new OnDisposeStream(
            stream => file.WriteAllBytes(path, stream.ToArray()), fileSystem.RefuseWhenFull);
    }

    public Stream Stream => memoryStream;

    /// <summary>
    /// Stores nothing; when writing, it only raises the error of a full disk.
    /// </summary>
    public void Flush(bool toDisk) => memoryStream.Flush();

    public void Dispose() => memoryStream.Dispose();
}

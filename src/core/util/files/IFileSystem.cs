namespace Norvo.Core.Util;

/// <summary>Files and directories, on the disk or in memory. Failures are raised as the platform's errors.</summary>
public interface IFileSystem
{
    IFileSystemDirectory Directory { get; }

    IFileSystemFile File { get; }

    IFileStreamWrapper FileStream(string path, FileMode mode);

    IFileStreamWrapper FileStream(string path, FileMode mode, FileAccess access, FileShare share);
}

public interface IFileStreamWrapper : IDisposable
{
    Stream Stream { get; }

    /// <param name="toDisk">Also makes the system write to the device, so that the data outlives a power cut.</param>
    void Flush(bool toDisk);
}

public interface IFileSystemDirectory
{
    string[] GetDirectories(string path);

    string[] GetFiles(string path);

    void CreateDirectory(string path);

    bool Exists(string path);

    void Delete(string path);

    void Delete(string path, bool recursive);

    void Move(string sourceDirName, string destDirName);
}

public interface IFileSystemFile
{
    void WriteAllText(string path, string contents);

    void WriteAllBytes(string path, byte[] bytes);

    string ReadAllText(string path);

    string[] ReadAllLines(string path);

    byte[] ReadAllBytes(string path);

    bool Exists(string path);

    void Move(string sourceFileName, string destFileName);

    void Delete(string path);

    void SetAttributes(string path, FileAttributes fileAttributes);

    /// <summary>The length in bytes.</summary>
    long Size(string path);
}

/*
 * Passes calls on to a platform file stream, which it owns and disposes.
 */
namespace Norvo.Core.Util;

public sealed class FileStreamInSystem(FileStream fileStream) : IFileStreamWrapper
{
    public Stream Stream => fileStream;

    public void Flush(bool toDisk) => fileStream.Flush(toDisk);

    public void Dispose() => fileStream.Dispose();
}

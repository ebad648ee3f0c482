namespace Norvo.Core.Util.Storage.Profiling;

/// <summary>The calls of <see cref="StorageProfiler"/> in short; switched off like it.</summary>
public static class StorageRegistrationExecutor
{
    public static bool Activated() => false;

    public static void Activate() { }

    public static void Input(string file, ulong dataSize) { }

    public static void Input(Stream inputStream) { }

    public static void Output(Stream outputStream) { }

    public static void Output(string file, ulong dataSize) { }
}

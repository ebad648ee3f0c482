/*
 * Reads the whole file into memory and prints its SHA-1 digest in lower-case hex, followed by the
 * path.
 */
using Norvo.Core.Util;

namespace Tools.Kit;

public static class HashCommand
{
    public static readonly ToolCommand Command = new("hash", "FILE", "the SHA-1 digest of a file", args =>
    {
        var digest = CryptoUtil.ComputeSHA1Hash(File.ReadAllBytes(args[0]));
        Console.WriteLine($"{Convert.ToHexStringLower(digest)}  {args[0]}");
        return 0;
    });
}

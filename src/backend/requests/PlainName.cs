using System.Buffers;

namespace LocalBackend.Requests;

/// <summary>A name that a client chose and that means the same thing in a path and in a body.</summary>
internal static class PlainName
{
    private static readonly SearchValues<char> Allowed =
        SearchValues.Create("ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789-._~");

    public static string Check(string name) =>
        name.Length is >= 1 and <= 100 && name is not ("." or "..") && !name.AsSpan().ContainsAnyExcept(Allowed)
            ? name
            : throw Fields.Bad(
                "A name has 1 to 100 of the characters A-Z a-z 0-9 - . _ ~ and is neither \".\" nor \"..\".");
}

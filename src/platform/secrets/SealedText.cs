/*
 * Encrypts a text with AES-GCM into one self-contained byte array and opens it again with the same
 * key. Seal lays out version, nonce, tag and encrypted text in that order; Open reads them from
 * the same offsets, so both must change together.
 */
using System.Security.Cryptography;
using System.Text;

namespace Norvo.Core;

/// <summary>A text that nobody reads or changes without the key: version, nonce, tag and the encrypted text.</summary>
internal static class SealedText
{
    public const int KeySize = 32;

    private const byte Version = 1;
    private const int NonceSize = 12;
    private const int TagSize = 16;
    /// <summary>
    /// 1 + 12 + 16 = 29 bytes come before the encrypted text, so "hello" takes 34 bytes and an
    /// empty text 29.
    /// </summary>
    private const int Start = 1 + NonceSize + TagSize;

    public static byte[] Seal(byte[] key, string text)
    {
        var plain = Encoding.UTF8.GetBytes(text);
        var content = new byte[Start + plain.Length];
        content[0] = Version;
        var nonce = content.AsSpan(1, NonceSize);
        // Fresh for every call: AES-GCM loses its protection when a nonce is used twice under one
        // key.
        RandomNumberGenerator.Fill(nonce);
        using var aes = new AesGcm(key, TagSize);
        // The version byte goes in as associated data: it stays readable, but the tag covers it.
        aes.Encrypt(nonce, plain, content.AsSpan(Start), content.AsSpan(1 + NonceSize, TagSize), content.AsSpan(0, 1));
        return content;
    }

    /// <summary>Null when a single bit is not as it was written.</summary>
    public static string? Open(byte[] key, byte[] content)
    {
        // Anything shorter has no room for nonce and tag, and slicing it would throw.
        if (content.Length < Start || content[0] != Version)
            return null;
        var plain = new byte[content.Length - Start];
        try
        {
            using var aes = new AesGcm(key, TagSize);
            aes.Decrypt(
                content.AsSpan(1, NonceSize), content.AsSpan(Start), content.AsSpan(1 + NonceSize, TagSize), plain,
                content.AsSpan(0, 1));
            return Encoding.UTF8.GetString(plain);
        }
        catch (AuthenticationTagMismatchException)
        {
            // A wrong key ends here as well as changed content; other exceptions go on to the
            // caller.
            return null;
        }
    }
}

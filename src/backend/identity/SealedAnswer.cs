using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>An answer with a token in it, in the form in which the file may hold it: only the request that it belongs
/// to has the key.</summary>
internal static class SealedAnswer
{
    private const int BlockSize = 16;

    public static byte[] Seal(Request request, JsonNode answer)
    {
        using var cipher = CipherOf(request);
        return [.. cipher.IV, .. cipher.EncryptCbc(Encoding.UTF8.GetBytes(answer.ToJsonString()), cipher.IV)];
    }

    public static JsonNode? Open(Request request, byte[] stored)
    {
        using var cipher = CipherOf(request);
        return JsonNode.Parse(cipher.DecryptCbc(stored.AsSpan(BlockSize), stored.AsSpan(0, BlockSize)));
    }

    /// <summary>The body has a random nonce of the device, which is stored nowhere.</summary>
    private static Aes CipherOf(Request request)
    {
        var cipher = Aes.Create();
        cipher.Key = SHA256.HashData(Encoding.UTF8.GetBytes($"seal\n{request.Fields.Text}"));
        return cipher;
    }
}

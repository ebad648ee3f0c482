using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using LocalBackend.Requests;

namespace LocalBackend.Economy;

/// <summary>The wrapping of a grant. Anybody can make its key, so it proves nothing.</summary>
internal static class GrantEnvelope
{
    private const string GameType = "VelloranGame";
    private const int BlockSize = 16;

    /// <summary>The key changes at midnight, and the sender's clock may be on the other side of it.</summary>
    public static Fields Open(string envelope, DateTimeOffset now)
    {
        using var cipher = Aes.Create();
        foreach (var days in (ReadOnlySpan<int>)[0, -1, 1])
        {
            var passphrase = string.Create(
                CultureInfo.InvariantCulture, $"{GameType}|{now.UtcDateTime.AddDays(days):yyyyMMdd}");
            cipher.Key = SHA256.HashData(Encoding.UTF8.GetBytes(passphrase))[..BlockSize];
            try
            {
                var bytes = Convert.FromBase64String(envelope);
                if (bytes.Length > BlockSize)
                    return Fields.Parse(cipher.DecryptCbc(bytes.AsSpan(BlockSize), bytes.AsSpan(0, BlockSize)));
            }
            catch (Exception e) when (e is FormatException or CryptographicException or Refusal)
            {
                // Another day's key may fit.
            }
        }
        throw Fields.Bad("\"data\" is no envelope of today.");
    }
}

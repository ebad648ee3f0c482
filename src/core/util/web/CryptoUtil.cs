/*
 * Computes SHA-1 hashes and HMAC-SHA-256 codes of whole arrays with the platform's one-shot
 * methods.
 */
using System.Security.Cryptography;

namespace Norvo.Core.Util;

public static class CryptoUtil
{
    public static byte[] ComputeSHA1Hash(byte[] data) => SHA1.HashData(data);

    public static byte[] ComputeHMACSHA256Hash(byte[] key, byte[] data) => HMACSHA256.HashData(key, data);
}

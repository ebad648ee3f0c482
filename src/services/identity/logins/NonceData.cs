namespace Norvo.Mvt.Services.Identity;

/// <summary>Proves that this installation has its secret, without showing it.</summary>
public sealed class NonceData(string clientNonce, string secretHash)
{
    public string ClientNonce { get; } = clientNonce;

    public string SecretHash { get; } = secretHash;
}

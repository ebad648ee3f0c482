using System.Security.Cryptography;
using System.Text;
using System.Text.Json.Nodes;
using LocalBackend.Data;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Lets a device prove that it has its secret without sending it: it sends a hash of that and of a nonce of
/// ours. A nonce serves one request, and that one again if its answer got lost.</summary>
internal static class InstallProof
{
    private static readonly TimeSpan NonceLife = TimeSpan.FromMinutes(5);

    /// <summary>So long a nonce is known as ours, and a late request with it as no sign of a wrong secret.</summary>
    private static readonly TimeSpan NonceMemory = TimeSpan.FromHours(24);

    public static string IssueNonce(Request request)
    {
        var install = FindInstall(request);
        var nonce = RandomNumberGenerator.GetHexString(64, lowercase: true);
        request.Data.Execute($"DELETE FROM nonce WHERE issued <= {request.Now - NonceMemory}");
        request.Data.Execute($"UPDATE nonce SET answer = NULL WHERE issued <= {request.Now - NonceLife}");
        request.Data.Execute(
            $"INSERT INTO nonce (value, install_id, issued) VALUES ({nonce}, {install.Id}, {request.Now})");
        return nonce;
    }

    /// <summary>What this very request was answered when it came before.</summary>
    public static JsonNode? FindAnswer(Request request) => request.Data.Query(
        $"""
        SELECT answer FROM nonce
        WHERE request = {request.Fingerprint} AND issued > {request.Now - NonceLife} AND typeof(answer) = 'blob'
        """,
        row => SealedAnswer.Open(request, row.GetFieldValue<byte[]>(0))).SingleOrDefault();

    /// <summary>Does the work if the request comes from the device that it names.</summary>
    /// <exception cref="Refusal">It does not. At "invalidAccountCredentials" the game deletes its account, so that is
    /// said only if nothing but a wrong secret can be the reason.</exception>
    public static JsonNode Serve(Request request, Func<Install, JsonNode> work)
    {
        var install = FindInstall(request);
        var clientNonce = request.Fields.GetText("client_nonce");
        var proof = Encoding.UTF8.GetBytes(request.Fields.GetText("secret_hash"));

        var nonces = request.Data.Query(
            $"SELECT value, issued, request IS NOT NULL FROM nonce WHERE install_id = {install.Id}",
            row => (Value: row.GetString(0),
                IsOpen: Timestamp.Read(row.GetString(1)) > request.Now - NonceLife && !row.GetBoolean(2)));
        var match = nonces.Find(nonce => CryptographicOperations.FixedTimeEquals(
            proof, Encoding.UTF8.GetBytes(Hash($"{install.Secret}:{nonce.Value}:{clientNonce}"))));
        if (match.Value is null && nonces.Exists(nonce => nonce.IsOpen))
            throw new Refusal(401, "wux.auth.invalidAccountCredentials", "The secret is wrong.");
        if (!match.IsOpen)
            throw new Refusal(409, "wux.request.denied", "This needs a new nonce.");

        var answer = work(install);
        request.Data.Execute(
            $"""
            UPDATE nonce SET request = {request.Fingerprint}, answer = {SealedAnswer.Seal(request, answer)}
            WHERE value = {match.Value}
            """);
        return answer;
    }

    private static Install FindInstall(Request request) =>
        Installs.Find(request.Data, request.Fields.GetId("install_credentials_id"))
        ?? throw new Refusal(404, "wux.account.accountNotFound", "There is no such account.");

    private static string Hash(string text) => Convert.ToBase64String(SHA256.HashData(Encoding.UTF8.GetBytes(text)));
}

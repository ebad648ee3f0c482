/*
 * Frames what the identity server says as one JSON object: IdentityService passes in a result, or
 * by way of Say a Refusal.
 */
using System.Text.Json.Nodes;
using LocalBackend.Requests;

namespace LocalBackend.Identity;

/// <summary>Around every answer of the identity server.</summary>
internal static class Envelope
{
    public static Answer Around(JsonNode? data) => new JsonObject
    {
        ["success"] = true,
        ["http_code"] = 200,
        ["status_code"] = 0,
        ["data"] = data,
    };

    /// <summary>
    /// The refusal's status fills all three number fields, and only a BadField category is renamed.
    /// </summary>
    public static Answer Around(Refusal refusal) => refusal.Say(new JsonObject
    {
        ["success"] = false,
        ["http_code"] = refusal.Status,
        ["status_code"] = refusal.Status,
        ["error_data"] = new JsonObject
        {
            ["code"] = refusal.Status,
            ["category"] = refusal.Category == Refusal.BadField ? "wux.request.malformed" : refusal.Category,
            ["message"] = refusal.Message,
        },
    });
}

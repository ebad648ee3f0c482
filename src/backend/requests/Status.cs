using System.Text.Json.Nodes;

namespace LocalBackend.Requests;

/// <summary>The form that answers have unless a service has one of its own: a number, 0 for success, and the rest
/// beside it.</summary>
internal static class Status
{
    public static Answer Success(JsonObject values)
    {
        values.Insert(0, "status", 0);
        return values;
    }

    public static Answer Error(Refusal refusal) => refusal.Say(new JsonObject
    {
        ["status"] = refusal.Status,
        ["error"] = new JsonObject { ["code"] = refusal.Status, ["message"] = refusal.Message },
    });
}

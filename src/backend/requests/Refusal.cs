using System.Text.Json.Nodes;

namespace LocalBackend.Requests;

/// <summary>Ends a request with an error; nothing of what it did is kept.</summary>
/// <param name="category">What is wrong, for programs. Categories that begin with "pbr." are those of the pipeline, the
/// same for all services, and also stand in the headers.</param>
internal sealed class Refusal(int status, string category, string message) : Exception(message)
{
    /// <summary>Each service has its own word for this one.</summary>
    public const string BadField = "field";

    public const string BadBody = "pbr.request.malformed";

    public const string NotTheGame = "pbr.auth.appnotfound";

    public const string NoPlayersApp = "pbr.auth.externalappauthdisabled";

    public const string Unavailable = "pbr.upstream.unavailable";

    public int Status => status;

    public string Category => category;

    /// <param name="body">The refusal in the form that the service's clients expect.</param>
    public Answer Say(JsonObject body) => (Answer)body with
    {
        Status = Status,
        Headers = Category.StartsWith("pbr.") ? [("ERROR-CATEGORY", Category), ("ERROR-MESSAGE", Message)] : [],
    };
}

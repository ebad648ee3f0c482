using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>Where the player signs in, or looks after his account, in a browser.</summary>
public sealed record WebAuthDetails(string? Url, string? SessionId, string? AuthCode) : JsonRecord<WebAuthDetails>
{
    public WebAuthDetails() : this(null, null, null) { }

    protected override WebAuthDetails Exchange(JsonMembers json) => this with
    {
        Url = json.OptionalText("url", Url),
        SessionId = json.OptionalText("session_id", SessionId),
        AuthCode = json.OptionalText("auth_code", AuthCode),
    };
}

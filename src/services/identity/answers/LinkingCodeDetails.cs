/*
 * Moves a linking code and its session id to and from JSON; both are null in a new record, and
 * Exchange returns a copy.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The code that the player enters on another device.</summary>
public sealed record LinkingCodeDetails(string? Code, string? SessionId) : JsonRecord<LinkingCodeDetails>
{
    public LinkingCodeDetails() : this(null, null) { }

    protected override LinkingCodeDetails Exchange(JsonMembers json) => this with
    {
        Code = json.Text("linking_code", Code),
        SessionId = json.Text("session_id", SessionId),
    };
}

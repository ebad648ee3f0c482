using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>What the server wants to see worked into the proof of the install secret.</summary>
public sealed record GetNonceResult(string? Nonce) : JsonRecord<GetNonceResult>
{
    public GetNonceResult() : this(default(string)) { }

    protected override GetNonceResult Exchange(JsonMembers json) => new(json.Text("nonce", Nonce));
}

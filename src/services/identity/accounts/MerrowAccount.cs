using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>An account of the older system, to which a player can go back.</summary>
public sealed record MerrowAccount(string? Token, string? UserId, Juid Id, string? Password) : JsonRecord<MerrowAccount>
{
    public MerrowAccount() : this(null, null, default, null) { }

    protected override MerrowAccount Exchange(JsonMembers json) => this with
    {
        Token = json.Text("token", Token),
        UserId = json.Text("userId", UserId),
        Id = json.Exchange(
            "juid", Id, output => output.Put("juid", Id.Value), reader => reader.ReadLong() is { } id ? new(id) : Id),
        Password = json.Text("password", Password),
    };
}

using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The person behind the players of several apps, and how he can sign in.</summary>
public sealed record UserAccount(
    Juid Id, string? Name, EmailState? Email, FacebookState? Facebook, SiwaState? Siwa, EmailPassword? Password,
    GoogleState? Google, bool Created) : JsonRecord<UserAccount>
{
    public UserAccount() : this(default, null, null, null, null, null, null, false) { }

    protected override UserAccount Exchange(JsonMembers json) => this with
    {
        Id = json.Juid("id", Id),
        Created = json.Flag("created", Created),
        Name = json.Text("name", Name),
        Email = json.Record("email", Email),
        Facebook = json.Record("facebook", Facebook),
        Siwa = json.Record("siwa", Siwa),
        Password = json.Record("password", Password),
        Google = json.Record("google", Google),
    };
}

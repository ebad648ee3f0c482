using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

#pragma warning disable IDE1006, CA1707 // The server knows them by these names.
/// <summary>Which of a player's passwords it was.</summary>
public enum PasswordType { RNX_AUTOGEN, RNX_DEVICE, RNX_CUSTOM, VASKO_TEMP, VASKO_USER }
#pragma warning restore IDE1006, CA1707

public sealed record EmailPassword(bool Verified, bool Connected, PasswordType? MatchedPassword)
    : JsonRecord<EmailPassword>
{
    public EmailPassword() : this(false, false, null) { }

    protected override EmailPassword Exchange(JsonMembers json) => this with
    {
        Verified = json.Flag("verified", Verified),
        Connected = json.Flag("connected", Connected),
        MatchedPassword = json.Word(
            "matched_password", MatchedPassword, type => $"{type}",
            word => Enum.TryParse<PasswordType>(word, out var type) ? type : MatchedPassword),
    };
}

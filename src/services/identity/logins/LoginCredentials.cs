/*
 * Holds one login and its JSON form, with equality written by hand because of the dictionary.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>What a player signs in with. The method decides what identifier and secret are.</summary>
public sealed record LoginCredentials(
    AuthenticationMethod Type, string? Identifier = null, string? Secret = null,
    Dictionary<string, object?>? ExtraMetaData = null) : JsonRecord<LoginCredentials>
{
    public LoginCredentials() : this(default(AuthenticationMethod)) { }

    /// <summary>
    /// Generated equality would compare the dictionaries by reference, so logins with the same
    /// extra data would differ.
    /// </summary>
    public bool Equals(LoginCredentials? other) =>
        other is not null && (Type, Identifier, Secret) == (other.Type, other.Identifier, other.Secret)
        && CollectionsUtil.SameContents(ExtraMetaData, other.ExtraMetaData);

    /// <summary>
    /// Leaves out ExtraMetaData: equal logins still get equal hashes, and those that differ only
    /// there share one.
    /// </summary>
    public override int GetHashCode() => HashCode.Combine(Type, Identifier, Secret);

    /// <summary>
    /// An unknown type word keeps the present Type, which in a new record is NorvoSso.
    /// </summary>
    protected override LoginCredentials Exchange(JsonMembers json) => this with
    {
        Type = json.Word(
            "type", Type, IdentityServiceUtils.ToServiceString,
            word => IdentityServiceUtils.LoginTypes.GetValueOrDefault(word, Type)),
        Identifier = json.OptionalText("id", Identifier),
        Secret = json.OptionalText("secret", Secret),
        ExtraMetaData = json.Values("extra", ExtraMetaData),
    };
}

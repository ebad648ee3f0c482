/*
 * Holds the type, identifier and secret of a challenge answer, and moves them to and from JSON
 * with the type as a word.
 */
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <summary>The answer to a security challenge.</summary>
public sealed record SecurityLoginCredentials(SecurityLoginType Type, string? Identifier = null, string? Secret = null)
    : JsonRecord<SecurityLoginCredentials>
{
    public SecurityLoginCredentials() : this(default(SecurityLoginType)) { }

    /// <summary>
    /// A word that the table lacks keeps the present Type, which in a new record is NorvoEmailAuth.
    /// </summary>
    protected override SecurityLoginCredentials Exchange(JsonMembers json) => this with
    {
        Type = json.Word(
            "type", Type, IdentityServiceUtils.ToServiceString,
            word => IdentityServiceUtils.SecurityChallengeLoginTypes.GetValueOrDefault(word, Type)),
        Identifier = json.OptionalText("id", Identifier),
        Secret = json.OptionalText("secret", Secret),
    };
}

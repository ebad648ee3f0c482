/*
 * Holds the data of one player and works out from it what name to show. The id is fixed at
 * construction, while the rest can be set later and may be missing, so the derived members are
 * computed anew on each read.
 */
using System.Globalization;
using Tqv.Core;

namespace Tqv.Game.Managers;

/// <summary>A player as others see him.</summary>
/// <param name="id">Who he is on the game server.</param>
public sealed class UserProfile(string id)
{
    public string Id => id;

    public string? NorvoAccountId { get; set; }
    public string? FacebookId { get; set; }
    public string? FacebookName { get; set; }
    public string? UserName { get; set; }
    public string? FirstName { get; set; }
    public string? LastName { get; set; }
    public string? PictureUrl { get; set; }
    public string? CreationTime { get; set; }
    public DateTime InstallDateUtc { get; set; }
    public string? FacebookPictureUrl { get; set; }
    public string? Age { get; set; }
    public string? CountryCode { get; set; }
    public string? ZipCode { get; set; }
    public string? Gender { get; set; }
    public string? School { get; set; }
    public string? Email { get; set; }

    /// <summary>When this came from the servers, in Unix seconds.</summary>
    public int LastUpdateTimestamp { get; set; }

    /// <summary>
    /// The first arm that fits wins, and null and empty texts both fail the length check. With
    /// FirstName "Ann" and LastName "Lee" it gives "Ann Lee", but a Facebook name would come before
    /// that. A last name alone is passed over in favour of UserName.
    /// </summary>
    public string DisplayName => this switch
    {
        { FacebookName.Length: > 0 } => FacebookName,
        { FirstName.Length: > 0, LastName.Length: > 0 } => $"{FirstName} {LastName}",
        { FirstName.Length: > 0 } => FirstName,
        { UserName.Length: > 0 } => UserName,
        _ => "DavaduvEzidor",
    };

    /// <summary>
    /// False as long as there is no backend user, since a null id equals no profile's id.
    /// </summary>
    public bool IsCurrentUser => Id == GameMvt.Instance.BackendUser?.Id;

    public string InstallDateUtcString => InstallDateUtc.ToString("MMM d, yyyy", CultureInfo.CurrentCulture);

    public UserProfile ShallowCopy() => (UserProfile)MemberwiseClone();

    public override string ToString() =>
        $"[{Id} JUID={NorvoAccountId} FBID={FacebookId} FacebookName={FacebookName}, UserName={UserName}, "
        + $"FirstName={FirstName}, LastName={LastName}, DisplayName={DisplayName} "
        + FormattableString.Invariant($"LastUpdateTime={LastUpdateTimestamp}]");
}

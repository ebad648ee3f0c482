/*
 * Collects personal details of a player, such as name, age and place, as members of one event. The
 * properties can only be set; the values stay in the dictionary of the base class until
 * ToTrackEvent copies them to the builder.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>Who the player is.</summary>
public sealed class JTrackDemographic(string eventName, string eventVersion)
    : JTrackPlainEvent(eventName, eventVersion)
{
    public long? Age { set => Datum("age", value); }
    /// <summary>
    /// AgeMax and AgeMin have the keys ageMax and ageMin, while MaxAge and MinAge further down have
    /// max_age and min_age. They are separate members: setting one of a pair leaves the other as it
    /// was.
    /// </summary>
    public long? AgeMax { set => Datum("ageMax", value); }
    public long? AgeMin { set => Datum("ageMin", value); }
    public string? BirthDate { set => DatumIfSet("birthDate", value); }
    public string? Channel { set => DatumIfSet("channel", value); }
    /// <summary>
    /// City, FirstName and LastName are stored even when empty; the other texts here are then
    /// removed.
    /// </summary>
    public string? City { set => Datum("city", value); }
    public string? Country { set => DatumIfSet("country", value); }
    public string? Education { set => DatumIfSet("education", value); }
    public string? Email { set => DatumIfSet("email", value); }
    public string? EmailStatus { set => DatumIfSet("emailStatus", value); }
    public string? FirstName { set => Datum("firstName", value); }
    public string? Gender { set => DatumIfSet("gender", value); }
    public string? IP { set => DatumIfSet("ip", value); }
    public string? IpCountry { set => DatumIfSet("ipCountry", value); }
    public string? LastName { set => Datum("lastName", value); }
    public string? Locale { set => DatumIfSet("locale", value); }
    public long? MaxAge { set => Datum("max_age", value); }
    public long? MinAge { set => Datum("min_age", value); }
    public string? Phone { set => DatumIfSet("phone", value); }
    public string? PictureUrl { set => DatumIfSet("pictureUrl", value); }
    public string? State { set => DatumIfSet("state", value); }
    public string? Timezone { set => DatumIfSet("timezone", value); }
    public string? UserName { set => DatumIfSet("userName", value); }
    public string? Zip { set => DatumIfSet("zip", value); }
}

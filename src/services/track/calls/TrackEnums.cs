/*
 * Translates between enum values and the words used on the wire. The StringValue overloads share
 * ToWord and differ only in the text for a failed check, while StringToGender goes the other way
 * for genders alone.
 */
using System.Text.Json;
using Norvo.Core.ErrorHandling;

namespace Norvo.Mvt.Services.Track;

/// <summary>The servers know the values by their names, with small letters and underscores.</summary>
public static class TrackEnums
{
    public static string StringValue(Gender value) => ToWord(value, "gender not defined: {0}");
    public static string StringValue(NumFriendsMetric value) => ToWord(value, "num friends metric not defined: {0}");
    public static string StringValue(AppFriendAction value) => ToWord(value, "app friend action not defined: {0}");
    public static string StringValue(PerfMetric value) => ToWord(value, "perf metric not defined: {0}");
    public static string StringValue(Provider value) => ToWord(value, "provider not defined: {0}");
    public static string StringValue(GoodsType value) => ToWord(value, "goods type not defined: {0}");
    public static string StringValue(GoodsSubtype value) => ToWord(value, "goods subtype not defined: {0}");

    /// <summary>
    /// Case does not matter, but spaces do: "FEMALE" gives Female, " male" gives Unknown. Null also
    /// ends in the last arm.
    /// </summary>
    public static Gender StringToGender(string? value) => value?.ToLowerInvariant() switch
    {
        "male" => Gender.Male,
        "female" => Gender.Female,
        _ => Gender.Unknown,
    };

    /// <summary>
    /// The word comes from the member's name, so MemUsage gives "mem_usage". A number without a
    /// member, such as (PerfMetric)9, fails the check and gives an empty text.
    /// </summary>
    private static string ToWord<T>(T value, string problem)
        where T : struct, Enum =>
        Preconditions.True(Enum.IsDefined(value), problem, value)
            ? JsonNamingPolicy.SnakeCaseLower.ConvertName(value.ToString())
            : "";
}

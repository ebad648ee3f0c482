/*
 * Checks the values of a call and writes them into a JsonFragment that the caller supplies. The
 * Write methods share one pattern: Check takes the fragment and the joined conditions, and a null
 * from it makes the ?. skip the whole chain, so the method returns false. Otherwise each link
 * hands the fragment on, and the closing test gives true. Conditions are joined with & rather than
 * &&, so that all of them run and each can report its own problem. No state is kept between calls,
 * so the returned bool is the one sign of whether the chain ran.
 */
using System.Globalization;
using System.Runtime.CompilerServices;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

// What the player did, and who he is: a line for each member, in the order of the wire.
public static partial class TrackUtils
{
    /// <summary>
    /// Only the counter is checked. A null value still goes through With, unlike the optional
    /// members below it, which use PutIfSet.
    /// </summary>
    public static bool WriteCount(
        JsonFragment json, string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser,
        double? sampleRate, DateTime? overrideFromTime, string? overrideAppId) =>
        Check(json, Is(!string.IsNullOrEmpty(counter)))?
            .With("counter", counter)
            .WithTime(overrideFromTime)
            .With("value", value)
            .PutIfSet("attribute", attribute)
            .PutIfSet("sampleByUser", sampleByUser)
            .PutIfSet("sampleRate", sampleRate)
            .PutIfSet("overrideAppId", overrideAppId)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// This one is written with statements because the number of members depends on the arrays. Two
    /// null arrays are valid and leave just the time and the sampling members.
    /// </summary>
    public static bool WriteCountDetail(
        JsonFragment json, string?[]? stringValues, int[]? numberValues, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs)
    {
        var texts = TrackServiceConstants.StringNames;
        var numbers = TrackServiceConstants.NumberNames;
        // Both arrays are measured before anything is put, so an array that is too long leaves no
        // half-written list behind.
        if (Check(json, Fits(stringValues, texts) & Fits(numberValues, numbers)) is null)
            return false;
        json.WithTime(clientDeviceTs)
            .PutIfSet("sampleByUser", sampleByUser)
            .PutIfSet("sampleRate", sampleRate);
        // Zip stops at the shorter side: two texts fill string1 and string2, and a null array
        // fills nothing. A null entry still uses up its place, so the texts after it keep their
        // names.
        foreach (var (name, value) in texts.Zip(stringValues ?? []))
            json.Put(name, value);
        // Works like the loop above; the numbers have their own names, so their count need not
        // match that of the texts.
        foreach (var (name, value) in numbers.Zip(numberValues ?? []))
            json.Put(name, value);
        return true;
    }

    /// <summary>
    /// Check gets no condition here, so neither the metric nor the value can make this method
    /// return false by a rule of its own.
    /// </summary>
    public static bool WritePerf(
        JsonFragment json, PerfMetric metric, int? value, Taxonomy? taxonomy, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .With("metric", TrackEnums.StringValue(metric))
            .PutIfSet("value", value)
            .PutIfSet("sampleByUser", sampleByUser)
            .PutIfSet("sampleRate", sampleRate)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// The language must have at least one character, but its form is not checked, so any other
    /// text passes.
    /// </summary>
    public static bool WriteLanguage(
        JsonFragment json, string language, int? value1, int? value2, Taxonomy? taxonomy, bool? isChanged,
        DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(language)))?
            .With("language", language)
            .WithTime(clientDeviceTs)
            .PutIfSet("value1", value1)
            .PutIfSet("value2", value2)
            .PutIfSet("isChanged", isChanged)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// The count is written as it comes, zero included. The metric goes out as a word, for example
    /// "num_sn_friends" for NumSnFriends.
    /// </summary>
    public static bool WriteNumFriends(
        JsonFragment json, NumFriendsMetric metric, int numFriends, string? experimentName,
        DateTime? clientDeviceTs) =>
        Check(json)?
            .With("metric", TrackEnums.StringValue(metric))
            .With("numFriends", numFriends)
            .WithTime(clientDeviceTs)
            .PutIfSet("experimentName", experimentName) is not null;

    /// <summary>
    /// Needs at least one friend in either list, and equal lengths when both are given. Two
    /// accounts with a null player list pass; two accounts with three players do not.
    /// </summary>
    public static bool WriteAppFriend(
        JsonFragment json, AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId,
        DateTime? clientDeviceTs, Pid[]? friendPlayerIds) =>
        Check(
            json,
            Is(HasAny(friendJuidList, friendPlayerIds), "friendJuidList and friendPlayerIds cannot both be null")
            & Is(
                HaveSameLength(friendJuidList, friendPlayerIds),
                "Length of friendJuidList and friendPlayerIds arrays should be the same"))?
            .With("action", TrackEnums.StringValue(action))
            .WithTime(clientDeviceTs)
            .PutIfSet("friendGameId", friendGameId)
            .PutIfSet("friendPlayerIds", friendPlayerIds)
            .PutIfSet("friendJuidList", friendJuidList)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// An education of 45 characters passes, while one of 46 rejects the whole call instead of
    /// being cut. The age limits are asked for as strings, although age itself is written as a
    /// number. The birthdate keeps only its day, such as 1990-03-05, and the invariant culture
    /// keeps the year Gregorian whatever the current culture is.
    /// </summary>
    public static bool WriteDemographic(
        JsonFragment json, int age, string? firstName, string? lastName, string? userName, Gender gender,
        string? email, string? locale, string? timezone, int? ageMax, int? ageMin, DateTime? birthdate, string? city,
        string? state, string? country, string? zip, string? ip, string? ipCountry, string? phone, string? pictureUrl,
        bool? emailStatus, string? education, DateTime? clientDeviceTs) =>
        Check(json, Is(education == null || education.Length <= 45))?
            .With("age", age)
            .With("firstName", firstName)
            .With("lastName", lastName)
            .With("userName", userName)
            .With("gender", TrackEnums.StringValue(gender))
            .With("email", email)
            .With("locale", locale)
            .With("timezone", timezone)
            .WithTime(clientDeviceTs)
            .PutIfSet("ageMax", ageMax, asString: true)
            .PutIfSet("ageMin", ageMin, asString: true)
            .PutIfSet("city", city)
            .PutIfSet("state", state)
            .PutIfSet("country", country)
            .PutIfSet("zip", zip)
            .PutIfSet("ip", ip)
            .PutIfSet("ipCountry", ipCountry)
            .PutIfSet("phone", phone)
            .PutIfSet("pictureUrl", pictureUrl)
            .PutIfSet("emailStatus", emailStatus)
            .PutIfSet("education", education)
            .PutIfSet("birthdate", birthdate?.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture)) is not null;

    /// <summary>
    /// ssoStatus is turned into the lower-case texts "true" and "false", because bool.ToString
    /// would give capitals; null stays null so that PutIfSet sees it as unset. The casts and the ?.
    /// on the connected values carry null through in the same way.
    /// </summary>
    public static bool WriteAuth(
        JsonFragment json, string? authFlow, DateTime? authTime, string? ip, bool? ssoStatus, Snuid? connectedSnUid,
        Snid? connectedSnid, Juid? connectedJuid, string? sessionId, DateTime? clientDeviceTs) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .PutIfSet("authFlow", authFlow)
            .PutIfSet("authTime", authTime)
            .PutIfSet("ssoStatus", ssoStatus switch { true => "true", false => "false", null => null })
            .PutIfSet("ip", ip)
            .PutIfSet("connectedSnUid", connectedSnUid?.ToString())
            .PutIfSet("connectedSnid", (int?)connectedSnid)
            .PutIfSet("connectedJuid", connectedJuid?.ToString())
            .PutIfSet("sessionId", sessionId) is not null;

    /// <summary>
    /// The taxonomy is written in the middle of the chain, before value2, so moving it to the end
    /// as in other methods would change the member order. overrideSnid is first cast to its number
    /// and then asked for as a string, while juid goes out as its Value and not through ToString.
    /// </summary>
    public static bool WriteAssociate(
        JsonFragment json, string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3,
        string? value4, DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Check(json, Is(!string.IsNullOrEmpty(attribute)))?
            .With("attribute", attribute)
            .With("value1", value1)
            .WithTime(clientDeviceTs)
            .WriteTaxonomy(taxonomy)
            .PutIfSet("value2", value2)
            .PutIfSet("value3", value3)
            .PutIfSet("value4", value4)
            .PutIfSet("overrideSnid", (int?)overrideSnid, asString: true)
            .PutIfSet("juid", juid?.Value) is not null;

    /// <summary>
    /// Three conditions must hold: an accepted list of field names, a key and a value. The list is
    /// written ahead of key and value. This method only records which fields are named; it passes
    /// the value on unchanged.
    /// </summary>
    public static bool WriteEncryptAssociate(
        JsonFragment json, string[] encryptFields, string key, string value, Taxonomy? taxonomy, long? value3,
        string? value4, DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Check(
            json,
            Is(VerifyEncryptAssociateFields(encryptFields), "invalid encryptFields array")
            & Is(!string.IsNullOrEmpty(key)) & Is(!string.IsNullOrEmpty(value)))?
            .PutIfSet("encryptFields", encryptFields)
            .With("key", key)
            .With("value", value)
            .WithTime(clientDeviceTs)
            .WriteTaxonomy(taxonomy)
            .PutIfSet("value3", value3)
            .PutIfSet("value4", value4)
            .PutIfSet("overrideSnid", (int?)overrideSnid, asString: true)
            .PutIfSet("juid", juid?.Value) is not null;

    /// <summary>
    /// The earlier network goes out as a number and the earlier account as text. Neither can be
    /// null, so With is used for both.
    /// </summary>
    public static bool WriteSocialNetworkTransition(
        JsonFragment json, Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .With("value2", (int)priorSnid)
            .With("value3", priorJuid.ToString()) is not null;

    /// <summary>
    /// The times are handed on as given, with no comparison of start and end here. They come before
    /// the time of the call, unlike in most of the other methods.
    /// </summary>
    public static bool WriteSession(
        JsonFragment json, DateTime startTs, DateTime endTs, DateTime? activeTime, Taxonomy? taxonomy,
        string? attribute1, DateTime? clientDeviceTs) =>
        Check(json)?
            .PutIfSet("startTs", startTs)
            .PutIfSet("endTs", endTs)
            .WithTime(clientDeviceTs)
            .PutIfSet("attribute1", attribute1)
            .PutIfSet("activeTime", activeTime)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// The time is the only member, and it may be null, so there is nothing to check beyond the
    /// fragment itself.
    /// </summary>
    public static bool WriteUninstall(JsonFragment json, DateTime? clientDeviceTs) =>
        Check(json)?.WithTime(clientDeviceTs) is not null;

    /// <summary>
    /// An empty milestone is refused, but a null value is not: it is passed to With like any other.
    /// </summary>
    public static bool WriteMilestone(
        JsonFragment json, string milestone, string? value, DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(milestone)))?
            .With("milestone", milestone)
            .With("value", value)
            .WithTime(clientDeviceTs) is not null;

    /// <summary>
    /// Any whole number passes, zero and negative ones included.
    /// </summary>
    public static bool WriteLevel(JsonFragment json, int level, DateTime? clientDeviceTs) =>
        Check(json)?
            .With("level", level)
            .WithTime(clientDeviceTs) is not null;

    /// <summary>
    /// The action is free text here, so it is checked for content, whereas WriteAppFriend takes its
    /// action from an enum. The explicit messages replace the ones Is would use by itself. Client
    /// and network are cast to nullable numbers, so an unset one stays null for PutIfSet.
    /// </summary>
    public static bool WriteSocial(
        JsonFragment json, string action, Juid[]? targetJuidList, Taxonomy? taxonomy, string? actionObject,
        int? amount, string? attribute1, bool? sampleByUser, double? sampleRate, ClientId? targetClientId,
        int? targetGameId, Snid? targetSnid, DateTime? clientDeviceTs, Pid[]? targetPlayerIds) =>
        Check(
            json,
            Is(!string.IsNullOrEmpty(action), "NotNullOrEmpty(action)")
            & Is(HasAny(targetJuidList, targetPlayerIds), "targetJuidList and targetPlayerIds cannot both be null")
            & Is(
                HaveSameLength(targetJuidList, targetPlayerIds),
                "Length of targetJuidList and targetPlayerIds arrays should be the same"))?
            .With("action", action)
            .WithTime(clientDeviceTs)
            .PutIfSet("amount", amount)
            .PutIfSet("actionObject", actionObject)
            .PutIfSet("attribute1", attribute1)
            .PutIfSet("sampleByUser", sampleByUser)
            .PutIfSet("sampleRate", sampleRate)
            .PutIfSet("targetClientId", (int?)targetClientId)
            .PutIfSet("targetGameId", targetGameId)
            .PutIfSet("targetSnid", (int?)targetSnid)
            .PutIfSet("targetPlayerIds", targetPlayerIds)
            .PutIfSet("targetJuidList", targetJuidList)
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// Only the full user agent is required. Browser, version and system are not worked out from
    /// it; they are written just as the caller gives them.
    /// </summary>
    public static bool WriteUserAgent(
        JsonFragment json, string userAgent, string? browser, string? version, string? os, string? locale,
        DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(userAgent)))?
            .With("userAgent", userAgent)
            .WithTime(clientDeviceTs)
            .PutIfSet("browser", browser)
            .PutIfSet("version", version)
            .PutIfSet("os", os)
            .PutIfSet("locale", locale) is not null;

    /// <summary>
    /// Null passes, and so do up to eight entries; nine fail. The compiler fills in what with the
    /// caller's expression, so the message can name stringValues or numberValues, and a renamed
    /// argument changes that text. The placeholders are in reverse order: {1} is the name and {0}
    /// the limit.
    /// </summary>
    private static bool Fits(
        Array? values, IReadOnlyList<string> names, [CallerArgumentExpression(nameof(values))] string what = "") =>
        Preconditions.True(
            values is null || values.Length <= names.Count, "{1} length should not exceed {0} if set", names.Count,
            what);

    /// <summary>
    /// An empty list counts as missing, the same as null, so two empty lists fail even though the
    /// message speaks of null.
    /// </summary>
    private static bool HasAny(Juid[]? accounts, Pid[]? players) =>
        accounts is { Length: > 0 } || players is { Length: > 0 };

    /// <summary>One list alone is enough.</summary>
    private static bool HaveSameLength(Juid[]? accounts, Pid[]? players) =>
        accounts is null || players is null || accounts.Length == players.Length;
}

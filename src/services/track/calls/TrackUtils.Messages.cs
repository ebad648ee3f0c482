/*
 * Fills a JsonFragment with the members of calls about visits, installs, messages and send keys. A
 * method here is one chain: Check tests the fragment and any required arguments, then With,
 * WithTime, PutIfSet and the taxonomy writers add members to that same fragment. When Check gives
 * null, the ?. skips the rest of the chain, so no member is written, and the closing "is not null"
 * turns that into false. WritePreinstallSendKey has no chain of its own and hands over to
 * WriteInstallSendKey. No state is kept here between calls.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

// What is sent to players, and what brings them here.
public static partial class TrackUtils
{
    /// <summary>
    /// Only the fragment is required. With all the rest null, clientDeviceTs is the one member
    /// written, and it holds the current time. fromTs becomes a timestamp in milliseconds, fromSnid
    /// its int value, and fromJuid and fromPlayerId become text.
    /// </summary>
    public static bool WriteVisit(
        JsonFragment json, bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid,
        DateTime? fromTs, int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .PutIfSet("channel", channel)
            .PutIfSet("isActive", isActive)
            .PutIfSet("fromJuid", fromJuid?.ToString())
            .PutIfSet("fromSnid", (int?)fromSnid)
            .PutIfSet("fromTs", fromTs)
            .PutIfSet("externalSendId", externalSendId)
            .PutIfSet("fromPlayerId", fromPlayerId?.ToString())
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// The send key is optional here, unlike in WriteInstallSendKey: null or empty leaves the
    /// member out and the answer is still true. An isActive of false is written, since only null
    /// counts as not set.
    /// </summary>
    public static bool WriteVisitSendKey(
        JsonFragment json, string? sendKey, bool? isActive, string? overrideAppId, DateTime? clientDeviceTs) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .PutIfSet("sendKey", sendKey)
            .PutIfSet("isActive", isActive)
            .PutIfSet("overrideAppId", overrideAppId) is not null;

    /// <summary>
    /// overrideFromTime ends up under clientDeviceTs, because WithTime writes that key, and null
    /// therefore means the current time. The channel goes through With and reaches the fragment
    /// even when null or empty, while an empty sendKey is left out.
    /// </summary>
    public static bool WriteInstall(
        JsonFragment json, string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId,
        DateTime? overrideFromTime, Pid? fromPlayerId) =>
        Check(json)?
            .With("channel", channel)
            .WithTime(overrideFromTime)
            .WriteTaxonomy(taxonomy)
            .PutIfSet("externalSendId", externalSendId)
            .PutIfSet("sendKey", sendKey)
            .PutIfSet("fromPlayerId", fromPlayerId?.ToString()) is not null;

    /// <summary>
    /// A null or empty sendKey fails the check before the first member is written. The check is
    /// given no message, so the text of its condition, !string.IsNullOrEmpty(sendKey), is passed on
    /// instead.
    /// </summary>
    public static bool WriteInstallSendKey(
        JsonFragment json, string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(sendKey)))?
            .With("sendKey", sendKey)
            .WithTime(clientDeviceTs)
            .PutIfSet("externalSendId", externalSendId) is not null;

    /// <summary>
    /// clientDeviceTs is the only member that is sure to be there. A null taxonomy adds nothing,
    /// because its five parts are then null as well.
    /// </summary>
    public static bool WritePreinstall(
        JsonFragment json, Taxonomy? taxonomy, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .PutIfSet("fromPlayerId", fromPlayerId?.ToString())
            .WriteTaxonomy(taxonomy) is not null;

    /// <summary>
    /// Shares both the members and the sendKey check of WriteInstallSendKey, so a change made there
    /// changes this call too.
    /// </summary>
    public static bool WritePreinstallSendKey(
        JsonFragment json, string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        WriteInstallSendKey(json, sendKey, externalSendId, clientDeviceTs);

    /// <summary>
    /// The two checks are joined by &amp; and not by &amp;&amp;, so both run, and one call can
    /// report an empty sendKey and unequal lists together. Lists of 2 and 2 pass, 2 and 3 fail, and
    /// 2 and 0 pass, since a null or empty list is not compared. The status goes through With and
    /// is put even when null.
    /// </summary>
    public static bool WriteMessageSendKey(
        JsonFragment json, string sendKey, string? status, Juid[]? toJuidList, DateTime? clientDeviceTs,
        Pid[]? toPidList) =>
        Check(
            json,
            Is(!string.IsNullOrEmpty(sendKey), "NotNullOrEmpty(sendKey)")
            & Is(NameTheSame(toJuidList, toPidList), "Length of Pid and Juid arrays should be the same"))?
            .With("sendKey", sendKey)
            .With("status", status)
            .WithTime(clientDeviceTs)
            .PutIfSet("toJuidList", toJuidList)
            .PutIfSet("targetPlayerIds", toPidList) is not null;

    /// <summary>
    /// The lists follow the same length rule as in WriteMessageSendKey, but sendKey may be missing,
    /// and an empty status is left out. A list that is empty but not null is still written, as an
    /// empty array; only null leaves the member out. overrideFromTime is written under
    /// clientDeviceTs, and the taxonomy under keys such as overrideKingdom.
    /// </summary>
    public static bool WriteMessage(
        JsonFragment json, Juid[]? toJuidList, string? channel, string? sendKey, string? overrideKey1,
        string? overrideKey2, string? overrideKey3, string? overrideKey4, string? overrideKey5,
        DateTime? overrideFromTime, int? overrideExternalSendId, Taxonomy? overrideTaxonomy,
        ClientId? overrideToClientId, int? overrideToGameId, Snid? overrideToSnid, string? status, Pid? fromPlayerId,
        Pid[]? targetPlayerIds) =>
        Check(json, Is(
            NameTheSame(toJuidList, targetPlayerIds),
            "Length of toJuidList and targetPlayerIds arrays should be the same"))?
            .With("channel", channel)
            .WithTime(overrideFromTime)
            .PutIfSet("sendKey", sendKey)
            .PutIfSet("overrideKey1", overrideKey1)
            .PutIfSet("overrideKey2", overrideKey2)
            .PutIfSet("overrideKey3", overrideKey3)
            .PutIfSet("overrideKey4", overrideKey4)
            .PutIfSet("overrideKey5", overrideKey5)
            .PutIfSet("overrideExternalSendId", overrideExternalSendId)
            .PutIfSet("overrideToClientId", (int?)overrideToClientId)
            .PutIfSet("overrideToGameId", overrideToGameId)
            .PutIfSet("overrideToSnid", (int?)overrideToSnid)
            .PutIfSet("status", status)
            .PutIfSet("fromPlayerId", fromPlayerId?.ToString())
            .PutIfSet("targetPlayerIds", targetPlayerIds)
            .PutIfSet("toJuidList", toJuidList)
            .WriteOverrideTaxonomy(overrideTaxonomy) is not null;

    /// <summary>
    /// The key for sendPrimarySnid is sendPrimarySn, without the last two letters of the parameter.
    /// sendPrimaryJuid is written from its Value, whereas WriteVisit writes fromJuid from
    /// ToString(), so the two are not interchangeable when a chain is copied.
    /// </summary>
    public static bool WriteMessageClickSendKey(
        JsonFragment json, string sendKey, string? clickType1, string? clickType2, string? clickType3,
        Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs) =>
        Check(json, Is(!string.IsNullOrEmpty(sendKey)))?
            .With("sendKey", sendKey)
            .WithTime(clientDeviceTs)
            .PutIfSet("clickType1", clickType1)
            .PutIfSet("clickType2", clickType2)
            .PutIfSet("clickType3", clickType3)
            .PutIfSet("sendPrimarySn", (int?)sendPrimarySnid)
            .PutIfSet("sendPrimaryJuid", sendPrimaryJuid?.Value) is not null;

    /// <summary>
    /// Asks for nothing but the fragment, so a click without a sendKey is accepted, unlike in
    /// WriteMessageClickSendKey. The click types and the sendPrimary members use the same keys in
    /// both methods and have to be kept alike by hand. Juids are written from Value here, Pids from
    /// ToString().
    /// </summary>
    public static bool WriteMessageClick(
        JsonFragment json, string? sendKey, string? overrideChannel, string? overrideKey1, string? overrideKey2,
        string? overrideKey3, string? overrideKey4, string? overrideKey5, string? clickType1, string? clickType2,
        string? clickType3, Taxonomy? overrideTaxonomy, int? overrideExternalSendId, Snid? overrideFromSnid,
        Juid? overrideFromJuid, Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs,
        Pid? targetPlayerId, Pid? sendPlayerId) =>
        Check(json)?
            .WithTime(clientDeviceTs)
            .PutIfSet("sendKey", sendKey)
            .PutIfSet("overrideChannel", overrideChannel)
            .PutIfSet("overrideKey1", overrideKey1)
            .PutIfSet("overrideKey2", overrideKey2)
            .PutIfSet("overrideKey3", overrideKey3)
            .PutIfSet("overrideKey4", overrideKey4)
            .PutIfSet("overrideKey5", overrideKey5)
            .PutIfSet("clickType1", clickType1)
            .PutIfSet("clickType2", clickType2)
            .PutIfSet("clickType3", clickType3)
            .PutIfSet("overrideExternalSendId", overrideExternalSendId)
            .PutIfSet("overrideFromSnid", (int?)overrideFromSnid)
            .PutIfSet("overrideFromJuid", overrideFromJuid?.Value)
            .PutIfSet("sendPrimarySn", (int?)sendPrimarySnid)
            .PutIfSet("sendPrimaryJuid", sendPrimaryJuid?.Value)
            .PutIfSet("targetPlayerId", targetPlayerId?.ToString())
            .PutIfSet("sendPlayerId", sendPlayerId?.ToString())
            .WriteOverrideTaxonomy(overrideTaxonomy) is not null;

    /// <summary>
    /// Writes no clientDeviceTs, unlike the visit, install and message calls. The channel is put
    /// even when null, and what is null among the other arguments leaves no member behind.
    /// </summary>
    public static bool WriteBuildSendKey(
        JsonFragment json, string? channel, Taxonomy? taxonomy, int? externalSendId, ClientId? fromClientId,
        ClientId? toClientId, int? toGameId, Snid? toSnid, Juid? toJuid, Pid? fromPlayerId, Pid? targetPlayerId,
        Pid? sendPlayerId) =>
        Check(json)?
            .With("channel", channel)
            .WriteTaxonomy(taxonomy)
            .PutIfSet("externalSendId", externalSendId)
            .PutIfSet("fromClientId", (int?)fromClientId)
            .PutIfSet("toClientId", (int?)toClientId)
            .PutIfSet("toGameId", toGameId)
            .PutIfSet("toSnid", (int?)toSnid)
            .PutIfSet("toJuid", toJuid?.Value)
            .PutIfSet("fromPlayerId", fromPlayerId?.ToString())
            .PutIfSet("targetPlayerId", targetPlayerId?.ToString())
            .PutIfSet("sendPlayerId", sendPlayerId?.ToString()) is not null;

    /// <summary>
    /// Only sendKeyOld is required, and no clientDeviceTs is written. An override that is null
    /// leaves no member, so the JSON tells "not overridden" apart from a value such as 0.
    /// setNewSendTime has three outcomes for the same reason: null gives no member, false gives
    /// false and true gives true.
    /// </summary>
    public static bool WriteRebuildSendKey(
        JsonFragment json, string sendKeyOld, string? overrideChannel, Taxonomy? overrideTaxonomy,
        int? overrideExternalSendId, string? overrideKey1, string? overrideKey2, string? overrideKey3,
        string? overrideKey4, string? overrideKey5, bool? setNewSendTime, ClientId? overrideFromClientId,
        ClientId? overrideToClientId, int? overrideToGameId, Snid? overrideToSnid, Juid? overrideToJuid,
        Pid? overrideFromPlayerId, Pid? overrideTargetPlayerId, Pid? overrideSendPlayerId) =>
        Check(json, Is(!string.IsNullOrEmpty(sendKeyOld)))?
            .With("sendKeyOld", sendKeyOld)
            .WriteOverrideTaxonomy(overrideTaxonomy)
            .PutIfSet("overrideChannel", overrideChannel)
            .PutIfSet("overrideExternalSendId", overrideExternalSendId)
            .PutIfSet("setNewSendTime", setNewSendTime)
            .PutIfSet("overrideKey1", overrideKey1)
            .PutIfSet("overrideKey2", overrideKey2)
            .PutIfSet("overrideKey3", overrideKey3)
            .PutIfSet("overrideKey4", overrideKey4)
            .PutIfSet("overrideKey5", overrideKey5)
            .PutIfSet("overrideFromClientId", (int?)overrideFromClientId)
            .PutIfSet("overrideToClientId", (int?)overrideToClientId)
            .PutIfSet("overrideToGameId", overrideToGameId)
            .PutIfSet("overrideToSnid", (int?)overrideToSnid)
            .PutIfSet("overrideToJuid", overrideToJuid?.Value)
            .PutIfSet("overrideFromPlayerId", overrideFromPlayerId?.ToString())
            .PutIfSet("overrideTargetPlayerId", overrideTargetPlayerId?.ToString())
            .PutIfSet("overrideSendPlayerId", overrideSendPlayerId?.ToString()) is not null;

    /// <summary>Only two lists that both have somebody in them must be of the same length.</summary>
    private static bool NameTheSame(Juid[]? accounts, Pid[]? players) =>
        accounts is not { Length: > 0 } || players is not { Length: > 0 } || accounts.Length == players.Length;
}

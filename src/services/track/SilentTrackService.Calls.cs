/*
 * Turns each kind of report into a record for the log, and answers with success. A method passes
 * its arguments in order to the factory method of its kind and gives the resulting call to Report,
 * which writes it. When the service has no log, recorder is null: no call is made, and Report gets
 * null. Four iOS operations at the end skip this path and answer at once. Nothing is sent from
 * here in either case.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

// The calls of fixed kinds.
public partial class SilentTrackService
{
    /// <summary>
    /// The null-conditional operator guards the whole argument of Report, so without a log the
    /// factory method isn't run at all. With a log, ten reports at a sampleRate of 0.1 still go to
    /// the factory ten times, since the rate is passed along and not applied here. A null value is
    /// handed over as null and not replaced by a number.
    /// </summary>
    public override Task<Result> LogCount(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId) =>
        Report(recorder?.CreateCountTrack(
            counter, value, taxonomy, attribute, sampleByUser, sampleRate, overrideFromTime, overrideAppId));

    /// <summary>
    /// Both arrays are handed over as they are, with no check of their lengths and no filter for
    /// null texts; a null array stays null.
    /// </summary>
    public override Task<Result> LogCountDetail(
        string?[]? stringValues, int[]? numberValues, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Report(recorder?.CreateCountDetailTrack(stringValues, numberValues, sampleByUser, sampleRate, clientDeviceTs));

    public override Task<Result> LogPerf(
        PerfMetric metric, int? value, Taxonomy? taxonomy, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Report(recorder?.CreatePerfTrack(metric, value, taxonomy, sampleByUser, sampleRate, clientDeviceTs));

    /// <summary>
    /// Automatic reports end here too: the base form with isAutoCollected isn't overridden in this
    /// class, drops its flag and calls this method, so their records are no different.
    /// </summary>
    public override Task<Result> LogLanguage(
        string language, int? value1, int? value2, Taxonomy? taxonomy, bool? isChanged, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateLanguageTrack(language, value1, value2, taxonomy, isChanged, clientDeviceTs));

    public override Task<Result> LogNumFriends(
        NumFriendsMetric metric, int numFriends, string? experimentName, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateNumFriendsTrack(metric, numFriends, experimentName, clientDeviceTs));

    /// <summary>
    /// friendJuidList and friendPlayerIds travel as two separate lists. They aren't merged or
    /// matched here, and either may be null.
    /// </summary>
    public override Task<Result> LogAppFriend(
        AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId, DateTime? clientDeviceTs,
        Pid[]? friendPlayerIds) =>
        Report(recorder?.CreateAppFriendTrack(
            action, taxonomy, friendJuidList, friendGameId, clientDeviceTs, friendPlayerIds));

    /// <summary>
    /// The 22 arguments go over by position, and many neighbours have the type string?. Two swapped
    /// texts, or ageMax and ageMin exchanged, would compile and reach the factory under the wrong
    /// names, so a new argument must be put at the right place in both lists.
    /// </summary>
    public override Task<Result> LogDemographic(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax, int? ageMin, DateTime? birthdate, string? city, string? state, string? country,
        string? zip, string? ip, string? ipCountry, string? phone, string? pictureUrl, bool? emailStatus,
        string? education, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateDemographicTrack(
            age, firstName, lastName, userName, gender, email, locale, timezone, ageMax, ageMin, birthdate, city, state,
            country, zip, ip, ipCountry, phone, pictureUrl, emailStatus, education, clientDeviceTs));

    public override Task<Result> LogAuth(
        string? authFlow, DateTime? authTime, string? ip, bool? ssoStatus, Snuid? connectedSnUid, Snid? connectedSnid,
        Juid? connectedJuid, string? sessionId, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateAuthTrack(
            authFlow, authTime, ip, ssoStatus, connectedSnUid, connectedSnid, connectedJuid, sessionId,
            clientDeviceTs));

    /// <summary>
    /// The shorter LogVisit of the base class arrives here with fromPlayerId null, and an automatic
    /// visit arrives with whatever player id it carries. This one override therefore covers three
    /// forms.
    /// </summary>
    public override Task<Result> LogVisit(
        bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid, DateTime? fromTs,
        int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Report(recorder?.CreateVisitTrack(
            isActive, taxonomy, channel, fromJuid, fromSnid, fromTs, externalSendId, clientDeviceTs, fromPlayerId));

    public override Task<Result> LogVisitSendKey(
        string? sendKey, bool? isActive, string? overrideAppId, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateVisitSendKeyTrack(sendKey, isActive, overrideAppId, clientDeviceTs));

    /// <summary>
    /// The start and end times go over unchecked, and no length is worked out here: a session from
    /// 10:00 to 10:30 is passed as those two times, not as 30 minutes.
    /// </summary>
    public override Task<Result> LogSession(
        DateTime startTs, DateTime endTs, DateTime? activeTime, Taxonomy? taxonomy, string? attribute1,
        DateTime? clientDeviceTs) =>
        Report(recorder?.CreateSessionTrack(startTs, endTs, activeTime, taxonomy, attribute1, clientDeviceTs));

    public override Task<Result> LogInstall(
        string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId, DateTime? overrideFromTime,
        Pid? fromPlayerId) =>
        Report(recorder?.CreateInstallTrack(
            channel, sendKey, taxonomy, externalSendId, overrideFromTime, fromPlayerId));

    /// <summary>
    /// Makes a call of another kind than LogInstall, through its own factory method, although both
    /// take a sendKey. A caller picks the kind by the method, not by whether a key is there.
    /// </summary>
    public override Task<Result> LogInstallSendKey(string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateInstallSendKeyTrack(sendKey, externalSendId, clientDeviceTs));

    public override Task<Result> LogPreInstall(Taxonomy? taxonomy, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Report(recorder?.CreatePreInstallTrack(taxonomy, clientDeviceTs, fromPlayerId));

    public override Task<Result> LogPreinstallSendkey(string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        Report(recorder?.CreatePreinstallSendkeyTrack(sendKey, externalSendId, clientDeviceTs));

    public override Task<Result> LogUninstall(DateTime? clientDeviceTs) =>
        Report(recorder?.CreateUninstallTrack(clientDeviceTs));

    /// <summary>
    /// value2 and value3 are both long? and go by position, so swapping them would compile and
    /// change the record. Automatic associations come through here as well, without their flag.
    /// </summary>
    public override Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Report(recorder?.CreateAssociateTrack(
            attribute, value1, taxonomy, value2, value3, value4, clientDeviceTs, overrideSnid, juid));

    /// <summary>
    /// Encrypts nothing itself: the names in encryptFields go to the factory beside the key and
    /// value as given. There is no value2 here, so value3 follows the taxonomy directly, unlike in
    /// LogAssociate.
    /// </summary>
    public override Task<Result> LogEncryptAssociate(
        string[] encryptFields, string key, string value, Taxonomy? taxonomy, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Report(recorder?.CreateEncryptAssociateTrack(
            encryptFields, key, value, taxonomy, value3, value4, clientDeviceTs, overrideSnid, juid));

    public override Task<Result> LogSocialNetworkTransition(Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateSocialNetworkTransitionTrack(priorSnid, priorJuid, clientDeviceTs));

    public override Task<Result> LogMilestone(string milestone, string? value, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateMilestoneTrack(milestone, value, clientDeviceTs));

    public override Task<Result> LogLevel(int level, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateLevelTrack(level, clientDeviceTs));

    public override Task<Result> LogMessageSendKey(
        string sendKey, string? status, Juid[]? toJuidList, DateTime? clientDeviceTs, Pid[]? toPidList) =>
        Report(recorder?.CreateMessageSendKeyTrack(sendKey, status, toJuidList, clientDeviceTs, toPidList));

    /// <summary>
    /// Takes the 17 values of the full form, whether the caller wrote them or the shorter base form
    /// added the last two as null. overrideKey1 to overrideKey5 keep their places even when some
    /// are null: with the first and third set, the second goes over as null and nothing moves up.
    /// </summary>
    public override Task<Result> LogMessage(
        Juid[]? toJuidList, string? channel, string? sendKey, string? overrideKey1, string? overrideKey2,
        string? overrideKey3, string? overrideKey4, string? overrideKey5, DateTime? overrideFromTime,
        int? overrideExternalSendId, Taxonomy? overrideTaxonomy, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, string? status, Pid? fromPlayerId, Pid[]? targetPlayerIds) =>
        Report(recorder?.CreateMessageTrack(
            toJuidList, channel, sendKey, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5,
            overrideFromTime, overrideExternalSendId, overrideTaxonomy, overrideToClientId, overrideToGameId,
            overrideToSnid, status, fromPlayerId, targetPlayerIds));

    public override Task<Result> LogMessageClickSendKey(
        string sendKey, string? clickType1, string? clickType2, string? clickType3, Snid? sendPrimarySnid,
        Juid? sendPrimaryJuid, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateMessageClickSendKeyTrack(
            sendKey, clickType1, clickType2, clickType3, sendPrimarySnid, sendPrimaryJuid, clientDeviceTs));

    /// <summary>
    /// Ten texts in a row, from sendKey to clickType3, rely on position alone: the compiler would
    /// notice a missing one, but not two exchanged.
    /// </summary>
    public override Task<Result> LogMessageClick(
        string? sendKey, string? overrideChannel, string? overrideKey1, string? overrideKey2, string? overrideKey3,
        string? overrideKey4, string? overrideKey5, string? clickType1, string? clickType2, string? clickType3,
        Taxonomy? overrideTaxonomy, int? overrideExternalSendId, Snid? overrideFromSnid, Juid? overrideFromJuid,
        Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs, Pid? targetPlayerId,
        Pid? sendPlayerId) =>
        Report(recorder?.CreateMessageClickTrack(
            sendKey, overrideChannel, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5, clickType1,
            clickType2, clickType3, overrideTaxonomy, overrideExternalSendId, overrideFromSnid, overrideFromJuid,
            sendPrimarySnid, sendPrimaryJuid, clientDeviceTs, targetPlayerId, sendPlayerId));

    public override Task<Result> LogSocial(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy, string? actionObject, int? amount,
        string? attribute1, bool? sampleByUser, double? sampleRate, ClientId? targetClientId, int? targetGameId,
        Snid? targetSnid, DateTime? clientDeviceTs, Pid[]? targetPlayerIds) =>
        Report(recorder?.CreateSocialTrack(
            action, targetJuidList, taxonomy, actionObject, amount, attribute1, sampleByUser, sampleRate,
            targetClientId, targetGameId, targetSnid, clientDeviceTs, targetPlayerIds));

    /// <summary>
    /// The amounts go over one by one, with no sum or balance worked out: paidAmount 3 and
    /// freeAmount 2 don't make a totalAmount of 5 unless the caller gives it.
    /// </summary>
    public override Task<Result> LogGoodsPurchase(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? itemCode,
        string? imageUrl, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateGoodsPurchaseTrack(
            goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, itemCode, imageUrl, clientDeviceTs));

    /// <summary>
    /// Matches LogGoodsPurchase up to sampleRate, then has useType instead of itemCode and
    /// imageUrl. A change to the shared part has to be made in both methods.
    /// </summary>
    public override Task<Result> LogGoodsUse(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? useType,
        DateTime? clientDeviceTs) =>
        Report(recorder?.CreateGoodsUseTrack(
            goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, useType, clientDeviceTs));

    public override Task<Result> LogEconomy(
        int amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, int? amount2, int? amount3, int? amount4, int? totalAmount, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateEconomyTrack(
            amount1, currency1, taxonomy, currency2, currency3, currency4, currencyFlow, amount2, amount3, amount4,
            totalAmount, clientDeviceTs));

    /// <summary>
    /// Replaces the base body, which would cast to int. An amount of 2.75 thus reaches the factory
    /// as 2.75, where the base would have passed 2 to the int form; null amounts stay null.
    /// </summary>
    public override Task<Result> LogEconomy(
        double amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? amount2, double? amount3, double? amount4, double? totalAmount,
        DateTime? clientDeviceTs) =>
        Report(recorder?.CreateEconomyTrack(
            amount1, currency1, taxonomy, currency2, currency3, currency4, currencyFlow, amount2, amount3, amount4,
            totalAmount, clientDeviceTs));

    public override Task<Result> LogPayment(
        int amount1, string currency1, Provider provider, string? transId, string? status, string? kingdom,
        string? phylum, int? amount2, DateTime? clientDeviceTs) =>
        Report(recorder?.CreatePaymentTrack(
            amount1, currency1, provider, transId, status, kingdom, phylum, amount2, clientDeviceTs));

    /// <summary>
    /// The agent text isn't parsed here: browser, version, os and locale are the caller's values or
    /// null.
    /// </summary>
    public override Task<Result> LogUserAgent(
        string userAgent, string? browser, string? version, string? os, string? locale, DateTime? clientDeviceTs) =>
        Report(recorder?.CreateUserAgentTrack(userAgent, browser, version, os, locale, clientDeviceTs));

    /// <summary>
    /// Returns the shared success without asking recorder, so a conversion value leaves no record
    /// even when there is a log.
    /// </summary>
    public override Task<Result> LogConversionValue(
        int fineValue, JTrackIosAppAdCv.EIosCoarseValue coarseValue, bool lockWindow, int postbackWindow,
        string skanVersion, string uaPackageVersion) => Done;

    public override Task<Result> LogIosAppTrackingTransparencyConsent(string? attAuthStatus, string? attSurface) =>
        Done;

    public override Task<Result> LogIosAppTrackingTransparencyConsent(string? attSurface) => Done;

    public override Task<Result> LogIosAdNetworkAttributionRegistration() => Done;
}

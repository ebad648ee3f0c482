/*
 * Defines how player activity is reported, with a few shared bodies around the abstract operations
 * that a service must supply. Shorter public forms fill in null for the values they lack and call
 * the full form, so a service writes one method for both. Internal forms with a trailing flag drop
 * it and call the public form unless overridden. Events given as JTrackEvent are turned into
 * TrackEventBase and go to the matching overload. The class itself queues and samples nothing; its
 * one piece of state is IsThisPellamStrategy, which derived classes may set.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Reports what players do. No operation throws, and nobody needs to wait for one. What is null is left out
/// of the report.</summary>
/// <remarks>The forms with <c>isAutoCollected</c> are for what the kit reports by itself. Unless a service tells those
/// reports apart, they are like any other.</remarks>
public abstract class TrackServiceBase
{
    /// <summary>
    /// The action passed on when an app load id is asked for without naming one. Both parameterless
    /// forms use it, so a service sees the same text for either.
    /// </summary>
    private const string NamelessAction = "DeprecatedAPI";

    /// <summary>Whether the reports name an account and no player.</summary>
    public bool IsThisPellamStrategy { get; protected set; }

    /// <summary>The id of this start of the program.</summary>
    public abstract long? AppLoadId { get; }

    /// <summary>The id since the program was last paused or taken up again.</summary>
    public abstract long? CurrentAppLoadId { get; }

    public abstract string? CurrentJuid { get; }

    /// <summary>
    /// Can be null while CurrentJuid is not: SilentTrackService answers null when a session exists
    /// but has no player id.
    /// </summary>
    public abstract string? CurrentPlayerId { get; }

    /// <summary>Sends what waits for its turn.</summary>
    public abstract void SendImmediately();

    /// <summary>
    /// Just the counter is required. A null value differs from 0: it says that no number was given,
    /// and what that counts for lies with the service. The sampling arguments are for the service
    /// too, as nothing is sampled in this class.
    /// </summary>
    public abstract Task<Result> LogCount(
        string counter, long? value = null, Taxonomy? taxonomy = null, string? attribute = null,
        bool? sampleByUser = null, double? sampleRate = null, DateTime? overrideFromTime = null,
        string? overrideAppId = null);

    /// <summary>
    /// Calls the public form with the eight shared arguments and loses the flag. This list has no
    /// defaults, so the form is chosen when the ninth argument is written out, and the shorter list
    /// in the body reaches the public one. Passing the flag on in the body would make the method
    /// call itself. A service that must tell automatic reports apart overrides this form.
    /// </summary>
    internal virtual Task<Result> LogCount(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId, bool isAutoCollected) => LogCount(
        counter, value, taxonomy, attribute, sampleByUser, sampleRate, overrideFromTime, overrideAppId);

    /// <summary>
    /// Takes two separate arrays, and neither their lengths nor a link between them is checked
    /// here. Single texts may be null, while single numbers may not; either array can be left out
    /// as a whole.
    /// </summary>
    public abstract Task<Result> LogCountDetail(
        string?[]? stringValues = null, int[]? numberValues = null, bool? sampleByUser = null,
        double? sampleRate = null, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogPerf(
        PerfMetric metric, int? value = null, Taxonomy? taxonomy = null, bool? sampleByUser = null,
        double? sampleRate = null, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogLanguage(
        string language, int? value1 = null, int? value2 = null, Taxonomy? taxonomy = null, bool? isChanged = null,
        DateTime? clientDeviceTs = null);

    internal virtual Task<Result> LogLanguage(
        string language, int? value1, int? value2, Taxonomy? taxonomy, bool? isChanged, DateTime? clientDeviceTs,
        bool isAutoCollected) => LogLanguage(language, value1, value2, taxonomy, isChanged, clientDeviceTs);

    public abstract Task<Result> LogNumFriends(
        NumFriendsMetric metric, int numFriends, string? experimentName = null, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogAppFriend(
        AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId = null,
        DateTime? clientDeviceTs = null, Pid[]? friendPlayerIds = null);

    /// <summary>
    /// The first eight arguments must be written out, null or not; the rest may be left off. Many
    /// neighbours share the type string?, so named arguments help to reach one late in the list:
    /// the compiler does not notice two swapped texts.
    /// </summary>
    public abstract Task<Result> LogDemographic(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax = null, int? ageMin = null, DateTime? birthdate = null, string? city = null,
        string? state = null, string? country = null, string? zip = null, string? ip = null, string? ipCountry = null,
        string? phone = null, string? pictureUrl = null, bool? emailStatus = null, string? education = null,
        DateTime? clientDeviceTs = null);

    internal virtual Task<Result> LogDemographic(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax, int? ageMin, DateTime? birthdate, string? city, string? state, string? country,
        string? zip, string? ip, string? ipCountry, string? phone, string? pictureUrl, bool? emailStatus,
        string? education, DateTime? clientDeviceTs, bool isAutoCollected) => LogDemographic(
        age, firstName, lastName, userName, gender, email, locale, timezone, ageMax, ageMin, birthdate, city, state,
        country, zip, ip, ipCountry, phone, pictureUrl, emailStatus, education, clientDeviceTs);

    public abstract Task<Result> LogAuth(
        string? authFlow = null, DateTime? authTime = null, string? ip = null, bool? ssoStatus = null,
        Snuid? connectedSnUid = null, Snid? connectedSnid = null, Juid? connectedJuid = null, string? sessionId = null,
        DateTime? clientDeviceTs = null);

    /// <summary>
    /// Gives null for fromPlayerId and calls the nine-argument form, so that a service has one
    /// method to write. It isn't virtual: a service changes its effect by overriding the longer
    /// form.
    /// </summary>
    public Task<Result> LogVisit(
        bool? isActive = null, Taxonomy? taxonomy = null, string? channel = null, Juid? fromJuid = null,
        Snid? fromSnid = null, DateTime? fromTs = null, int? externalSendId = null, DateTime? clientDeviceTs = null) =>
        LogVisit(isActive, taxonomy, channel, fromJuid, fromSnid, fromTs, externalSendId, clientDeviceTs, null);

    /// <summary>
    /// Has no defaults, in contrast to the eight-argument form. If both had them, a call such as
    /// LogVisit() would fit both equally and not compile.
    /// </summary>
    public abstract Task<Result> LogVisit(
        bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid, DateTime? fromTs,
        int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId);

    internal virtual Task<Result> LogVisit(
        bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid, DateTime? fromTs,
        int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId, bool isAutoCollected) => LogVisit(
        isActive, taxonomy, channel, fromJuid, fromSnid, fromTs, externalSendId, clientDeviceTs, fromPlayerId);

    public abstract Task<Result> LogVisitSendKey(
        string? sendKey, bool? isActive = null, string? overrideAppId = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Takes both ends of the session and not a length. That endTs does not lie before startTs is
    /// not checked in this class. activeTime is a DateTime? like the ends and not a TimeSpan, so a
    /// duration can't be passed as it is.
    /// </summary>
    public abstract Task<Result> LogSession(
        DateTime startTs, DateTime endTs, DateTime? activeTime = null, Taxonomy? taxonomy = null,
        string? attribute1 = null, DateTime? clientDeviceTs = null);

    internal virtual Task<Result> LogSession(
        DateTime startTs, DateTime endTs, DateTime? activeTime, Taxonomy? taxonomy, string? attribute1,
        DateTime? clientDeviceTs, bool isAutoCollected) =>
        LogSession(startTs, endTs, activeTime, taxonomy, attribute1, clientDeviceTs);

    /// <summary>
    /// The fifth argument, null, is overrideFromTime; fromPlayerId then takes its own default,
    /// null. Without that fifth argument the call would choose this same method again and not end.
    /// </summary>
    public Task<Result> LogInstall(
        string? channel, string? sendKey = null, Taxonomy? taxonomy = null, int? externalSendId = null) =>
        LogInstall(channel, sendKey, taxonomy, externalSendId, null);

    /// <summary>
    /// overrideFromTime has no default, which keeps the two public forms apart: up to four
    /// arguments in order fit the shorter one, five or six fit this one. LogInstall(channel) goes
    /// to the shorter, LogInstall(channel, null, null, null, time) comes here.
    /// </summary>
    public abstract Task<Result> LogInstall(
        string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId, DateTime? overrideFromTime,
        Pid? fromPlayerId = null);

    internal virtual Task<Result> LogInstall(
        string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId, DateTime? overrideFromTime,
        Pid? fromPlayerId, bool isAutoCollected) =>
        LogInstall(channel, sendKey, taxonomy, externalSendId, overrideFromTime, fromPlayerId);

    public abstract Task<Result> LogInstallSendKey(
        string sendKey, int? externalSendId = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Adds a null fromPlayerId. The third argument is what selects the longer form; two alone
    /// would lead back here.
    /// </summary>
    public Task<Result> LogPreInstall(Taxonomy? taxonomy = null, DateTime? clientDeviceTs = null) =>
        LogPreInstall(taxonomy, clientDeviceTs, null);

    public abstract Task<Result> LogPreInstall(Taxonomy? taxonomy, DateTime? clientDeviceTs, Pid? fromPlayerId);

    public abstract Task<Result> LogPreinstallSendkey(
        string sendKey, int? externalSendId = null, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogUninstall(DateTime? clientDeviceTs = null);

    /// <summary>Says that something belongs to the player.</summary>
    public abstract Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy = null, long? value2 = null, long? value3 = null,
        string? value4 = null, DateTime? clientDeviceTs = null, Snid? overrideSnid = null, Juid? juid = null);

    internal virtual Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid, bool isAutoCollected) =>
        LogAssociate(attribute, value1, taxonomy, value2, value3, value4, clientDeviceTs, overrideSnid, juid);

    /// <param name="encryptFields">The names of the members that the server is to encrypt.</param>
    public abstract Task<Result> LogEncryptAssociate(
        string[] encryptFields, string key, string value, Taxonomy? taxonomy = null, long? value3 = null,
        string? value4 = null, DateTime? clientDeviceTs = null, Snid? overrideSnid = null, Juid? juid = null);

    public abstract Task<Result> LogSocialNetworkTransition(
        Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogMilestone(string milestone, string? value, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogLevel(int level, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Fills in null for fromPlayerId, targetPlayerId and sendPlayerId. The channel has no default,
    /// so even a caller without one writes null. The awaited result needs a check, because
    /// SilentTrackService answers with a null key.
    /// </summary>
    public Task<SendKeyResult> BuildSendKey(
        string? channel, Taxonomy? taxonomy = null, int? externalSendId = null, ClientId? fromClientId = null,
        ClientId? toClientId = null, int? toGameId = null, Snid? toSnid = null, Juid? toJuid = null) => BuildSendKey(
        channel, taxonomy, externalSendId, fromClientId, toClientId, toGameId, toSnid, toJuid, null, null, null);

    /// <summary>Asks the server for a key that stands for one message, so that whatever comes of it can be told.
    /// </summary>
    public abstract Task<SendKeyResult> BuildSendKey(
        string? channel, Taxonomy? taxonomy, int? externalSendId, ClientId? fromClientId, ClientId? toClientId,
        int? toGameId, Snid? toSnid, Juid? toJuid, Pid? fromPlayerId, Pid? targetPlayerId, Pid? sendPlayerId);

    /// <summary>
    /// Passes 15 values on and adds null for the three player ids, in the order from, target, send.
    /// The old key is the one required argument. The 18 positions must match the declaration below:
    /// five override keys in a row share a type, and an exchange of two would compile.
    /// </summary>
    public Task<SendKeyResult> RebuildSendKey(
        string sendKeyOld, string? overrideChannel = null, Taxonomy? overrideTaxonomy = null,
        int? overrideExternalSendId = null, string? overrideKey1 = null, string? overrideKey2 = null,
        string? overrideKey3 = null, string? overrideKey4 = null, string? overrideKey5 = null,
        bool? setNewSendTime = null, ClientId? overrideFromClientId = null, ClientId? overrideToClientId = null,
        int? overrideToGameId = null, Snid? overrideToSnid = null, Juid? overrideToJuid = null) => RebuildSendKey(
        sendKeyOld, overrideChannel, overrideTaxonomy, overrideExternalSendId, overrideKey1, overrideKey2,
        overrideKey3, overrideKey4, overrideKey5, setNewSendTime, overrideFromClientId, overrideToClientId,
        overrideToGameId, overrideToSnid, overrideToJuid, null, null, null);

    /// <summary>Asks for a new key that differs from an old one in what is given.</summary>
    public abstract Task<SendKeyResult> RebuildSendKey(
        string sendKeyOld, string? overrideChannel, Taxonomy? overrideTaxonomy, int? overrideExternalSendId,
        string? overrideKey1, string? overrideKey2, string? overrideKey3, string? overrideKey4, string? overrideKey5,
        bool? setNewSendTime, ClientId? overrideFromClientId, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, Juid? overrideToJuid, Pid? overrideFromPlayerId, Pid? overrideTargetPlayerId,
        Pid? overrideSendPlayerId);

    public Task<Result> LogMessageSendKey(
        string sendKey, string? status, Juid[]? toJuidList = null, DateTime? clientDeviceTs = null) =>
        LogMessageSendKey(sendKey, status, toJuidList, clientDeviceTs, null);

    public abstract Task<Result> LogMessageSendKey(
        string sendKey, string? status, Juid[]? toJuidList, DateTime? clientDeviceTs, Pid[]? toPidList);

    /// <summary>
    /// Adds two nulls, fromPlayerId and targetPlayerIds, and calls the 17-argument form. toJuidList
    /// and channel have no defaults; a caller who has neither must still write null twice.
    /// </summary>
    public Task<Result> LogMessage(
        Juid[]? toJuidList, string? channel, string? sendKey = null, string? overrideKey1 = null,
        string? overrideKey2 = null, string? overrideKey3 = null, string? overrideKey4 = null,
        string? overrideKey5 = null, DateTime? overrideFromTime = null, int? overrideExternalSendId = null,
        Taxonomy? overrideTaxonomy = null, ClientId? overrideToClientId = null, int? overrideToGameId = null,
        Snid? overrideToSnid = null, string? status = null) => LogMessage(
        toJuidList, channel, sendKey, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5,
        overrideFromTime, overrideExternalSendId, overrideTaxonomy, overrideToClientId, overrideToGameId,
        overrideToSnid, status, null, null);

    public abstract Task<Result> LogMessage(
        Juid[]? toJuidList, string? channel, string? sendKey, string? overrideKey1, string? overrideKey2,
        string? overrideKey3, string? overrideKey4, string? overrideKey5, DateTime? overrideFromTime,
        int? overrideExternalSendId, Taxonomy? overrideTaxonomy, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, string? status, Pid? fromPlayerId, Pid[]? targetPlayerIds);

    public abstract Task<Result> LogMessageClickSendKey(
        string sendKey, string? clickType1 = null, string? clickType2 = null, string? clickType3 = null,
        Snid? sendPrimarySnid = null, Juid? sendPrimaryJuid = null, DateTime? clientDeviceTs = null);

    public Task<Result> LogMessageClick(
        string? sendKey = null, string? overrideChannel = null, string? overrideKey1 = null,
        string? overrideKey2 = null, string? overrideKey3 = null, string? overrideKey4 = null,
        string? overrideKey5 = null, string? clickType1 = null, string? clickType2 = null, string? clickType3 = null,
        Taxonomy? overrideTaxonomy = null, int? overrideExternalSendId = null, Snid? overrideFromSnid = null,
        Juid? overrideFromJuid = null, Snid? sendPrimarySnid = null, Juid? sendPrimaryJuid = null,
        DateTime? clientDeviceTs = null) => LogMessageClick(
        sendKey, overrideChannel, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5, clickType1,
        clickType2, clickType3, overrideTaxonomy, overrideExternalSendId, overrideFromSnid, overrideFromJuid,
        sendPrimarySnid, sendPrimaryJuid, clientDeviceTs, null, null);

    /// <summary>
    /// Five keys are followed by three click types, all string?. When overrideKey5 is forgotten in
    /// a positional call, clickType1 takes its place, and the compiler complains further on, where
    /// clickType3 meets a Taxonomy.
    /// </summary>
    public abstract Task<Result> LogMessageClick(
        string? sendKey, string? overrideChannel, string? overrideKey1, string? overrideKey2, string? overrideKey3,
        string? overrideKey4, string? overrideKey5, string? clickType1, string? clickType2, string? clickType3,
        Taxonomy? overrideTaxonomy, int? overrideExternalSendId, Snid? overrideFromSnid, Juid? overrideFromJuid,
        Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs, Pid? targetPlayerId,
        Pid? sendPlayerId);

    public Task<Result> LogSocial(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy = null, string? actionObject = null,
        int? amount = null, string? attribute1 = null, bool? sampleByUser = null, double? sampleRate = null,
        ClientId? targetClientId = null, int? targetGameId = null, Snid? targetSnid = null,
        DateTime? clientDeviceTs = null) => LogSocial(
        action, targetJuidList, taxonomy, actionObject, amount, attribute1, sampleByUser, sampleRate, targetClientId,
        targetGameId, targetSnid, clientDeviceTs, null);

    public abstract Task<Result> LogSocial(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy, string? actionObject, int? amount,
        string? attribute1, bool? sampleByUser, double? sampleRate, ClientId? targetClientId, int? targetGameId,
        Snid? targetSnid, DateTime? clientDeviceTs, Pid[]? targetPlayerIds);

    /// <summary>
    /// Amounts and values are double?, so fractions can be given and null stays apart from 0. The
    /// paid and the free part are separate pairs of amount and balance; nothing here checks that
    /// they add up to totalAmount.
    /// </summary>
    public abstract Task<Result> LogGoodsPurchase(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy = null,
        double? amount1 = null, double? totalAmount = null, string? currency1 = null, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? currencyFlow = null, double? value1 = null,
        double? value2 = null, double? value3 = null, double? value4 = null, double? paidAmount = null,
        double? paidBalance = null, double? freeAmount = null, double? freeBalance = null, double? sampleRate = null,
        string? itemCode = null, string? imageUrl = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Shares the first 20 parameters with LogGoodsPurchase and has useType where that one has
    /// itemCode and imageUrl. A positional call moved from one to the other therefore needs its
    /// last texts looked at.
    /// </summary>
    public abstract Task<Result> LogGoodsUse(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy = null,
        double? amount1 = null, double? totalAmount = null, string? currency1 = null, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? currencyFlow = null, double? value1 = null,
        double? value2 = null, double? value3 = null, double? value4 = null, double? paidAmount = null,
        double? paidBalance = null, double? freeAmount = null, double? freeBalance = null, double? sampleRate = null,
        string? useType = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// The double form below ends here unless a service overrides it. Its casts cut toward zero:
    /// 2.9 arrives as 2, -2.9 as -2, and null stays null. The cast of the first amount also selects
    /// this overload; a double there would lead the call back to the double form. Callers with int
    /// amounts get this one, as the compiler prefers it where both fit.
    /// </summary>
    public abstract Task<Result> LogEconomy(
        int amount1, string currency1, Taxonomy? taxonomy = null, string? currency2 = null, string? currency3 = null,
        string? currency4 = null, string? currencyFlow = null, int? amount2 = null, int? amount3 = null,
        int? amount4 = null, int? totalAmount = null, DateTime? clientDeviceTs = null);

    /// <summary>Without a body of its own, whole amounts are reported.</summary>
    public virtual Task<Result> LogEconomy(
        double amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? amount2, double? amount3, double? amount4, double? totalAmount,
        DateTime? clientDeviceTs = null) => LogEconomy(
        (int)amount1, currency1, taxonomy, currency2, currency3, currency4, currencyFlow, (int?)amount2, (int?)amount3,
        (int?)amount4, (int?)totalAmount, clientDeviceTs);

    public abstract Task<Result> LogPayment(
        int amount1, string currency1, Provider provider, string? transId = null, string? status = null,
        string? kingdom = null, string? phylum = null, int? amount2 = null, DateTime? clientDeviceTs = null);

    public abstract Task<Result> LogUserAgent(
        string userAgent, string? browser = null, string? version = null, string? os = null, string? locale = null,
        DateTime? clientDeviceTs = null);

    /// <summary>
    /// LogConversionValue(5) reports the fine value 5 with coarse value None, an unlocked window,
    /// postback window 1 and the version text 3.0. An override without these defaults, as in
    /// SilentTrackService, leaves them to callers that hold the base type.
    /// </summary>
    public abstract Task<Result> LogConversionValue(
        int fineValue, JTrackIosAppAdCv.EIosCoarseValue coarseValue = JTrackIosAppAdCv.EIosCoarseValue.None,
        bool lockWindow = false, int postbackWindow = 1, string skanVersion = "3.0", string uaPackageVersion = "");

    internal virtual Task<Result> LogConversionValue(
        int fineValue, JTrackIosAppAdCv.EIosCoarseValue coarseValue, bool lockWindow, int postbackWindow,
        string skanVersion, string uaPackageVersion, bool isAutoCollected) =>
        LogConversionValue(fineValue, coarseValue, lockWindow, postbackWindow, skanVersion, uaPackageVersion);

    /// <summary>
    /// Two texts mean status and surface. With a single text the other overload is chosen, and that
    /// text is the surface; the service then gets no status.
    /// </summary>
    public abstract Task<Result> LogIosAppTrackingTransparencyConsent(string? attAuthStatus, string? attSurface);

    internal virtual Task<Result> LogIosAppTrackingTransparencyConsent(
        string? attAuthStatus, string? attSurface, bool isAutoCollected) =>
        LogIosAppTrackingTransparencyConsent(attAuthStatus, attSurface);

    public abstract Task<Result> LogIosAppTrackingTransparencyConsent(string? attSurface);

    /// <summary>
    /// A bool as second argument leads here and a text to the public form with two texts, so the
    /// overloads don't clash.
    /// </summary>
    internal virtual Task<Result> LogIosAppTrackingTransparencyConsent(string? attSurface, bool isAutoCollected) =>
        LogIosAppTrackingTransparencyConsent(attSurface);

    public abstract Task<Result> LogIosAdNetworkAttributionRegistration();

    internal virtual Task<Result> LogIosAdNetworkAttributionRegistration(bool isAutoCollected) =>
        LogIosAdNetworkAttributionRegistration();

    /// <summary>
    /// Virtual and not abstract, so a service that has nothing to do for it still answers with
    /// success. SilentTrackService leaves it like that, and no record is made.
    /// </summary>
    public virtual Task<Result> LogWindowsAdTracking() => Task.FromResult(Result.Success().DropErrors());

    internal virtual Task<Result> LogWindowsAdTracking(bool isAutoCollected) => LogWindowsAdTracking();

    public abstract Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId);

    public abstract Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId);

    public abstract Task<TrackMultiResult> LogMulti(IEnumerable<TrackCallBase> trackCalls);

    public abstract Task<Result<LogBatchResult, LogBatchError>> LogBatch(IEnumerable<TrackCallBase> trackCalls);

    /// <param name="trackEvent">What a builder has made: null is refused.</param>
    public abstract Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent);

    /// <summary>
    /// Converts and then relies on the overload for TrackEventBase, so a service that supplies that
    /// one has this form covered. If the conversion yields null, null is passed on and not dropped
    /// as in LogEvents.
    /// </summary>
    public virtual Task<Result<TrackEventError>> LogEvent(JTrackEvent trackEvent) =>
        LogEvent(trackEvent.ToTrackEvent());

    /// <summary>Reports an event that no class describes.</summary>
    internal virtual Task<Result<TrackEventError>> LogEvent(
        string eventName, IDictionary<string, object?> eventData) =>
        Task.FromResult(Result<TrackEventError>.Success());

    /// <summary>
    /// The sequence may be lazy, as the JTrackEvent form hands over a query that converts while it
    /// is read. A service that goes through it twice converts the events twice.
    /// </summary>
    public abstract Task<Result<LogEventsResult, LogEventsError>> LogEvents(IEnumerable<TrackEventBase> trackEvents);

    /// <summary>
    /// Answers with success and an empty result without reading the sequence. A service that has a
    /// route for these events must override it.
    /// </summary>
    internal virtual Task<Result<LogEventsResult, LogEventsError>> LogEventbusEvents(
        IEnumerable<TrackEventBase> eventbusEvents) =>
        Task.FromResult(Result<LogEventsResult, LogEventsError>.Success(LogEventsResult.Success([])));

    /// <summary>
    /// OfType leaves out conversions that yield null: from three events of which one converts to
    /// null, two reach the service.
    /// </summary>
    public virtual Task<Result<LogEventsResult, LogEventsError>> LogEvents(IEnumerable<JTrackEvent> trackEvents) =>
        LogEvents(trackEvents.Select(each => each.ToTrackEvent()).OfType<TrackEventBase>());

    public abstract Task<TrackMultiResult> LogMultiCount(IEnumerable<TrackCallBase> trackCalls);

    /// <summary>Null when the service has ended.</summary>
    public abstract TrackCallFactoryBase? GetTrackCallFactory();

    /// <summary>
    /// Binds to the overload with a text, where analyticsTriggered takes its default, false. A null
    /// answer means that the service gives no id.
    /// </summary>
    public long? InitializeAppLoadId() => InitializeAppLoadId(NamelessAction);

    /// <summary>Begins a start of the program, unless one has begun.</summary>
    public abstract long? InitializeAppLoadId(string action, bool analyticsTriggered = false);

    public long? RefreshAppLoadId() => RefreshAppLoadId(NamelessAction);

    /// <summary>Gives what follows another <see cref="CurrentAppLoadId"/>.</summary>
    public abstract long? RefreshAppLoadId(string action, bool analyticsTriggered = false);
}

using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Takes every report and sends none.</summary>
public class SilentTrackService(ServiceClientBase serviceClient) : TrackServiceBase
{
    private static readonly Task<Result> Done = Task.FromResult(Result.Success());
    private static readonly Task<SendKeyResult> NoKey = Task.FromResult(new SendKeyResult((string?)null));
    private static readonly Task<AnalyticsFlowResult> NoFlow = Task.FromResult(new AnalyticsFlowResult(null, false));
    private static readonly Task<TrackMultiResult> DoneWithAll = Task.FromResult(new TrackMultiResult([]));
    private static readonly Task<Result<TrackEventError>> DoneWithEvent =
        Task.FromResult(Result<TrackEventError>.Success());
    private static readonly Task<Result<LogBatchResult, LogBatchError>> DoneWithCalls =
        Task.FromResult(Result<LogBatchResult, LogBatchError>.Success(LogBatchResult.Success([])));
    private static readonly Task<Result<LogEventsResult, LogEventsError>> DoneWithEvents =
        Task.FromResult(Result<LogEventsResult, LogEventsError>.Success(LogEventsResult.Success([])));

    public override long? AppLoadId => null;

    public override long? CurrentAppLoadId => null;

    public override string? CurrentJuid => serviceClient.Session?.Juid.ToString();

    public override string? CurrentPlayerId =>
        serviceClient.Session is { HasPlayerId: true } session ? session.PlayerId.ToString() : null;

    public override void SendImmediately()
    {
    }

    public override Task<Result> LogCount(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId) => Done;

    public override Task<Result> LogCountDetail(
        string?[]? stringValues, int[]? numberValues, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogPerf(
        PerfMetric metric, int? value, Taxonomy? taxonomy, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogLanguage(
        string language, int? value1, int? value2, Taxonomy? taxonomy, bool? isChanged,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogNumFriends(
        NumFriendsMetric metric, int numFriends, string? experimentName, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogAppFriend(
        AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId, DateTime? clientDeviceTs,
        Pid[]? friendPlayerIds) => Done;

    public override Task<Result> LogDemographic(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax, int? ageMin, DateTime? birthdate, string? city, string? state, string? country,
        string? zip, string? ip, string? ipCountry, string? phone, string? pictureUrl, bool? emailStatus,
        string? education, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogAuth(
        string? authFlow, DateTime? authTime, string? ip, bool? ssoStatus, Snuid? connectedSnUid, Snid? connectedSnid,
        Juid? connectedJuid, string? sessionId, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogVisit(
        bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid, DateTime? fromTs,
        int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId) => Done;

    public override Task<Result> LogVisitSendKey(
        string? sendKey, bool? isActive, string? overrideAppId, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogSession(
        DateTime startTs, DateTime endTs, DateTime? activeTime, Taxonomy? taxonomy, string? attribute1,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogInstall(
        string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId, DateTime? overrideFromTime,
        Pid? fromPlayerId) => Done;

    public override Task<Result> LogInstallSendKey(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogPreInstall(Taxonomy? taxonomy, DateTime? clientDeviceTs, Pid? fromPlayerId) => Done;

    public override Task<Result> LogPreinstallSendkey(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogUninstall(DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogAssociate(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) => Done;

    public override Task<Result> LogEncryptAssociate(
        string[] encryptFields, string key, string value, Taxonomy? taxonomy, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) => Done;

    public override Task<Result> LogSocialNetworkTransition(
        Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogMilestone(string milestone, string? value, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogLevel(int level, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogMessageSendKey(
        string sendKey, string? status, Juid[]? toJuidList, DateTime? clientDeviceTs, Pid[]? toPidList) => Done;

    public override Task<Result> LogMessage(
        Juid[]? toJuidList, string? channel, string? sendKey, string? overrideKey1, string? overrideKey2,
        string? overrideKey3, string? overrideKey4, string? overrideKey5, DateTime? overrideFromTime,
        int? overrideExternalSendId, Taxonomy? overrideTaxonomy, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, string? status, Pid? fromPlayerId, Pid[]? targetPlayerIds) => Done;

    public override Task<Result> LogMessageClickSendKey(
        string sendKey, string? clickType1, string? clickType2, string? clickType3, Snid? sendPrimarySnid,
        Juid? sendPrimaryJuid, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogMessageClick(
        string? sendKey, string? overrideChannel, string? overrideKey1, string? overrideKey2, string? overrideKey3,
        string? overrideKey4, string? overrideKey5, string? clickType1, string? clickType2, string? clickType3,
        Taxonomy? overrideTaxonomy, int? overrideExternalSendId, Snid? overrideFromSnid, Juid? overrideFromJuid,
        Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs, Pid? targetPlayerId,
        Pid? sendPlayerId) => Done;

    public override Task<Result> LogSocial(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy, string? actionObject, int? amount,
        string? attribute1, bool? sampleByUser, double? sampleRate, ClientId? targetClientId, int? targetGameId,
        Snid? targetSnid, DateTime? clientDeviceTs, Pid[]? targetPlayerIds) => Done;

    public override Task<Result> LogGoodsPurchase(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? itemCode,
        string? imageUrl, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogGoodsUse(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? useType,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogEconomy(
        int amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, int? amount2, int? amount3, int? amount4, int? totalAmount,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogPayment(
        int amount1, string currency1, Provider provider, string? transId, string? status, string? kingdom,
        string? phylum, int? amount2, DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogUserAgent(
        string userAgent, string? browser, string? version, string? os, string? locale,
        DateTime? clientDeviceTs) => Done;

    public override Task<Result> LogConversionValue(
        int fineValue, JTrackIosAppAdCv.EIosCoarseValue coarseValue, bool lockWindow, int postbackWindow,
        string skanVersion, string uaPackageVersion) => Done;

    public override Task<Result> LogIosAppTrackingTransparencyConsent(
        string? attAuthStatus, string? attSurface) => Done;

    public override Task<Result> LogIosAppTrackingTransparencyConsent(string? attSurface) => Done;

    public override Task<Result> LogIosAdNetworkAttributionRegistration() => Done;

    public override Task<SendKeyResult> BuildSendKey(
        string? channel, Taxonomy? taxonomy, int? externalSendId, ClientId? fromClientId, ClientId? toClientId,
        int? toGameId, Snid? toSnid, Juid? toJuid, Pid? fromPlayerId, Pid? targetPlayerId, Pid? sendPlayerId) => NoKey;

    public override Task<SendKeyResult> RebuildSendKey(
        string sendKeyOld, string? overrideChannel, Taxonomy? overrideTaxonomy, int? overrideExternalSendId,
        string? overrideKey1, string? overrideKey2, string? overrideKey3, string? overrideKey4, string? overrideKey5,
        bool? setNewSendTime, ClientId? overrideFromClientId, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, Juid? overrideToJuid, Pid? overrideFromPlayerId, Pid? overrideTargetPlayerId,
        Pid? overrideSendPlayerId) => NoKey;

    public override Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId) => NoFlow;

    public override Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId) => NoFlow;

    public override Task<TrackMultiResult> LogMulti(IEnumerable<TrackCallBase> trackCalls) => DoneWithAll;

    public override Task<TrackMultiResult> LogMultiCount(IEnumerable<TrackCallBase> trackCalls) => DoneWithAll;

    public override Task<Result<LogBatchResult, LogBatchError>> LogBatch(IEnumerable<TrackCallBase> trackCalls) =>
        DoneWithCalls;

    public override Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent) => DoneWithEvent;

    public override Task<Result<LogEventsResult, LogEventsError>> LogEvents(
        IEnumerable<TrackEventBase> trackEvents) => DoneWithEvents;

    public override TrackCallFactoryBase? GetTrackCallFactory() => null;

    public override long? InitializeAppLoadId(string action, bool analyticsTriggered) => null;

    public override long? RefreshAppLoadId(string action, bool analyticsTriggered) => null;
}

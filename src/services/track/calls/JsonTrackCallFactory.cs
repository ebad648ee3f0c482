using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

public sealed class JsonTrackCallFactory : TrackCallFactoryBase
{
    /// <exception cref="ArgumentException">The source is no JSON.</exception>
    public override TrackCallBase FromString(string source, string type, TrackCallTag tag, bool isAutoCollected) =>
        new JsonTrackCall(new(source), type, tag, isAutoCollected);

    /// <inheritdoc cref="FromString(string, string, TrackCallTag, bool)"/>
    public override TrackCallBase FromString(
        string source, string type, string batchUuid, int batchIndex, TrackCallTag tag, bool isAutoCollected) =>
        new JsonTrackCall(new(source), type, batchUuid, batchIndex, tag, isAutoCollected);

    public override TrackCallBase? CreateCountTrack(
        string counter, long? value, Taxonomy? taxonomy, string? attribute, bool? sampleByUser, double? sampleRate,
        DateTime? overrideFromTime, string? overrideAppId) =>
        Make(TrackApi.LogCount, json => TrackUtils.WriteCount(
            json, counter, value, taxonomy, attribute, sampleByUser, sampleRate, overrideFromTime, overrideAppId));

    public override TrackCallBase? CreateCountDetailTrack(
        string?[]? stringValues, int[]? numberValues, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Make(TrackApi.LogCountDetail, json => TrackUtils.WriteCountDetail(
            json, stringValues, numberValues, sampleByUser, sampleRate, clientDeviceTs));

    public override TrackCallBase? CreatePerfTrack(
        PerfMetric metric, int? value, Taxonomy? taxonomy, bool? sampleByUser, double? sampleRate,
        DateTime? clientDeviceTs) =>
        Make(TrackApi.LogPerf, json => TrackUtils.WritePerf(
            json, metric, value, taxonomy, sampleByUser, sampleRate, clientDeviceTs));

    public override TrackCallBase? CreateLanguageTrack(
        string language, int? value1, int? value2, Taxonomy? taxonomy, bool? isChanged, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogLanguage, json => TrackUtils.WriteLanguage(
            json, language, value1, value2, taxonomy, isChanged, clientDeviceTs));

    public override TrackCallBase? CreateNumFriendsTrack(
        NumFriendsMetric metric, int numFriends, string? experimentName, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogNumFriends, json => TrackUtils.WriteNumFriends(
            json, metric, numFriends, experimentName, clientDeviceTs));

    public override TrackCallBase? CreateAppFriendTrack(
        AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId, DateTime? clientDeviceTs,
        Pid[]? friendPlayerIds) =>
        Make(TrackApi.LogAppFriend, json => TrackUtils.WriteAppFriend(
            json, action, taxonomy, friendJuidList, friendGameId, clientDeviceTs, friendPlayerIds));

    public override TrackCallBase? CreateDemographicTrack(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax, int? ageMin, DateTime? birthdate, string? city, string? state, string? country,
        string? zip, string? ip, string? ipCountry, string? phone, string? pictureUrl, bool? emailStatus,
        string? education, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogDemographic, json => TrackUtils.WriteDemographic(
            json, age, firstName, lastName, userName, gender, email, locale, timezone, ageMax, ageMin, birthdate, city,
            state, country, zip, ip, ipCountry, phone, pictureUrl, emailStatus, education, clientDeviceTs));

    public override TrackCallBase? CreateAuthTrack(
        string? authFlow, DateTime? authTime, string? ip, bool? ssoStatus, Snuid? connectedSnUid, Snid? connectedSnid,
        Juid? connectedJuid, string? sessionId, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogAuth, json => TrackUtils.WriteAuth(
            json, authFlow, authTime, ip, ssoStatus, connectedSnUid, connectedSnid, connectedJuid, sessionId,
            clientDeviceTs));

    public override TrackCallBase? CreateAssociateTrack(
        string attribute, string? value1, Taxonomy? taxonomy, long? value2, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Make(TrackApi.LogAssociate, json => TrackUtils.WriteAssociate(
            json, attribute, value1, taxonomy, value2, value3, value4, clientDeviceTs, overrideSnid, juid));

    public override TrackCallBase? CreateEncryptAssociateTrack(
        string[] encryptFields, string key, string value, Taxonomy? taxonomy, long? value3, string? value4,
        DateTime? clientDeviceTs, Snid? overrideSnid, Juid? juid) =>
        Make(TrackApi.LogEncryptAssociate, json => TrackUtils.WriteEncryptAssociate(
            json, encryptFields, key, value, taxonomy, value3, value4, clientDeviceTs, overrideSnid, juid));

    public override TrackCallBase? CreateVisitTrack(
        bool? isActive, Taxonomy? taxonomy, string? channel, Juid? fromJuid, Snid? fromSnid, DateTime? fromTs,
        int? externalSendId, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Make(TrackApi.LogVisit, json => TrackUtils.WriteVisit(
            json, isActive, taxonomy, channel, fromJuid, fromSnid, fromTs, externalSendId, clientDeviceTs,
            fromPlayerId));

    public override TrackCallBase? CreateVisitSendKeyTrack(
        string? sendKey, bool? isActive, string? overrideAppId, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogVisitSendKey, json => TrackUtils.WriteVisitSendKey(
            json, sendKey, isActive, overrideAppId, clientDeviceTs));

    public override TrackCallBase? CreateSessionTrack(
        DateTime startTs, DateTime endTs, DateTime? activeTime, Taxonomy? taxonomy, string? attribute1,
        DateTime? clientDeviceTs) =>
        Make(TrackApi.LogSession, json => TrackUtils.WriteSession(
            json, startTs, endTs, activeTime, taxonomy, attribute1, clientDeviceTs));

    public override TrackCallBase? CreateInstallTrack(
        string? channel, string? sendKey, Taxonomy? taxonomy, int? externalSendId, DateTime? overrideFromTime,
        Pid? fromPlayerId) =>
        Make(TrackApi.LogInstall, json => TrackUtils.WriteInstall(
            json, channel, sendKey, taxonomy, externalSendId, overrideFromTime, fromPlayerId));

    public override TrackCallBase? CreateInstallSendKeyTrack(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogInstallSendKey, json => TrackUtils.WriteInstallSendKey(
            json, sendKey, externalSendId, clientDeviceTs));

    public override TrackCallBase? CreatePreInstallTrack(
        Taxonomy? taxonomy, DateTime? clientDeviceTs, Pid? fromPlayerId) =>
        Make(TrackApi.LogPreInstall, json => TrackUtils.WritePreinstall(json, taxonomy, clientDeviceTs, fromPlayerId));

    public override TrackCallBase? CreatePreinstallSendkeyTrack(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogPreinstallSendkey, json => TrackUtils.WritePreinstallSendKey(
            json, sendKey, externalSendId, clientDeviceTs));

    public override TrackCallBase? CreateUninstallTrack(DateTime? clientDeviceTs) =>
        Make(TrackApi.LogUninstall, json => TrackUtils.WriteUninstall(json, clientDeviceTs));

    public override TrackCallBase? CreateSocialTrack(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy, string? actionObject, int? amount,
        string? attribute1, bool? sampleByUser, double? sampleRate, ClientId? targetClientId, int? targetGameId,
        Snid? targetSnid, DateTime? clientDeviceTs, Pid[]? targetPlayerIds) =>
        Make(TrackApi.LogSocial, json => TrackUtils.WriteSocial(
            json, action, targetJuidList, taxonomy, actionObject, amount, attribute1, sampleByUser, sampleRate,
            targetClientId, targetGameId, targetSnid, clientDeviceTs, targetPlayerIds));

    public override TrackCallBase? CreateSocialNetworkTransitionTrack(
        Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogSocialNetworkTransition, json => TrackUtils.WriteSocialNetworkTransition(
            json, priorSnid, priorJuid, clientDeviceTs));

    public override TrackCallBase? CreateMilestoneTrack(string milestone, string? value, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogMilestone, json => TrackUtils.WriteMilestone(json, milestone, value, clientDeviceTs));

    public override TrackCallBase? CreateLevelTrack(int level, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogLevel, json => TrackUtils.WriteLevel(json, level, clientDeviceTs));

    public override TrackCallBase? CreateGoodsPurchaseTrack(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? itemCode,
        string? imageUrl, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogGoodsPurchase, json => TrackUtils.WriteGoodsPurchase(
            json, goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, itemCode, imageUrl, clientDeviceTs));

    public override TrackCallBase? CreateGoodsUseTrack(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy, double? amount1,
        double? totalAmount, string? currency1, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? value1, double? value2, double? value3, double? value4, double? paidAmount,
        double? paidBalance, double? freeAmount, double? freeBalance, double? sampleRate, string? useType,
        DateTime? clientDeviceTs) =>
        Make(TrackApi.LogGoodsUse, json => TrackUtils.WriteGoodsUse(
            json, goodsName, goodsType, goodsSubtype, taxonomy, amount1, totalAmount, currency1, currency2, currency3,
            currency4, currencyFlow, value1, value2, value3, value4, paidAmount, paidBalance, freeAmount, freeBalance,
            sampleRate, useType, clientDeviceTs));

    public override TrackCallBase? CreateEconomyTrack(
        double amount1, string currency1, Taxonomy? taxonomy, string? currency2, string? currency3, string? currency4,
        string? currencyFlow, double? amount2, double? amount3, double? amount4, double? totalAmount,
        DateTime? clientDeviceTs) =>
        Make(TrackApi.LogEconomy, json => TrackUtils.WriteEconomy(
            json, amount1, currency1, taxonomy, currency2, currency3, currency4, currencyFlow, amount2, amount3,
            amount4, totalAmount, clientDeviceTs));

    public override TrackCallBase? CreatePaymentTrack(
        int amount1, string currency1, Provider provider, string? transId, string? status, string? kingdom,
        string? phylum, int? amount2, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogPayment, json => TrackUtils.WritePayment(
            json, amount1, currency1, provider, transId, status, kingdom, phylum, amount2, clientDeviceTs));

    public override TrackCallBase? CreateUserAgentTrack(
        string userAgent, string? browser, string? version, string? os, string? locale, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogUserAgent, json => TrackUtils.WriteUserAgent(
            json, userAgent, browser, version, os, locale, clientDeviceTs));

    public override TrackCallBase? CreateMessageTrack(
        Juid[]? toJuidList, string? channel, string? sendKey, string? overrideKey1, string? overrideKey2,
        string? overrideKey3, string? overrideKey4, string? overrideKey5, DateTime? overrideFromTime,
        int? overrideExternalSendId, Taxonomy? overrideTaxonomy, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, string? status, Pid? fromPlayerId, Pid[]? targetPlayerIds) =>
        Make(TrackApi.LogMessage, json => TrackUtils.WriteMessage(
            json, toJuidList, channel, sendKey, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5,
            overrideFromTime, overrideExternalSendId, overrideTaxonomy, overrideToClientId, overrideToGameId,
            overrideToSnid, status, fromPlayerId, targetPlayerIds));

    public override TrackCallBase? CreateMessageClickSendKeyTrack(
        string sendKey, string? clickType1, string? clickType2, string? clickType3, Snid? sendPrimarySnid,
        Juid? sendPrimaryJuid, DateTime? clientDeviceTs) =>
        Make(TrackApi.LogMessageClickSendKey, json => TrackUtils.WriteMessageClickSendKey(
            json, sendKey, clickType1, clickType2, clickType3, sendPrimarySnid, sendPrimaryJuid, clientDeviceTs));

    public override TrackCallBase? CreateMessageClickTrack(
        string? sendKey, string? overrideChannel, string? overrideKey1, string? overrideKey2, string? overrideKey3,
        string? overrideKey4, string? overrideKey5, string? clickType1, string? clickType2, string? clickType3,
        Taxonomy? overrideTaxonomy, int? overrideExternalSendId, Snid? overrideFromSnid, Juid? overrideFromJuid,
        Snid? sendPrimarySnid, Juid? sendPrimaryJuid, DateTime? clientDeviceTs, Pid? targetPlayerId,
        Pid? sendPlayerId) =>
        Make(TrackApi.LogMessageClick, json => TrackUtils.WriteMessageClick(
            json, sendKey, overrideChannel, overrideKey1, overrideKey2, overrideKey3, overrideKey4, overrideKey5,
            clickType1, clickType2, clickType3, overrideTaxonomy, overrideExternalSendId, overrideFromSnid,
            overrideFromJuid, sendPrimarySnid, sendPrimaryJuid, clientDeviceTs, targetPlayerId, sendPlayerId));

    public override TrackCallBase? CreateMessageSendKeyTrack(
        string sendKey, string? status, Juid[]? toJuidList, DateTime? clientDeviceTs, Pid[]? targetPlayerIds) =>
        Make(TrackApi.LogMessageSendKey, json => TrackUtils.WriteMessageSendKey(
            json, sendKey, status, toJuidList, clientDeviceTs, targetPlayerIds));

    private static JsonTrackCall? Make(TrackApi api, Func<JsonFragment, bool> write)
    {
        var json = new JsonFragment();
        return write(json) ? new(json, api.TrackType, TrackCallTag.None) : null;
    }
}

/*
 * Declares how calls are created from typed values and how they are rebuilt from the text that
 * TrackCallBase.SerializeData gives. Derived classes supply the bodies, and no state is held here.
 * The Create methods may return null, so a caller has to test the result, while FromString
 * declares a call that is not null. Optional values of the Create methods default to null, which
 * keeps "not given" apart from zero or false. For a number of kinds TrackUtils has a Write method
 * with the same values, so a changed argument list concerns both.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Makes a call of each kind out of what <see cref="TrackServiceBase"/> is told. Where something is missing or
/// wrong the log says so, and there is no call.</summary>
public abstract class TrackCallFactoryBase
{
    /// <summary>Makes a call again from its text.</summary>
    public abstract TrackCallBase FromString(
        string source, string type, TrackCallTag tag, bool isAutoCollected = false);

    /// <inheritdoc cref="FromString(string, string, TrackCallTag, bool)"/>
    public abstract TrackCallBase FromString(
        string source, string type, string batchUuid, int batchIndex, TrackCallTag tag, bool isAutoCollected = false);

    /// <summary>
    /// WriteCount in TrackUtils treats overrideFromTime as the time of the call, the role that
    /// clientDeviceTs has for most other kinds.
    /// </summary>
    public abstract TrackCallBase? CreateCountTrack(
        string counter, long? value = null, Taxonomy? taxonomy = null, string? attribute = null,
        bool? sampleByUser = null, double? sampleRate = null, DateTime? overrideFromTime = null,
        string? overrideAppId = null);

    /// <summary>
    /// The position in an array decides the name on the wire: the third text becomes string3. Keep
    /// a null entry in place rather than dropping it, or the later texts move up.
    /// </summary>
    public abstract TrackCallBase? CreateCountDetailTrack(
        string?[]? stringValues = null, int[]? numberValues = null, bool? sampleByUser = null,
        double? sampleRate = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Leave value null when nothing was measured; zero is a reading of its own.
    /// </summary>
    public abstract TrackCallBase? CreatePerfTrack(
        PerfMetric metric, int? value = null, Taxonomy? taxonomy = null, bool? sampleByUser = null,
        double? sampleRate = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// The two numbers are neighbours of the same type, so a swap compiles. Pass them by name.
    /// </summary>
    public abstract TrackCallBase? CreateLanguageTrack(
        string language, int? value1 = null, int? value2 = null, Taxonomy? taxonomy = null, bool? isChanged = null,
        DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreateNumFriendsTrack(
        NumFriendsMetric metric, int numFriends, string? experimentName = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// The account list has no default, so a caller that knows only player ids passes null for it
    /// explicitly.
    /// </summary>
    public abstract TrackCallBase? CreateAppFriendTrack(
        AppFriendAction action, Taxonomy? taxonomy, Juid[]? friendJuidList, int? friendGameId = null,
        DateTime? clientDeviceTs = null, Pid[]? friendPlayerIds = null);

    /// <summary>
    /// Note that ageMax stands before ageMin, and that many neighbouring parameters are texts.
    /// Named arguments keep values from landing in the wrong member without a compiler error.
    /// </summary>
    public abstract TrackCallBase? CreateDemographicTrack(
        int age, string? firstName, string? lastName, string? userName, Gender gender, string? email, string? locale,
        string? timezone, int? ageMax = null, int? ageMin = null, DateTime? birthdate = null, string? city = null,
        string? state = null, string? country = null, string? zip = null, string? ip = null, string? ipCountry = null,
        string? phone = null, string? pictureUrl = null, bool? emailStatus = null, string? education = null,
        DateTime? clientDeviceTs = null);

    /// <summary>
    /// Nothing is required. ssoStatus has three states, with null for "not given".
    /// </summary>
    public abstract TrackCallBase? CreateAuthTrack(
        string? authFlow = null, DateTime? authTime = null, string? ip = null, bool? ssoStatus = null,
        Snuid? connectedSnUid = null, Snid? connectedSnid = null, Juid? connectedJuid = null, string? sessionId = null,
        DateTime? clientDeviceTs = null);

    /// <summary>
    /// value1 and value4 are texts, value2 and value3 whole numbers. value1 may be null but has no
    /// default, so the caller has to decide.
    /// </summary>
    public abstract TrackCallBase? CreateAssociateTrack(
        string attribute, string? value1, Taxonomy? taxonomy = null, long? value2 = null, long? value3 = null,
        string? value4 = null, DateTime? clientDeviceTs = null, Snid? overrideSnid = null, Juid? juid = null);

    /// <summary>
    /// Stricter than CreateAssociateTrack: the matching writer refuses an empty key or value. There
    /// is no value2 here, so the numbering jumps to value3.
    /// </summary>
    public abstract TrackCallBase? CreateEncryptAssociateTrack(
        string[] encryptFields, string key, string value, Taxonomy? taxonomy = null, long? value3 = null,
        string? value4 = null, DateTime? clientDeviceTs = null, Snid? overrideSnid = null, Juid? juid = null);

    /// <summary>
    /// fromTs and clientDeviceTs are both nullable times, so name them at the call.
    /// </summary>
    public abstract TrackCallBase? CreateVisitTrack(
        bool? isActive = null, Taxonomy? taxonomy = null, string? channel = null, Juid? fromJuid = null,
        Snid? fromSnid = null, DateTime? fromTs = null, int? externalSendId = null, DateTime? clientDeviceTs = null,
        Pid? fromPlayerId = null);

    /// <summary>
    /// sendKey may be null but must be passed, unlike the key of CreateInstallSendKeyTrack, which
    /// is declared as not null.
    /// </summary>
    public abstract TrackCallBase? CreateVisitSendKeyTrack(
        string? sendKey, bool? isActive = null, string? overrideAppId = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Start and end share a type, so only their order tells them apart. activeTime is a point in
    /// time by its type too, not a TimeSpan.
    /// </summary>
    public abstract TrackCallBase? CreateSessionTrack(
        DateTime startTs, DateTime endTs, DateTime? activeTime = null, Taxonomy? taxonomy = null,
        string? attribute1 = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// channel must be passed even when it is null, while sendKey can be left out. The only time it
    /// takes is overrideFromTime.
    /// </summary>
    public abstract TrackCallBase? CreateInstallTrack(
        string? channel, string? sendKey = null, Taxonomy? taxonomy = null, int? externalSendId = null,
        DateTime? overrideFromTime = null, Pid? fromPlayerId = null);

    /// <summary>
    /// externalSendId has no default, so a caller without one writes null on purpose.
    /// </summary>
    public abstract TrackCallBase? CreateInstallSendKeyTrack(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreatePreInstallTrack(
        Taxonomy? taxonomy = null, DateTime? clientDeviceTs = null, Pid? fromPlayerId = null);

    /// <summary>
    /// Takes the same arguments as CreateInstallSendKeyTrack, so the two are easily confused. The
    /// wire word is "preinstallSendkey" with a small k, and TrackApi looks words up by exact case.
    /// </summary>
    public abstract TrackCallBase? CreatePreinstallSendkeyTrack(
        string sendKey, int? externalSendId, DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreateUninstallTrack(DateTime? clientDeviceTs = null);

    /// <summary>
    /// Give null, not an empty array, for whichever target list is unused, because two lists that
    /// are both present must have equal lengths.
    /// </summary>
    public abstract TrackCallBase? CreateSocialTrack(
        string action, Juid[]? targetJuidList, Taxonomy? taxonomy = null, string? actionObject = null,
        int? amount = null, string? attribute1 = null, bool? sampleByUser = null, double? sampleRate = null,
        ClientId? targetClientId = null, int? targetGameId = null, Snid? targetSnid = null,
        DateTime? clientDeviceTs = null, Pid[]? targetPlayerIds = null);

    /// <summary>
    /// Both earlier values are required; the matching writer sends them under the plain names
    /// value2 and value3.
    /// </summary>
    public abstract TrackCallBase? CreateSocialNetworkTransitionTrack(
        Snid priorSnid, Juid priorJuid, DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreateMilestoneTrack(
        string milestone, string? value, DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreateLevelTrack(int level, DateTime? clientDeviceTs = null);

    /// <summary>
    /// The parameters match those of CreateGoodsUseTrack up to sampleRate; after that this one
    /// takes itemCode and imageUrl. A change to the common part usually concerns both.
    /// </summary>
    public abstract TrackCallBase? CreateGoodsPurchaseTrack(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy = null,
        double? amount1 = null, double? totalAmount = null, string? currency1 = null, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? currencyFlow = null, double? value1 = null,
        double? value2 = null, double? value3 = null, double? value4 = null, double? paidAmount = null,
        double? paidBalance = null, double? freeAmount = null, double? freeBalance = null, double? sampleRate = null,
        string? itemCode = null, string? imageUrl = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Differs from CreateGoodsPurchaseTrack only at the end, where useType replaces the item code
    /// and image.
    /// </summary>
    public abstract TrackCallBase? CreateGoodsUseTrack(
        string goodsName, GoodsType goodsType, GoodsSubtype goodsSubtype, Taxonomy? taxonomy = null,
        double? amount1 = null, double? totalAmount = null, string? currency1 = null, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? currencyFlow = null, double? value1 = null,
        double? value2 = null, double? value3 = null, double? value4 = null, double? paidAmount = null,
        double? paidBalance = null, double? freeAmount = null, double? freeBalance = null, double? sampleRate = null,
        string? useType = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// The first amount and currency are required. The other currencies come before the other
    /// amounts, so arguments given by position are not in pairs.
    /// </summary>
    public abstract TrackCallBase? CreateEconomyTrack(
        double amount1, string currency1, Taxonomy? taxonomy = null, string? currency2 = null,
        string? currency3 = null, string? currency4 = null, string? currencyFlow = null, double? amount2 = null,
        double? amount3 = null, double? amount4 = null, double? totalAmount = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// Amounts are whole numbers here but doubles in CreateEconomyTrack, so a fraction has to be
    /// converted by the caller. Kingdom and phylum are separate texts, which leaves no place for
    /// the three narrower terms of a Taxonomy.
    /// </summary>
    public abstract TrackCallBase? CreatePaymentTrack(
        int amount1, string currency1, Provider provider, string? transId = null, string? status = null,
        string? kingdom = null, string? phylum = null, int? amount2 = null, DateTime? clientDeviceTs = null);

    public abstract TrackCallBase? CreateUserAgentTrack(
        string userAgent, string? browser = null, string? version = null, string? os = null, string? locale = null,
        DateTime? clientDeviceTs = null);

    /// <summary>
    /// The account list and the channel may be null but must be passed. overrideFromTime is the
    /// only time it takes.
    /// </summary>
    public abstract TrackCallBase? CreateMessageTrack(
        Juid[]? toJuidList, string? channel, string? sendKey = null, string? overrideKey1 = null,
        string? overrideKey2 = null, string? overrideKey3 = null, string? overrideKey4 = null,
        string? overrideKey5 = null, DateTime? overrideFromTime = null, int? overrideExternalSendId = null,
        Taxonomy? overrideTaxonomy = null, ClientId? overrideToClientId = null, int? overrideToGameId = null,
        Snid? overrideToSnid = null, string? status = null, Pid? fromPlayerId = null, Pid[]? targetPlayerIds = null);

    /// <summary>
    /// Needs a sendKey, whereas CreateMessageClickTrack can do without one and takes override
    /// values as well.
    /// </summary>
    public abstract TrackCallBase? CreateMessageClickSendKeyTrack(
        string sendKey, string? clickType1 = null, string? clickType2 = null, string? clickType3 = null,
        Snid? sendPrimarySnid = null, Juid? sendPrimaryJuid = null, DateTime? clientDeviceTs = null);

    /// <summary>
    /// With every argument optional and long runs of texts in between, pass values by name.
    /// </summary>
    public abstract TrackCallBase? CreateMessageClickTrack(
        string? sendKey = null, string? overrideChannel = null, string? overrideKey1 = null,
        string? overrideKey2 = null, string? overrideKey3 = null, string? overrideKey4 = null,
        string? overrideKey5 = null, string? clickType1 = null, string? clickType2 = null, string? clickType3 = null,
        Taxonomy? overrideTaxonomy = null, int? overrideExternalSendId = null, Snid? overrideFromSnid = null,
        Juid? overrideFromJuid = null, Snid? sendPrimarySnid = null, Juid? sendPrimaryJuid = null,
        DateTime? clientDeviceTs = null, Pid? targetPlayerId = null, Pid? sendPlayerId = null);

    /// <summary>
    /// The defaults are the reverse of CreateMessageTrack: here status must be passed and the
    /// account list may be left out.
    /// </summary>
    public abstract TrackCallBase? CreateMessageSendKeyTrack(
        string sendKey, string? status, Juid[]? toJuidList = null, DateTime? clientDeviceTs = null,
        Pid[]? targetPlayerIds = null);
}

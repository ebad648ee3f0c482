/*
 * Keeps a registry of call kinds, filled as the static fields are initialized. Each constructor
 * run adds its instance to one shared list and takes its id from the position there. The map from
 * word to kind is built from that list afterwards, so the textual order of the static members
 * matters.
 */
namespace Norvo.Mvt.Services.Track;

/// <summary>The kinds of calls, each with its word on the wire.</summary>
public sealed class TrackApi
{
    /// <summary>
    /// Must stay above the kinds: static initializers run from top to bottom, and each constructor
    /// uses this list.
    /// </summary>
    private static readonly List<TrackApi> Apis = [];

    // Their order gives them their ids.
    public static readonly TrackApi Unknown = new("unknown");
    public static readonly TrackApi LogAppFriend = new("appFriend");
    public static readonly TrackApi LogAssociate = new("associate");
    public static readonly TrackApi LogAuth = new("auth");
    public static readonly TrackApi LogCount = new("count");
    public static readonly TrackApi LogCountDetail = new("countDetail");
    public static readonly TrackApi LogDemographic = new("demographic");
    public static readonly TrackApi LogEconomy = new("economy");
    public static readonly TrackApi LogEncryptAssociate = new("encryptAssociate");
    public static readonly TrackApi LogGoodsPurchase = new("goodsPurchase");
    public static readonly TrackApi LogGoodsUse = new("goodsUse");
    public static readonly TrackApi LogInstall = new("install");
    public static readonly TrackApi LogInstallSendKey = new("installSendKey");
    public static readonly TrackApi LogLanguage = new("language");
    public static readonly TrackApi LogLevel = new("level");
    public static readonly TrackApi LogMessage = new("message");
    public static readonly TrackApi LogMessageClick = new("messageClick");
    public static readonly TrackApi LogMessageClickSendKey = new("messageClickSendKey");
    public static readonly TrackApi LogMessageSendKey = new("messageSendKey");
    public static readonly TrackApi LogMilestone = new("milestone");
    public static readonly TrackApi LogNumFriends = new("numFriends");
    public static readonly TrackApi LogPayment = new("payment");
    public static readonly TrackApi LogPerf = new("perf");
    public static readonly TrackApi LogPreInstall = new("preInstall");
    public static readonly TrackApi LogPreinstallSendkey = new("preinstallSendkey");
    public static readonly TrackApi LogSession = new("session");
    public static readonly TrackApi LogSocial = new("social");
    public static readonly TrackApi LogSocialNetworkTransition = new("socialNetworkTransition");
    public static readonly TrackApi LogUninstall = new("uninstall");
    public static readonly TrackApi LogUserAgent = new("userAgent");
    public static readonly TrackApi LogVersionTracker = new("versionTracker");
    public static readonly TrackApi LogVisit = new("visit");
    public static readonly TrackApi LogVisitSendKey = new("visitSendKey");

    private TrackApi(string trackType)
    {
        TrackType = trackType;
        // The count is read before the add, so ids start at zero: Unknown gets 0, LogAppFriend 1
        // and LogVisitSendKey 32. A kind inserted in the middle shifts the ids of those after it.
        Id = (short)Apis.Count;
        Apis.Add(this);
    }

    public static IReadOnlyList<TrackApi> TrackApis => Apis;

    /// <summary>
    /// Has to come after the last kind, or later ones would be missing. Two kinds with the same
    /// word make ToDictionary throw, and the type then fails to initialize.
    /// </summary>
    public static IReadOnlyDictionary<string, TrackApi> TrackApisTypeMap { get; } =
        Apis.ToDictionary(each => each.TrackType);

    public string TrackType { get; }

    public short Id { get; }

    /// <summary>
    /// The match is by exact case: "appFriend" finds LogAppFriend, "AppFriend" gives Unknown. A
    /// null word throws.
    /// </summary>
    public static TrackApi TrackApiByType(string trackType) => TrackApisTypeMap.GetValueOrDefault(trackType, Unknown);
}

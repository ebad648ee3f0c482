using Engine;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>What <c>content/services.json</c> says: who we are to the servers, where they are, and how long we wait for
/// them. An address without a host lies below that of the back end.</summary>
public static class Deployment
{
    private static Dictionary<string, object?>? settings;

    public static string AppId => Settings.GetStringOrThrow("app_id");

    public static TimeSpan Timeout => TimeSpan.FromSeconds(Settings.GetDoubleOrThrow("timeout_seconds"));

    public static string ExternalServicesUrl => Locate(Settings.GetStringOrThrow("external_services"));

    public static string GameServerUrl => Locate(Settings.GetStringOrThrow("game_server"));

    /// <summary>What the ids of the store's products begin with.</summary>
    public static string StoreProductPrefix => Settings.GetStringOrThrow("store_product_prefix");

    /// <summary>The host of the game's own web pages.</summary>
    public static string WebsiteHost => Settings.GetStringOrThrow("website");

    public static string SupportHost => Settings.GetStringOrThrow("support");

    /// <summary>The pictures of badges lie here, unless the game server says otherwise.</summary>
    public static string BadgesUrl => Locate(Settings.GetStringOrThrow("badges"));

    /// <summary>Where the social network has its people's pictures.</summary>
    public static string SocialGraphHost => Settings.GetStringOrThrow("social_graph");

    /// <summary>Empty where the game is not registered with the social network.</summary>
    public static string SocialAppId => Settings.GetStringOrThrow("social_app_id");

    /// <summary>A secret, and so not in the file.</summary>
    public static string? SocialClientToken => Environment.GetEnvironmentVariable("VELLORAN_SOCIAL_CLIENT_TOKEN");

    private static Dictionary<string, object?> Settings => settings ??= Read(Content.PathTo("services.json"));

    public static string ServicesUrl(NorvoServicesEnvironment environment) =>
        Locate(Settings.GetDictionaryOrThrow("services").GetStringOrThrow(environment.ToString()));

    private static Dictionary<string, object?> Read(string path) =>
        Json.Deserialize(File.ReadAllText(path)) as Dictionary<string, object?>
        ?? throw new InvalidDataException($"{path} holds no JSON object.");

    private static string Locate(string address) => Reachability.BackEnd is { } root
        ? new Uri(new Uri($"{root.AbsoluteUri.TrimEnd('/')}/"), address).AbsoluteUri
        : address;
}

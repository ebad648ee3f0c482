using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.Game.Managers;

/// <summary>Turns old addresses of pictures on the social network into those that it answers now. These carry the
/// game's token: show their pictures, but store and log the old address.</summary>
public static class FBProfileImageUtil
{
    private const int UsualSize = 256;

    /// <summary>Null where the game is not registered with the network.</summary>
    public static string? ClientAccessToken =>
        Deployment.SocialAppId is { Length: > 0 } app && Deployment.SocialClientToken is { Length: > 0 } token
            ? $"{app}|{token}"
            : null;

    public static bool ShouldConvertToGraphV8ImageUrl(Uri address) =>
        address.Host == Deployment.SocialGraphHost && address.Segments is [_, _, "picture", ..];

    public static string GetGraphV8ImageUrl(string socialId, int width, int height) =>
        GetGraphV8ImageUrl(socialId, width, height, ClientAccessToken);

    /// <summary>Any other address stays as it is, and so do all without a token.</summary>
    public static string? GetFacebookProfileImageURL(string? address, string? socialId) =>
        GetFacebookProfileImageURL(address, socialId, ClientAccessToken);

    internal static string? GetFacebookProfileImageURL(string? address, string? socialId, string? accessToken)
    {
        if (accessToken is null || !Uri.TryCreate(address, UriKind.Absolute, out var old)
            || !ShouldConvertToGraphV8ImageUrl(old) || old.Query == "")
            return address;
        var id = string.IsNullOrEmpty(socialId) ? old.Segments[1].TrimEnd('/') : Uri.EscapeDataString(socialId);
        var query = HttpUtility.ParseQueryString(old.Query);
        return id == "" ? address : GetGraphV8ImageUrl(id, Size("width"), Size("height"), accessToken);

        int Size(string key) => StringUtil.TryParseInvariant(query[key], out int size) ? size : 0;
    }

    private static string GetGraphV8ImageUrl(string socialId, int width, int height, string? accessToken)
    {
        if (width < 1 || height < 1)
            width = height = UsualSize;
        return $"https://{Deployment.SocialGraphHost}" + FormattableString.Invariant(
            $"/v8.0/{socialId}/picture?width={width}&height={height}&access_token={accessToken}");
    }
}

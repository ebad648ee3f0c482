/*
 * Checks small conversions between the server's data and the game's that need no running game:
 * badges, the clock, board names, version numbers and picture addresses. Most are tables of inputs
 * and results. The clock test replaces the static time of TimeUtil and has to put it back itself.
 */
using Norvo.Core.Util;
using Tqv.Game.Managers;
using Tqv.RNX;
using Tqv.RNX.Dto;

namespace Tqv.Tests.Server;

public sealed class RecordTests
{
    /// <summary>
    /// The badge of 2026 comes before that of 2025, and the one without a date comes last. A broken
    /// or missing configuration gives an empty name. The 2025 badge has a folder of its own, and
    /// "_optimized" is added to a png that lacks it but not to a jpg.
    /// </summary>
    [Fact]
    public void BadgesAreSortedNewestFirstAndBearAnyConfiguration()
    {
        var badges = new List<BadgeCaseItem>
        {
            Badge(1, null, "a.jpg", "{"), Badge(2, 2025, "b_optimized.png", null),
            Badge(3, 2026, "c.png", """{"display_name":"Owl"}"""),
        };
        badges.Sort();
        Assert.Equal(
            ["3 Owl tqv-badges-new/c_optimized.png", "2  tqv-badges/b_optimized.png", "1  tqv-badges-new/a.jpg"],
            badges.Select(badge => $"{badge.UniqueID} {badge.DisplayName} {badge.BadgeImage}"));

        static BadgeCaseItem Badge(int id, int? year, string image, string? config) => new(new()
        {
            badge_id = id, image_name = image, client_configs = config,
            inventory_item = year is null ? null : new() { awarded_at = new(year.Value, 1, 1) },
        });
    }

    [Fact]
    public void TheServersClockRunsOnInWholeSeconds()
    {
        TimeUtil.OverrideDateTimeUtc = new(2026, 1, 5, 12, 0, 0, DateTimeKind.Utc);
        var settings = new BackendSettings { ServerTimestamp = 1000 };
        TimeUtil.OverrideDateTimeUtc += TimeSpan.FromSeconds(90.6);
        // The server's time was set to 1000 and 90.6 seconds have passed, so it reads 1090: the
        // fraction is cut off, not rounded up to 1091.
        var timestamp = settings.ServerTimestamp;
        // Reset before the assertion, so that a failure doesn't leave the clock standing still for
        // other tests.
        TimeUtil.OverrideDateTimeUtc = null;
        Assert.Equal(1090, timestamp);
    }

    /// <summary>
    /// Only the board named by a date gets the prefix, and the way back removes it.
    /// </summary>
    [Theory]
    [InlineData("20260105", "perm---20260105")]
    [InlineData("dvk-weekly", "dvk-weekly")]
    public void ABoardHasItsNameThereAndBack(string game, string server) => Assert.Equal(
        (server, game),
        (RnxLeaderBoardIdMapper.ToBackendLeaderBoardId(game), RnxLeaderBoardIdMapper.ToGameLeaderBoardId(server)));

    /// <summary>
    /// 5.12.3 is 5 * 10000 + 12 * 100 + 3 = 51203. A missing third part counts as 0, and a part
    /// that is no number makes the whole result 0.
    /// </summary>
    [Theory]
    [InlineData("5.12.3", 51203)]
    [InlineData("5.12", 51200)]
    [InlineData("5.x.3", 0)]
    public void TheStoreCountsVersions(string version, int number) =>
        Assert.Equal(number, AppIdentifier.GetStoreVersion(version));

    /// <summary>
    /// Both sizes are kept when both are given. With the height alone, both become 256 and the 80
    /// is lost. Without a query or without a token the address stays as it is.
    /// </summary>
    [Theory]
    [InlineData("12/picture?width=50&height=80", "1|t", "v8.0/12/picture?width=50&height=80&access_token=1|t")]
    [InlineData("12/picture?height=80", "1|t", "v8.0/12/picture?width=256&height=256&access_token=1|t")]
    [InlineData("12/picture", "1|t", "12/picture")]
    [InlineData("12/picture?height=80", null, "12/picture?height=80")]
    public void OldPictureAddressesAreRenewedWhereThereIsAToken(string old, string? token, string expected)
    {
        const string host = "https://graph.social.example/";
        Assert.Equal(host + expected, FBProfileImageUtil.GetFacebookProfileImageURL(host + old, null, token));
        // The same path on another host stays unchanged, so the token is not added to it.
        var elsewhere = $"https://elsewhere.example/{old}";
        Assert.Equal(elsewhere, FBProfileImageUtil.GetFacebookProfileImageURL(elsewhere, null, token));
    }
}

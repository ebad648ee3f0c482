using System.Text.Json;
using Norvo.Core.JsonUtil;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Storage;
using Tqv.RNX.Dto;
using Profile = System.Collections.Generic.Dictionary<string, object?>;

namespace Tqv.Game.Managers;

// The one blob of each player that others may read.
public sealed partial class UserDataSyncManager
{
    private const string ProfileBlob = "profile";
    private const string ChallengeBadgesKey = "challengeEarnedBadges";
    private const string EventBadgesKey = "eventEarnedBadges";
    private const string PackBadgesKey = "puzzlebadges";

    private static readonly string[] NotPublished =
        [EventBadgesKey, ChallengeBadgesKey, PackBadgesKey, "achievements", "inprogressachievements"];

    /// <summary>Those that were read in this run, by account.</summary>
    public Dictionary<string, Profile> Profiles { get; } = [];

    /// <summary>A profile with the badges that the game server knows of its player.</summary>
    /// <exception cref="JsonException">The blob is no JSON object.</exception>
    public static Profile MassagePlayerData(
        string? playerId, string profileBlob, List<RewardBadge>? rnxBadges, List<RewardBadge>? puzzlePackBadges,
        List<RewardBadge>? eventBadges)
    {
        var profile = Json.Deserialize(profileBlob) as Profile ?? throw new JsonException("A profile can't be read.");
        profile.Remove(ChallengeBadgesKey);
        profile.Remove(EventBadgesKey);
        foreach (var (key, badges) in new[]
            { (PackBadgesKey, puzzlePackBadges), (ChallengeBadgesKey, rnxBadges), (EventBadgesKey, eventBadges) })
            if (badges is [_, ..])
                profile[key] = badges.ConvertAll(static badge => new BadgeCaseItem(badge));
        if (!string.IsNullOrEmpty(playerId))
            profile["rnxid"] = playerId;
        return profile;
    }

    /// <summary>Learns the version of the player's own profile, so that the next save isn't refused.</summary>
    public async Task<bool> RetrieveCasAsync()
    {
        if (OwnBlob(ProfileBlob) is not { } id)
            return false;
        var result = await game.Await(game.Storage.GetBlobCas(id, BlobType.Regular));
        if (result.IsSuccessful)
            versions[id] = result.Cas;
        return result.IsSuccessful;
    }

    /// <summary>Only where an experiment allows it.</summary>
    public async Task<bool> SaveProfile()
    {
        if (game.QomManager.GetOptimization("DVK_PublicProfile") is not { IsSuccessful: true } experiment
            || !QomManager.TryGetVariable(experiment, "profileStore", out var variable)
            || !bool.TryParse(variable, out var isAllowed) || !isAllowed
            || game.Features.ProfileStats() is not { } stats)
            return false;
        var published = stats.ExceptBy(NotPublished, static each => each.Key).ToDictionary();
        return Json.Serialize(published) is { } text && await Save(ProfileBlob, text);
    }

    /// <summary>The terms that the player's own profile says he has accepted; none when it can't be had.</summary>
    public async Task<List<string>> RetrievePlayerProfile()
    {
        if (OwnBlob(ProfileBlob) is not { } id)
            return [];
        var result = await game.Await(game.Storage.GetBlob(id, BlobType.Regular, null));
        var accepted = (Json.Deserialize(result.Blob?.Blob) as Profile)?.GetValueOrDefault("acceptedTOSId");
        return
        [
            .. (accepted as List<object?> ?? []).OfType<object>().Select(static id => ConvertInvariant.ToString(id))
                .Where(static id => id != ""),
        ];
    }

    /// <summary>Those known already come first. Null when there is none at all.</summary>
    /// <param name="rnxId">Whose badges are added, for the profile of a single player.</param>
    /// <param name="force">Whether to read also those that are known.</param>
    public async Task<List<PlayerBlobResult>?> RetrieveProfile(IEnumerable<string> playerIds, string? rnxId, bool force)
    {
        List<PlayerBlobResult> results = [];
        List<BlobId> wanted = [];
        foreach (var id in playerIds)
            if (!force && Profiles.TryGetValue(id, out var known))
                results.Add(new(id, known));
            else
                wanted.Add(new(new(id), ProfileBlob));

        var answer = wanted.Count == 0
            ? null
            : await game.Await(game.Storage.GetBlobs(wanted, isAppend: false, deleteOnGet: false));
        foreach (var (id, entry) in answer?.Blobs?.ToArray() ?? [])
        {
            if (entry.Blob is not { } stored)
                continue;
            if (id == OwnBlob(ProfileBlob))
                versions[id] = stored.Cas;
            if (stored.Blob == "")
                continue;
            var badges = await game.Await(Task.WhenAll(
                GetBadges(rnxId, null), GetBadges(rnxId, "PuzzlePackage"), GetBadges(rnxId, "EventChallenge")));
            var account = $"{id.UserId}";
            Profiles[account] = MassagePlayerData(rnxId, stored.Blob, badges[0], badges[1], badges[2]);
            results.Add(new(account, Profiles[account]));
        }
        return results.Count > 0 ? results : null;
    }

    /// <param name="type">None for those of the weekly challenges.</param>
    public Task<List<RewardBadge>?> GetBadges(string? rnxId, string? type) => string.IsNullOrEmpty(rnxId)
        ? Task.FromResult<List<RewardBadge>?>(null)
        : game.Features.BadgesOfPlayer(rnxId, type is "" ? null : type);
}

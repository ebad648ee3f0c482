using System.Diagnostics.CodeAnalysis;
using System.Text.Json;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Tqv.Core;
using Tqv.Utility;

namespace Tqv.RNX.Dto;

/// <summary>A badge as its case shows it. Sorted, the newest comes first, and those not yet earned last.</summary>
public class BadgeCaseItem : IComparable<BadgeCaseItem>, IEquatable<BadgeCaseItem>
{
    private const string Optimized = "_optimized.png";

    [SetsRequiredMembers]
    public BadgeCaseItem(RewardBadge badge)
    {
        UniqueID = StringUtil.ToStringInvariant(badge.badge_id);
        var image = BaseImageURL + badge.image_name;
        BadgeImage = image.Contains(Optimized)
            ? image
            : image.Replace("tqv-badges", "tqv-badges-new").Replace(".png", Optimized);
        DisplayName = ReadDisplayName(badge.client_configs);
        Awarded = badge.inventory_item?.awarded_at;
    }

    protected BadgeCaseItem()
    {
    }

    /// <summary>Ends with a slash.</summary>
    public static string BaseImageURL
    {
        get
        {
            var root = GameMvt.InstanceOrNull?.BackendSettings?.BadgesRootUrl is { Length: > 0 } told
                ? told
                : Deployment.BadgesUrl;
            return root.EndsWith('/') ? root : $"{root}/";
        }
    }

    public required string UniqueID { get; init; }

    public string? DisplayName { get; protected init; }

    public string? BadgeImage { get; set; }

    public DateTime? Awarded { get; protected init; }

    public bool HasSeen
    {
        get => KeyValueStore.GetBool(SeenKey);
        set => KeyValueStore.SetBool(SeenKey, value);
    }

    private string SeenKey => $"{UniqueID}_HasSeenBadge";

    public int CompareTo(BadgeCaseItem? other) => Nullable.Compare(other?.Awarded, Awarded);

    public bool Equals(BadgeCaseItem? other) => UniqueID == other?.UniqueID;

    public override bool Equals(object? obj) => Equals(obj as BadgeCaseItem);

    public override int GetHashCode() => UniqueID.GetHashCode();

    private static string? ReadDisplayName(string? config)
    {
        try
        {
            return GameServerJson.ReadOrNull<BadgeConfig>(config)?.display_name;
        }
        catch (JsonException)
        {
            return null;
        }
    }

    public sealed class BadgeConfig
    {
        public string? display_name;
    }
}

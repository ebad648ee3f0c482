using Norvo.Core.JLogger;
using Norvo.Core.Util;
using Tqv.Core;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>The game's version as the store counts it.</summary>
public sealed class AppIdentifier
{
    private const string PromptShownKey = "AppRecommendedUpdatePromptVersionShown";

    private AppIdentifier() { }

    public enum Update
    {
        None = 0,
        Required = 1,
        Recommended = 2,
    }

    /// <summary>The version for which the player was last advised to update.</summary>
    public static int LastShownRecommendedVersion
    {
        get => KeyValueStore.GetInt(PromptShownKey);
        set => KeyValueStore.SetInt(PromptShownKey, value);
    }

    public static int StoreVersionInt => GetStoreVersion(Constants.AppVersion);

    /// <summary>The store asks for updates; the game does not.</summary>
    public static Update CheckAppUpdate() => Update.None;

    internal static int GetStoreVersion(string version)
    {
        var number = 0;
        foreach (var (part, weight) in version.Split('.').Zip([10000, 100, 1]))
        {
            if (!StringUtil.TryParseInvariant(part, out int value))
            {
                Log<AppIdentifier>.Error("Unable to parse store version number");
                return 0;
            }
            number += value * weight;
        }
        return number;
    }
}

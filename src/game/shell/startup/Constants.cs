using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.Core;

/// <summary>What is fixed when the game is built.</summary>
public static class Constants
{
    public const string AppVersion = "51.32.3015";

    /// <summary>What the game server knows the game as.</summary>
    public const string BundleNameAndroid = "VelloranAndroid";

    /// <summary>True makes a new account at each start.</summary>
    public const bool ForceNewAccount = false;

    public static readonly Uri TermsOfService = new($"https://{Deployment.WebsiteHost}/terms");

    public static readonly Uri PrivacyPolicy = new($"https://{Deployment.WebsiteHost}/privacy");

    /// <summary>The total of stars at which each level ends, from level 0 to 99.</summary>
    public static readonly IReadOnlyList<int> ProgressionLevels =
        AddUp((1, 3), (5, 8), (10, 12), (16, 16), (22, 20), (29, 24), (37, 28), (44, 32), (59, 36), (99, 40));

    /// <summary>The version as one number, with two digits for each of its parts.</summary>
    public static string GetVersionCode() => GetVersionCode(AppVersion);

    internal static string GetVersionCode(string version) => ConvertInvariant.ToString(
        version.Split('.').Aggregate(0, static (code, part) => int.Parse(part, null) + code * 100));

    private static List<int> AddUp(params (int LastLevel, int Stars)[] ranges)
    {
        List<int> ends = [0];
        foreach (var (lastLevel, stars) in ranges)
            while (ends.Count <= lastLevel)
                ends.Add(ends[^1] + stars);
        return ends;
    }
}

using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.Core;

/// <summary>What is fixed when the game is built.</summary>
public static class Constants
{
    public const string AppVersion = "51.32.3015";

    /// <summary>True makes a new account at each start.</summary>
    public const bool ForceNewAccount = false;

    public static readonly Uri TermsOfService = new($"https://{Deployment.WebsiteHost}/terms");

    public static readonly Uri PrivacyPolicy = new($"https://{Deployment.WebsiteHost}/privacy");

    /// <summary>The version as one number, with two digits for each of its parts.</summary>
    public static string GetVersionCode() => GetVersionCode(AppVersion);

    internal static string GetVersionCode(string version) => ConvertInvariant.ToString(
        version.Split('.').Aggregate(0, static (code, part) => int.Parse(part, null) + code * 100));
}

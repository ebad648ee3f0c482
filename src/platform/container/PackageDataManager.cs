namespace Norvo.Core;

/// <summary>The short names that reports use for packages.</summary>
public static class PackageDataManager
{
    /// <summary>By the full name of the package's information class. Not every one need be part of this program.
    /// </summary>
    public static IReadOnlyDictionary<string, string> PackageClassNameToAnalyticsIdDictionary { get; } =
        new Dictionary<string, string>
        {
            ["Norvo.Authentication.AppleGameCenter.PackageInfo"] = "AB",
            ["Norvo.Authentication.AppleGameCenter.Engine.PackageInfo"] = "AC",
            ["Norvo.Authentication.Captcha.Engine.PackageInfo"] = "AD",
            ["Norvo.Authentication.Facebook.PackageInfo"] = "AG",
            ["Norvo.Authentication.Facebook.Engine.PackageInfo"] = "AH",
            ["Norvo.Authentication.GooglePlayGames.PackageInfo"] = "AI",
            ["Norvo.Authentication.GooglePlayGames.Engine.PackageInfo"] = "AJ",
            ["Norvo.Authentication.SignInWithApple.PackageInfo"] = "AK",
            ["Norvo.Authentication.SignInWithApple.Engine.PackageInfo"] = "AL",
            ["Norvo.Authentication.PackageInfo"] = "AM",
            ["Norvo.Authentication.Engine.PackageInfo"] = "AP",
            ["Norvo.Core.Build.PackageInfo"] = "AS",
            ["Norvo.Core.CustomCoroutines.PackageInfo"] = "AU",
            ["Norvo.Core.CustomCoroutines.Engine.PackageInfo"] = "AV",
            ["Norvo.Core.ErrorHandling.PackageInfo"] = "AW",
            ["Norvo.Core.JsonUtil.PackageInfo"] = "AX",
            ["Norvo.Core.Net.PackageInfo"] = "BA",
            ["Norvo.Core.Net.Engine.PackageInfo"] = "BB",
            ["Norvo.Core.Performance.PackageInfo"] = "BC",
            ["Norvo.Core.Platform.PackageInfo"] = "BD",
            ["Norvo.Core.Platform.Engine.PackageInfo"] = "BE",
            ["Norvo.Core.PackageInfo"] = "BF",
            ["Norvo.Core.Tasks.PackageInfo"] = "BG",
            ["Norvo.Core.Tasks.Engine.PackageInfo"] = "BH",
            ["Norvo.Core.Util.PackageInfo"] = "BI",
            ["Norvo.Core.EngineUtil.PackageInfo"] = "BJ",
            ["Norvo.Core.WebSocket.PackageInfo"] = "BK",
            ["Norvo.Core.WebSocket.Engine.PackageInfo"] = "BL",
            ["Norvo.Core.JLogger.PackageInfo"] = "BM",
            ["Norvo.Core.JLogger.Engine.PackageInfo"] = "BN",
            ["Norvo.GameEngine.UI.PackageInfo"] = "BO",
            ["Norvo.Messaging.Notifications.PackageInfo"] = "BS",
            ["Norvo.Metrics.Analytics.Services.Graph.PackageInfo"] = "BT",
            ["Norvo.Metrics.Analytics.Services.Log.PackageInfo"] = "BU",
            ["Norvo.Metrics.Analytics.PackageInfo"] = "BV",
            ["Norvo.Metrics.UserAcquisition.Analytics.Engine.PackageInfo"] = "BW",
            ["Norvo.Metrics.UserAcquisition.Authentication.Engine.PackageInfo"] = "BX",
            ["Norvo.Metrics.UserAcquisition.Payments.IAP.Engine.PackageInfo"] = "BZ",
            ["Norvo.Metrics.UserAcquisition.PackageInfo"] = "CA",
            ["Norvo.IAP.Facebook.Engine.PackageInfo"] = "CD",
            ["Norvo.Payments.IAP.Stripe.Engine.PackageInfo"] = "CG",
            ["Norvo.Payments.IAP.PackageInfo"] = "CH",
            ["Norvo.Mvt.Services.Common.PackageInfo"] = "CI",
            ["Norvo.Mvt.Services.Compliance.PackageInfo"] = "CJ",
            ["Norvo.Mvt.Services.Conversation.PackageInfo"] = "CK",
            ["Norvo.Mvt.Services.Conversation.Vorlo.PackageInfo"] = "CL",
            ["Norvo.Mvt.Services.CsReport.PackageInfo"] = "CM",
            ["Norvo.Mvt.Services.QOM.PackageInfo"] = "CN",
            ["Norvo.Mvt.Services.Finder.PackageInfo"] = "CO",
            ["Norvo.Mvt.Services.Graph.PackageInfo"] = "CP",
            ["Norvo.Mvt.Services.Graph.Vorlo.PackageInfo"] = "CQ",
            ["Norvo.Mvt.Services.Guilds.PackageInfo"] = "CR",
            ["Norvo.Mvt.Services.Guilds.Vorlo.PackageInfo"] = "CS",
            ["Norvo.Mvt.Services.Identity.PackageInfo"] = "CT",
            ["Norvo.Mvt.Services.LeaderboardV2.PackageInfo"] = "CU",
            ["Norvo.Mvt.Services.Log.PackageInfo"] = "CV",
            ["Norvo.Mvt.Services.Media.PackageInfo"] = "CW",
            ["Norvo.Mvt.Services.Messaging.PackageInfo"] = "CX",
            ["Norvo.Mvt.Services.ProfanityFilter.PackageInfo"] = "CY",
            ["Norvo.Mvt.Services.Storage.PackageInfo"] = "DA",
            ["Norvo.Mvt.Services.Track.PackageInfo"] = "DB",
            ["Norvo.Mvt.Services.Vorlo.PackageInfo"] = "DC",
        };

    public static string? GetPackageId(string className) =>
        PackageClassNameToAnalyticsIdDictionary.GetValueOrDefault(className);
}

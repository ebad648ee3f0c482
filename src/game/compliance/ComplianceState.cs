/*
 * Asks the user-data service for two attributes of the signed-in player, a status and its time,
 * and turns them into a record. Get checks the sign-in, posts the request and hands the body to
 * Read, which walks the nested JSON through Member. A failed request throws, while an answer
 * without a usable status gives null, so callers can tell the two apart.
 */
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Tqv.Game.Managers;

/// <summary>Why an account may not play, and since when.</summary>
public sealed record ComplianceState(string Status, DateTime Timestamp)
{
    private const string StatusKey = "gdpr_request_status.status";
    private const string DateKey = "gdpr_request_status.stat_date";

    /// <returns>Null for an account with which all is well, and for an answer of another shape.</returns>
    /// <exception cref="InvalidOperationException">Nobody is signed in, or the servers did not answer.</exception>
    public static async Task<ComplianceState?> Get(ServiceClientBase serviceClient)
    {
        if (!serviceClient.HasUserAuth)
            throw new InvalidOperationException("ComplianceState.Get called without userAuth");
        var (app, player) = (serviceClient.Settings!.NorvoAppId ?? "", $"{serviceClient.Session!.PlayerId}");
        var answer = await serviceClient.RequestString("/userdata/getUserAttributesV2", WebMethod.Post, Json.Serialize(
            new Dictionary<string, object?>
            {
                ["appIds"] = new List<object?> { app },
                ["juids"] = new List<object?> { player },
                ["userAttrs"] = new List<object?> { StatusKey, DateKey },
            }));
        return answer.IsSuccessful
            ? Read(answer.ResponseValue ?? "", player, app)
            : throw new InvalidOperationException($"ComplianceState.Get failed to get results: {answer.ErrorInfo}");
    }

    internal static ComplianceState? Read(string answer, string player, string app)
    {
        // The answer nests player id, then app id, then attribute name. Where a level is absent,
        // Member gives null and the next call passes it on.
        var attributes = Member(Member(Json.Deserialize(answer), player), app);
        // Both attributes must be usable: an empty status or an unparsable date gives null.
        // Interpolation lets the date arrive as a JSON number or as a string.
        return Member(attributes, StatusKey) is string { Length: > 0 } status
            && StringUtil.TryParseInvariant($"{Member(attributes, DateKey)}", out long milliseconds)
            ? new(status, TimeUtil.MillisecondsTimestampToDateTime(milliseconds))
            : null;
    }

    private static object? Member(object? json, string key) =>
        (json as Dictionary<string, object?>)?.GetValueOrDefault(key);

    public static class States
    {
        public const string Suspended = "suspend";
        public const string DeletePending = "pending_delete";
        public const string Deleted = "delete";
    }
}

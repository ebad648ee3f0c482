/*
 * Asks the server for experiment variants and reports events to it, both as JSON. Assignments and
 * LogEvents check arguments and auth, fill a body begun by Request, post it through Send and give
 * the answer to Read. Read chooses between an error for the whole reply and ReadAssignments or
 * ReadEvents, where an error reported for one entry stays with that experiment. Only Assignments
 * waits for auth and repeats requests that timed out.
 */
using System.Text.Json;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Tasks;
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;
using Members = System.Collections.Generic.Dictionary<string, object?>;

namespace Norvo.Mvt.Services.QOM;

public sealed class QOMService(
    ServiceClientBase serviceClient, ServicesSettings requestSettings, DeviceInfoBase deviceInfo,
    QOMServiceSettings qomServiceSettings) : QOMServiceBase
{
    /// <summary>The longest first, for some names begin like others.</summary>
    private static readonly OrderedDictionary<string, QOMServiceError> ErrorNames = new(
        Enum.GetValues<QOMServiceError>()
            .Select(each => KeyValuePair.Create(JsonNamingPolicy.SnakeCaseUpper.ConvertName($"{each}"), each))
            .OrderByDescending(each => each.Key.Length));

    /// <summary>Gives each attempt the whole time.</summary>
    private readonly ServicesSettings requestSettings =
        new ServicesSettings.Builder(requestSettings) { TimeoutExcludesPreparationTasks = true }.Build();

    public override async Task<AssignmentsResult> Assignments(
        IEnumerable<string> experiments, Attributes? attributes, Juid? user, QOMEnvironment environment,
        bool includeGamewideExperiments, string? appId, Snid? snid, string? userId, string? clientIp,
        bool? includeEventPayload, int maxRetries, ClientId? clientId)
    {
        // Checked ahead of the wait, so a missing list fails at once and not after the sign-in.
        var check = Preconditions.NotNull(experiments, "experiments");
        if (check)
        {
            // Has to come before the auth check, which would otherwise refuse a client that is
            // still signing in.
            await WaitForAuth();
            check = ServicesPreconditions.HasUserOrInternalAuth(serviceClient, user);
        }
        if (!check)
            return new(new ErrorInfo<QOMServiceError>(QOMServiceError.InternalError, check.ErrorMessage));

        var request = Request(user, clientId, appId);
        // Empty names are left out and the others still asked for. ToList runs the caller's
        // sequence once, so each retry sends the same names.
        request["assignments"] = experiments
            .Where(each => Preconditions.True(!string.IsNullOrEmpty(each), "!string.IsNullOrEmpty(experiment)"))
            .Select(each => new Members { ["experiment"] = each }).ToList();
        request["environment"] = ToWord(environment);
        request["includeGamewideExperiments"] = includeGamewideExperiments;
        request["attributes"] = attributes?.ToDictionary();
        // Null leaves the key out, which differs from sending false.
        if (includeEventPayload is { } isIncluded)
            request["includeEventPayload"] = isIncluded;
        if (snid is { } network)
            request["snId"] = (int)network;
        AddIfSet(request, "userId", userId);
        AddIfSet(request, "client-ip", clientIp);

        var delay = qomServiceSettings.RetryInitialDelaySeconds;
        // Counts the repeats left, so 3 means up to four requests. Anything below 1 takes the
        // number of the settings.
        for (var retries = maxRetries < 1 ? qomServiceSettings.MaxRetries : maxRetries; ; retries--)
        {
            var result = await Send("optimize/v3/assignments", request, requestSettings);
            // Only a time-out is worth another try; other errors and the last time-out go to Read
            // like a success.
            if (retries <= 0 || result.IsSuccessful || result.ErrorInfo.Error.ErrorType != TransportError.Timeout)
                return Read(result, reply => new AssignmentsResult(ReadAssignments(reply)), error => new(error));
            await TaskUtil.Delay(delay, requestSettings.ThreadDispatcher);
            // With the default settings the waits are 2, 4, 8, 10, 10 seconds: 16 is cut to 10.
            // The first wait is not held to the maximum.
            delay *= qomServiceSettings.RetryMultiplier;
            if (delay > qomServiceSettings.RetryMaxDelaySeconds)
                delay = qomServiceSettings.RetryMaxDelaySeconds;
        }
    }

    public override async Task<LogEventsResult> LogEvents(
        IEnumerable<QOMEvent> events, Juid? user, QOMEnvironment environment, string? clientIp)
    {
        // Unlike Assignments this doesn't wait for a sign-in: without auth at this moment it
        // fails.
        MultiPreconditions checks = default;
        checks.NotNull(events, "events");
        checks.HasUserOrInternalAuth(serviceClient, user);
        if (!checks.IsSuccessful)
            return new(new ErrorInfo<QOMServiceError>(QOMServiceError.InternalError, checks.ErrorMessage));

        var request = Request(user, null, null);
        request["environment"] = ToWord(environment);
        // Incomplete events are dropped without failing the call, so the result has no entry made
        // for them here.
        request["events"] = events.Where(IsComplete).Select(each => new Members
        {
            ["experiment"] = each.Experiment,
            ["type"] = ToWord(each.Type),
            ["eventPayload"] = each.Payload,
            ["attributes"] = each.Attributes?.ToDictionary(),
        }).ToList();
        AddIfSet(request, "client-ip", clientIp);
        // Sent once, with null in place of the settings that Assignments passes.
        return Read(
            await Send("optimize/v3/events", request, null), reply => new LogEventsResult(ReadEvents(reply)),
            error => new(error));
    }

    private static Dictionary<string, QOMAssignmentResult> ReadAssignments(Members reply)
    {
        var assignments = new Dictionary<string, QOMAssignmentResult>();
        // A reply without the list throws, while entries that are no JSON objects are skipped.
        foreach (var data in reply.GetListOrThrow<object?>("data").OfType<Members>())
        {
            var experiment = data.GetStringOrThrow("experiment");
            if (!assignments.TryAdd(experiment, ReadAssignment(experiment, data).DropErrors()))
                Log<QOMService>.Warn("There is a second answer for {0}; the first one counts.", experiment);
        }
        return assignments;
    }

    private static QOMAssignmentResult ReadAssignment(string experiment, Members data)
    {
        // Makes a failed result for this experiment only; the loop goes on with the others.
        if (data.GetDictionary("error", null) is { } error)
            return new(GetError(error, AssignmentError.Unknown));
        // A missing variant throws, whereas an empty one fails just this experiment.
        var variant = data.GetStringOrThrow("variant");
        if (variant == "")
            return new(new ErrorInfo<AssignmentError>(AssignmentError.Unknown, "The variant has no name."));
        // An empty payload becomes null, so callers have one case to test. IsComplete would drop
        // an event with either.
        var payload = data.GetString("eventPayload", null);
        var variables = data.GetDictionaryOrDefault("variables")
            .Where(each => each.Value is not null).ToDictionary(each => each.Key, each => ToText(each.Value));
        return new(experiment, variant, variables, payload == "" ? null : payload);
    }

    private static Dictionary<string, Result<LogEventError>> ReadEvents(Members reply)
    {
        var events = new Dictionary<string, Result<LogEventError>>();
        foreach (var data in reply.GetListOrThrow<object?>("data").OfType<Members>())
        {
            // Here the error is a bare code, not an object with a message, hence the null. If a
            // name comes twice, the last entry counts.
            events[data.GetStringOrThrow("experiment")] = data.GetBoolOrThrow("success")
                ? Result<LogEventError>.Success()
                : Result<LogEventError>.Error(GetError(data.GetStringOrThrow("error"), null, LogEventError.Unknown));
        }
        return events;
    }

    /// <summary>
    /// A reply that arrived can still carry an error for the whole request, so that is looked for
    /// before the entries are read.
    /// </summary>
    private static T Read<T>(
        ServiceClientResult<Members> result, Func<Members, T> read, Func<ErrorInfo<QOMServiceError>, T> fail) =>
        ServiceUtils.ExtractResponse(
            result, ErrorNames, QOMServiceError.Unknown, QOMServiceError.ImplementationError,
            reply => reply.GetDictionary("error", null) is { } error
                ? fail(GetError(error, QOMServiceError.Unknown))
                : read(reply),
            fail);

    private static ErrorInfo<T> GetError<T>(Members error, T unknown)
        where T : struct, Enum =>
        GetError(error.GetStringOrThrow("code"), error.GetStringOrThrow("message"), unknown);

    private static ErrorInfo<T> GetError<T>(string code, string? message, T unknown)
        where T : struct, Enum
    {
        // INVALID_PAYLOAD_ASSIGN becomes INVALIDPAYLOADASSIGN and matches InvalidPayloadAssign.
        // The whole name must be equal, so it can't be taken for InvalidPayload.
        var name = code.Replace("_", "");
        // Searching the names keeps a numeric code such as "-1" from being parsed as a value. An
        // unmatched code gives the fallback, with the server's code and message kept in the inner
        // ErrorInfo.
        return Array.Find(
            Enum.GetNames<T>(), each => each.Equals(name, StringComparison.OrdinalIgnoreCase)) is { } known
            ? new(Enum.Parse<T>(known), message)
            : new(unknown, "Exception parsing error code.", new ErrorInfo(code, message));
    }

    /// <summary>
    /// Variables are handed out as text: nested objects and lists become JSON, and the number 5
    /// becomes "5" whatever the culture.
    /// </summary>
    private static string ToText(object? value) =>
        value is Members or List<object?> ? Json.Serialize(value)! : ConvertInvariant.ToString(value);

    /// <summary>
    /// The enum names are what the server receives, Production as "production", so renaming a
    /// member changes the request.
    /// </summary>
    private static string ToWord<T>(T value)
        where T : struct, Enum => value.ToString().ToLowerInvariant();

    private static void AddIfSet(Members request, string key, string? value)
    {
        if (!string.IsNullOrEmpty(value))
            request[key] = value;
    }

    /// <summary>
    /// Takes null events too, which fail both checks. Type and attributes are not looked at.
    /// </summary>
    private static bool IsComplete(QOMEvent? each)
    {
        MultiPreconditions checks = default;
        checks.True(!string.IsNullOrEmpty(each?.Experiment), "!string.IsNullOrEmpty(experiment)");
        checks.True(!string.IsNullOrEmpty(each?.Payload), "!string.IsNullOrEmpty(payload)");
        return checks.IsSuccessful;
    }

    private async Task WaitForAuth()
    {
        // Returns at once if there is auth, or if either wait gives no task. WhenAny doesn't throw
        // when the first task fails, so the check after this call decides.
        if (!serviceClient.HasUserAuth && !serviceClient.HasInternalAuth
            && serviceClient.WaitForReady() is { } user && serviceClient.WaitForReadyInternalAuth() is { } app)
            await Task.WhenAny(user, app);
    }

    /// <summary>What both requests begin with.</summary>
    private Members Request(Juid? user, ClientId? clientId, string? appId) => new()
    {
        ["appId"] = appId ?? requestSettings.NorvoAppId,
        ["clientId"] = (int)(clientId ?? deviceInfo.ClientId),
        ["debug"] = false,
        ["juid"] = $"{user ?? serviceClient.Session?.Juid}",
    };

    private Task<ServiceClientResult<Members>> Send(string path, Members request, ServicesSettings? settings) =>
        ServiceUtils.CallbackDisposeRequestOnSuccess(
            serviceClient.RequestJson(path, WebMethod.Post, request, settings));
}

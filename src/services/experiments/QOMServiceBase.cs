using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Norvo.Mvt.Services.QOM;

/// <summary>Asks which variant of an experiment the player has. The variables of the variants steer the game.</summary>
public abstract class QOMServiceBase
{
    public Task<AssignmentsResult> Assignments(
        IEnumerable<string> experiments, Attributes? attributes, Juid? user, string? clientIp,
        bool? includeEventPayload, int maxRetries, ClientId? clientId) => Assignments(
        experiments, attributes, user, QOMEnvironment.Production, false, clientIp, includeEventPayload, maxRetries,
        clientId);

    public Task<AssignmentsResult> Assignments(
        IEnumerable<string> experiments, Attributes? attributes, Juid? user, QOMEnvironment environment,
        bool includeGamewideExperiments, string? clientIp, bool? includeEventPayload, int maxRetries,
        ClientId? clientId) => Assignments(
        experiments, attributes, user, environment, includeGamewideExperiments, null, null, null, clientIp,
        includeEventPayload, maxRetries, clientId);

    /// <summary>Waits until somebody is signed in.</summary>
    /// <param name="user">Null for the player who is signed in; nobody but the app may ask for another.</param>
    /// <param name="includeGamewideExperiments">Whether to answer with every experiment there is.</param>
    /// <param name="appId">Null for our own.</param>
    /// <param name="maxRetries">How often to repeat a request that took too long; 0 for the number of the settings.
    /// </param>
    public abstract Task<AssignmentsResult> Assignments(
        IEnumerable<string> experiments, Attributes? attributes, Juid? user, QOMEnvironment environment,
        bool includeGamewideExperiments, string? appId, Snid? snid, string? userId, string? clientIp,
        bool? includeEventPayload, int maxRetries, ClientId? clientId);

    public Task<LogEventsResult> LogEvents(IEnumerable<QOMEvent> events, Juid? user, string? clientIp) =>
        LogEvents(events, user, QOMEnvironment.Production, clientIp);

    public abstract Task<LogEventsResult> LogEvents(
        IEnumerable<QOMEvent> events, Juid? user, QOMEnvironment environment, string? clientIp);
}

/*
 * Fetches the player's experiment assignments and prints each variant with its variables. With a
 * name, the request goes through the game's remote config provider; without one, the service is
 * asked directly for the gamewide experiments. Both ways pass through Witness, a wrapper that
 * forwards calls to the real service and keeps the full answer, which Run's lambda then hands to
 * Write.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.QOM;
using Attributes = System.Collections.Generic.IReadOnlyDictionary<string, string>;

namespace Tools.Services;

/// <summary>Asks for everything as the start of the game does, or for one experiment as those do who need no other.
/// </summary>
public static class ExperimentsCommand
{
    public static readonly ToolCommand Command = new(
        "experiments", "[NAME]", "what steers the game: the player's variants and their variables",
        words => GameHost.RunSignedIn(words, async (services, left) =>
        {
            var service = new Witness(services.Get<QOMServiceBase>());
            // The provider's own return value is dropped, because the answer is read from the
            // witness afterwards.
            if (left is [var name])
                await new QomRemoteConfigProvider(service, name, null, QOMEnvironment.Production, 0).GetConfigAsync();
            else
                await service.Assignments([], null, null, QOMEnvironment.Production, true, null, null, 0, null);
            // Answer is filled only by Assignments, so either branch has to be awaited, and has to
            // have made that call, before this line.
            return Write(service.Answer!);
        }));

    private static int Write(AssignmentsResult result)
    {
        if (!result.IsSuccessful)
        {
            Console.Error.WriteLine($"{result.ErrorInfo.Error}: {result.ErrorInfo.Message}");
            return 1;
        }
        foreach (var (name, assignment) in result.Assignments!)
        {
            Console.WriteLine(assignment.IsSuccessful
                ? $"{name}: {assignment.Variant}"
                : $"{name}: {assignment.ErrorInfo.Error}");
            // An assignment without variables gets an empty dictionary, so only its name line is
            // printed.
            foreach (var (key, value) in assignment.Variables ?? new Dictionary<string, string>())
                Console.WriteLine($"  {key} = {value}");
        }
        // One failed assignment is enough for 1, although the others have been printed; an empty
        // set gives 0.
        return result.Assignments.Values.All(each => each.IsSuccessful) ? 0 : 1;
    }

    /// <summary>Remembers the answer, of which others keep only the variables.</summary>
    private sealed class Witness(QOMServiceBase service) : QOMServiceBase
    {
        /// <summary>
        /// Null until the first call of Assignments completes; a later call replaces it.
        /// </summary>
        public AssignmentsResult? Answer { get; private set; }

        /// <summary>
        /// The assignment expression is also the return value, so the caller gets the very object
        /// that is remembered.
        /// </summary>
        public override async Task<AssignmentsResult> Assignments(
            IEnumerable<string> experiments, Attributes? attributes, Juid? user, QOMEnvironment environment,
            bool includeGamewideExperiments, string? appId, Snid? snid, string? userId, string? clientIp,
            bool? includeEventPayload, int maxRetries, ClientId? clientId) => Answer = await service.Assignments(
            experiments, attributes, user, environment, includeGamewideExperiments, appId, snid, userId, clientIp,
            includeEventPayload, maxRetries, clientId);

        public override Task<LogEventsResult> LogEvents(
            IEnumerable<QOMEvent> events, Juid? user, QOMEnvironment environment, string? clientIp) =>
            service.LogEvents(events, user, environment, clientIp);
    }
}

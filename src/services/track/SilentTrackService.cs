/*
 * Answers tracking requests with ready-made results, and writes records to the log if one was
 * given. The constructor's log decides the path for the life of the object: recorder is set
 * exactly when log is. Single calls and sets of calls meet in Report, which wraps a call in a
 * TrackEvent and writes it; events go to the log without that wrapping. The ids of account and
 * player are read from the client's session at the time of asking.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Track;

/// <summary>Takes every report and sends none. With a log it makes the records all the same, and writes them there.
/// </summary>
public partial class SilentTrackService(ServiceClientBase serviceClient, TrackingLog? log = null) : TrackServiceBase
{
    /// <summary>
    /// This and the fields of finished tasks below are shared by all callers and instances, so
    /// whoever receives a result must not change it.
    /// </summary>
    private static readonly Task<Result> Done = Task.FromResult(Result.Success());
    private static readonly Task<SendKeyResult> NoKey = Task.FromResult(new SendKeyResult((string?)null));
    private static readonly Task<AnalyticsFlowResult> NoFlow = Task.FromResult(new AnalyticsFlowResult(null, false));
    private static readonly Task<TrackMultiResult> DoneWithAll = Task.FromResult(new TrackMultiResult([]));
    private static readonly Task<Result<TrackEventError>> DoneWithEvent =
        Task.FromResult(Result<TrackEventError>.Success());
    private static readonly Task<Result<LogBatchResult, LogBatchError>> DoneWithCalls =
        Task.FromResult(Result<LogBatchResult, LogBatchError>.Success(LogBatchResult.Success([])));
    private static readonly Task<Result<LogEventsResult, LogEventsError>> DoneWithEvents =
        Task.FromResult(Result<LogEventsResult, LogEventsError>.Success(LogEventsResult.Success([])));
    /// <summary>
    /// One factory for all instances. GetTrackCallFactory hands it out even when there is no log,
    /// so callers can still build calls for LogMulti and LogBatch.
    /// </summary>
    private static readonly JsonTrackCallFactory Calls = new();

    /// <summary>Null when nobody wants to see the calls, so that none is made.</summary>
    private readonly JsonTrackCallFactory? recorder = log is null ? null : Calls;

    public override long? AppLoadId => null;

    public override long? CurrentAppLoadId => null;

    public override string? CurrentJuid => serviceClient.Session?.Juid.ToString();

    /// <summary>
    /// Null without a session, and also with a session that has no player id, which is why
    /// HasPlayerId is asked first.
    /// </summary>
    public override string? CurrentPlayerId =>
        serviceClient.Session is { HasPlayerId: true } session ? session.PlayerId.ToString() : null;

    public override void SendImmediately()
    {
    }

    public override Task<SendKeyResult> BuildSendKey(
        string? channel, Taxonomy? taxonomy, int? externalSendId, ClientId? fromClientId, ClientId? toClientId,
        int? toGameId, Snid? toSnid, Juid? toJuid, Pid? fromPlayerId, Pid? targetPlayerId, Pid? sendPlayerId) => NoKey;

    public override Task<SendKeyResult> RebuildSendKey(
        string sendKeyOld, string? overrideChannel, Taxonomy? overrideTaxonomy, int? overrideExternalSendId,
        string? overrideKey1, string? overrideKey2, string? overrideKey3, string? overrideKey4, string? overrideKey5,
        bool? setNewSendTime, ClientId? overrideFromClientId, ClientId? overrideToClientId, int? overrideToGameId,
        Snid? overrideToSnid, Juid? overrideToJuid, Pid? overrideFromPlayerId, Pid? overrideTargetPlayerId,
        Pid? overrideSendPlayerId) => NoKey;

    public override Task<AnalyticsFlowResult> GetAnalyticsFlow(string? appId) => NoFlow;

    public override Task<AnalyticsFlowResult> GetSandboxAndAnalyticsFlow(string? appId) => NoFlow;

    public override Task<TrackMultiResult> LogMulti(IEnumerable<TrackCallBase> trackCalls) =>
        Report(trackCalls, DoneWithAll);

    public override Task<TrackMultiResult> LogMultiCount(IEnumerable<TrackCallBase> trackCalls) =>
        Report(trackCalls, DoneWithAll);

    public override Task<Result<LogBatchResult, LogBatchError>> LogBatch(IEnumerable<TrackCallBase> trackCalls) =>
        Report(trackCalls, DoneWithCalls);

    public override Task<Result<TrackEventError>> LogEvent(TrackEventBase? trackEvent)
    {
        log?.Write(trackEvent);
        return DoneWithEvent;
    }

    /// <summary>
    /// With a log, the base converts the event and calls the overload above, which writes it.
    /// Without one the conversion is saved.
    /// </summary>
    public override Task<Result<TrackEventError>> LogEvent(JTrackEvent trackEvent) =>
        log is null ? DoneWithEvent : base.LogEvent(trackEvent);

    internal override Task<Result<TrackEventError>> LogEvent(
        string eventName, IDictionary<string, object?> eventData)
    {
        // Leaves before eventData is read; with a log, each pair becomes one Datum of the event
        // that is written.
        if (log is null)
            return DoneWithEvent;
        var builder = new TrackEventBuilder(eventName, "").SetEventType(EventType.Eventbus);
        foreach (var (key, value) in eventData)
            builder.Datum(key, value);
        return LogEvent(builder.Build());
    }

    public override Task<Result<LogEventsResult, LogEventsError>> LogEvents(IEnumerable<TrackEventBase> trackEvents)
    {
        if (log is not null)
            foreach (var each in trackEvents)
                log.Write(each);
        return DoneWithEvents;
    }

    public override Task<Result<LogEventsResult, LogEventsError>> LogEvents(IEnumerable<JTrackEvent> trackEvents) =>
        log is null ? DoneWithEvents : base.LogEvents(trackEvents);

    public override TrackCallFactoryBase GetTrackCallFactory() => Calls;

    public override long? InitializeAppLoadId(string action, bool analyticsTriggered) => null;

    public override long? RefreshAppLoadId(string action, bool analyticsTriggered) => null;

    private Task<Result> Report(TrackCallBase? call)
    {
        // Null means that recorder was null or that a set held a null entry, and both are skipped.
        // A call that isn't null comes by a path where log is set, which is what log! relies on.
        if (call is not null)
            log!.Write(new TrackEvent(call));
        return Done;
    }

    private Task<T> Report<T>(IEnumerable<TrackCallBase> calls, Task<T> done)
    {
        // Three calls give three records but the same prepared answer, which doesn't depend on
        // them. Without a log the sequence isn't enumerated, so a lazy one doesn't run.
        if (log is not null)
            foreach (var call in calls)
                Report(call);
        return done;
    }
}

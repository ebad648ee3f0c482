/*
 * Fetches the variables of one experiment through the QOM service and turns them into a T that
 * later callers share. GetConfigAsync keeps the running or finished task under a lock,
 * GetConfigAsyncInternal makes the request, and ParseQomResult checks the answer before a
 * subclass's ParseVariables sees it. A failure along this path is logged and ends as null.
 */
using System.Threading;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Mvt.Services.QOM;

/// <summary>Makes settings out of the variables of one experiment. They are fetched once; only after a failure the next
/// who asks has them fetched again.</summary>
public abstract class QomRemoteConfigProviderBase<T>
    where T : class
{
    private readonly QOMServiceBase qomService;
    private readonly Lock configTaskLock = new();
    private Task<T?>? configTask;

    protected QomRemoteConfigProviderBase(QOMServiceBase qomService, string experimentName)
    {
        Preconditions.NotNullOrEmpty(experimentName, "experimentName");
        Preconditions.NotNull(qomService, "qomService");
        this.qomService = qomService;
        ExperimentName = experimentName;
    }

    public string ExperimentName { get; }

    /// <summary>
    /// Environment, Attributes and MaxRetries are read when a fetch starts, so a change made after
    /// a success does not alter the kept result.
    /// </summary>
    public QOMEnvironment Environment { get; set; }

    public IReadOnlyDictionary<string, string>? Attributes { get; set; }

    public int MaxRetries { get; set; }

    /// <summary>Null after a failure.</summary>
    public virtual Task<T?> GetConfigAsync()
    {
        lock (configTaskLock)
        {
            // IsCompleted is tested first, so Result cannot block while the lock is held. A
            // running fetch is shared: ten callers at once cause one request, while a finished
            // null starts a new one.
            if (configTask is null || configTask is { IsCompleted: true, Result: null })
                configTask = GetConfigAsyncInternal();
            return configTask;
        }
    }

    protected abstract T ParseVariables(IReadOnlyDictionary<string, string> variables);

    private async Task<T?> GetConfigAsyncInternal()
    {
        try
        {
            return ParseQomResult(await qomService.Assignments(
                [ExperimentName], Attributes, null, Environment, false, null, false, MaxRetries, null));
        }
        catch (Exception e)
        {
            Log<QomRemoteConfigProviderBase<T>>.Error(
                e, "GetConfigAsyncInternal failed with exception for experiment {0}.", ExperimentName);
            return null;
        }
    }

    private T ParseQomResult(AssignmentsResult result)
    {
        // The throws in this method land in the catch of GetConfigAsyncInternal, so callers get
        // null and the reason goes to the log.
        if (result.Assignments is not { } assignments)
            throw new InvalidDataException($"ParseQomResponse {result.ErrorInfo}");
        if (!assignments.TryGetValue(ExperimentName, out var assignment))
            throw new InvalidDataException("ParseQomResponse missing experiment");
        return assignment.Variables is { } variables
            ? ParseVariables(variables)
            : throw new InvalidDataException($"ParseQomResponse {assignment.ErrorInfo}");
    }
}

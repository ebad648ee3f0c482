namespace Norvo.Core.Util;

/// <summary>What becomes of a batch's jobs when it is finished.</summary>
public enum BatchRetryType
{
    /// <summary>They are done with.</summary>
    None,

    /// <summary>They are queued again, as often as the settings allow.</summary>
    CountedRetry,

    /// <summary>They are queued again without end.</summary>
    UncountedRetry,
}

/// <summary>Handles a batch. The callback must be called once, when the batch is finished.</summary>
public delegate void RunJobDelegate<in T>(IEnumerable<T> jobs, Action callback);

/// <inheritdoc cref="RunJobDelegate{T}"/>
/// <param name="jobs">In the order they were added.</param>
/// <param name="callbackWithRetry">True asks for a counted retry.</param>
public delegate void RunJobRetryDelegate<in T>(IEnumerable<T> jobs, Action<bool> callbackWithRetry);

/// <inheritdoc cref="RunJobDelegate{T}"/>
public delegate void RunJobRetryTypeDelegate<in T>(IEnumerable<T> jobs, Action<BatchRetryType> callbackWithRetry);

namespace Norvo.Core.JLogger;

/// <summary>Thins out log entries: either each has the same chance, or each user is in or out for the whole run.
/// </summary>
public sealed class LogSampler(double sampleRate, bool sampleByUser)
{
    private string? lastUserId;

    /// <param name="userId">Without one the last user that was seen decides.</param>
    public bool IsSampled(string? userId)
    {
        if (!sampleByUser)
            return IsSampled(Random.Shared);
        lastUserId = userId ??= lastUserId;
        return userId is not null && IsSampled(new Random(userId.GetHashCode()));
    }

    private bool IsSampled(Random random) => random.NextDouble() <= sampleRate;
}

namespace Norvo.Mvt.Services.QOM;

/// <summary>How a request is repeated that took too long. Made by its <see cref="Builder"/>.</summary>
public sealed class QOMServiceSettings
{
    private QOMServiceSettings(Builder values)
    {
        RetryInitialDelaySeconds = values.RetryInitialDelaySeconds;
        RetryMultiplier = values.RetryMultiplier;
        MaxRetries = values.MaxRetries;
        RetryMaxDelaySeconds = values.RetryMaxDelaySeconds;
    }

    public TimeSpan RetryInitialDelaySeconds { get; }

    /// <summary>What each further wait is longer by.</summary>
    public double RetryMultiplier { get; }

    /// <summary>For callers that name no number.</summary>
    public int MaxRetries { get; }

    public TimeSpan RetryMaxDelaySeconds { get; }

    /// <inheritdoc cref="QOMServiceSettings"/>
    public sealed class Builder
    {
        public TimeSpan RetryInitialDelaySeconds { get; set; } = TimeSpan.FromSeconds(2);
        public double RetryMultiplier { get; set; } = 2;
        public int MaxRetries { get; set; }
        public TimeSpan RetryMaxDelaySeconds { get; set; } = TimeSpan.FromSeconds(10);

        public QOMServiceSettings Build() => new(this);
    }
}

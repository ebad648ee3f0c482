namespace Norvo.Core.Net;

/// <summary>Time-outs, retries and limits of everything that goes over the network. Made by its
/// <see cref="Builder"/>.</summary>
public sealed record NetSettings
{
    private NetSettings()
    {
    }

    public TimeSpan ActiveCheckTimeoutTimeSpan { get; private init; } = TimeSpan.FromSeconds(5);

    /// <summary>The pause after one check before the next.</summary>
    public TimeSpan PeriodicCheckDelayTimeSpan { get; private init; } = TimeSpan.FromSeconds(10);

    /// <summary>What is asked to learn whether the network works: the name of a host, or a full address.</summary>
    public string ActiveCheckUrl { get; private init; } = "localhost";

    public int ActiveCheckPort { get; private init; } = 80;

    /// <summary>The share of its time-out after which a request says that the network is slow.</summary>
    public float LagSignalThresholdFraction { get; private init; } = 0.5f;

    public TimeSpan DefaultTimeoutTimeSpan { get; private init; } = TimeSpan.FromSeconds(15);

    /// <summary>How long a request may stand still; zero is for ever.</summary>
    public TimeSpan DefaultProgressTimeoutTimeSpan { get; private init; }

    /// <summary>How often a request is sent again whose connection failed.</summary>
    public int MaxInternalErrorRetries { get; private init; } = 3;

    public int MaxConcurrentRequests { get; private init; } = 10;

    public TimeSpan WebQueueWaitForInternetTimeoutTimeSpan { get; private init; } = TimeSpan.FromSeconds(5);

    public sealed class Builder(NetSettings? settings = null)
    {
        private NetSettings values = settings ?? new();

        public TimeSpan ActiveCheckTimeoutTimeSpan
        {
            get => values.ActiveCheckTimeoutTimeSpan;
            set => values = values with { ActiveCheckTimeoutTimeSpan = value };
        }

        public TimeSpan PeriodicCheckDelayTimeSpan
        {
            get => values.PeriodicCheckDelayTimeSpan;
            set => values = values with { PeriodicCheckDelayTimeSpan = value };
        }

        public string ActiveCheckUrl
        {
            get => values.ActiveCheckUrl;
            set => values = values with { ActiveCheckUrl = value };
        }

        public int ActiveCheckPort
        {
            get => values.ActiveCheckPort;
            set => values = values with { ActiveCheckPort = value };
        }

        public float LagSignalThresholdFraction
        {
            get => values.LagSignalThresholdFraction;
            set => values = values with { LagSignalThresholdFraction = value };
        }

        public TimeSpan DefaultTimeoutTimeSpan
        {
            get => values.DefaultTimeoutTimeSpan;
            set => values = values with { DefaultTimeoutTimeSpan = value };
        }

        public TimeSpan DefaultProgressTimeoutTimeSpan
        {
            get => values.DefaultProgressTimeoutTimeSpan;
            set => values = values with { DefaultProgressTimeoutTimeSpan = value };
        }

        public int MaxInternalErrorRetries
        {
            get => values.MaxInternalErrorRetries;
            set => values = values with { MaxInternalErrorRetries = value };
        }

        public int MaxConcurrentRequests
        {
            get => values.MaxConcurrentRequests;
            set => values = values with { MaxConcurrentRequests = value };
        }

        public TimeSpan WebQueueWaitForInternetTimeoutTimeSpan
        {
            get => values.WebQueueWaitForInternetTimeoutTimeSpan;
            set => values = values with { WebQueueWaitForInternetTimeoutTimeSpan = value };
        }

        public NetSettings Build() => values;
    }
}

using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Mvt.Services.Common;

/// <summary>Whom a service client speaks for, where its requests go and how. Made by its <see cref="Builder"/>.
/// </summary>
public sealed class ServicesSettings
{
    private ServicesSettings(Builder values)
    {
        NorvoAppId = values.NorvoAppId;
        NorvoServiceUrl = values.NorvoServiceUrl!;
        ServiceTimeoutTimeSpan = values.ServiceTimeoutTimeSpan;
        ThreadDispatcher = values.ThreadDispatcher;
        MinimumCompressionLength = values.MinimumCompressionLength;
        NorvoServicesEnvironment = values.NorvoServicesEnvironment;
        AllowNullHttpResponses = values.AllowNullHttpResponses;
        TimeoutExcludesPreparationTasks = values.TimeoutExcludesPreparationTasks;
        ForceInternalAuth = values.ForceInternalAuth;
    }

    public static IReadOnlyDictionary<NorvoServicesEnvironment, string> NorvoServicesUrls =>
        Enum.GetValues<NorvoServicesEnvironment>().ToDictionary(each => each, Deployment.ServicesUrl);

    public string? NorvoAppId { get; }

    /// <summary>The paths of requests are put right behind it, so it ends with a slash.</summary>
    public string NorvoServiceUrl { get; }

    /// <summary>Zero is no time-out.</summary>
    public TimeSpan ServiceTimeoutTimeSpan { get; }

    /// <summary>Where the time-out runs.</summary>
    public ThreadDispatcherBase? ThreadDispatcher { get; }

    /// <summary>Bodies from so many bytes on are compressed, with null none.</summary>
    public uint? MinimumCompressionLength { get; set; }

    public NorvoServicesEnvironment NorvoServicesEnvironment { get; set; }

    /// <summary>Whether an answer without a text is one.</summary>
    public bool AllowNullHttpResponses { get; }

    /// <summary>Gives every attempt of a request the whole time.</summary>
    public bool TimeoutExcludesPreparationTasks { get; set; }

    /// <summary>Has requests speak for the app, not for the player.</summary>
    public bool ForceInternalAuth { get; set; }

    /// <inheritdoc cref="ServicesSettings"/>
    public sealed class Builder
    {
        public Builder()
        {
        }

        public Builder(ServicesSettings settings)
        {
            NorvoAppId = settings.NorvoAppId;
            NorvoServiceUrl = settings.NorvoServiceUrl;
            ServiceTimeoutTimeSpan = settings.ServiceTimeoutTimeSpan;
            ThreadDispatcher = settings.ThreadDispatcher;
            MinimumCompressionLength = settings.MinimumCompressionLength;
            NorvoServicesEnvironment = settings.NorvoServicesEnvironment;
            AllowNullHttpResponses = settings.AllowNullHttpResponses;
            TimeoutExcludesPreparationTasks = settings.TimeoutExcludesPreparationTasks;
            ForceInternalAuth = settings.ForceInternalAuth;
        }

        public string? NorvoAppId { get; set; }

        /// <summary>Null for the address of the environment.</summary>
        public string? NorvoServiceUrl { get; set; }

        public TimeSpan ServiceTimeoutTimeSpan { get; set; } = Deployment.Timeout;

        public ThreadDispatcherBase? ThreadDispatcher { get; set; }

        public uint? MinimumCompressionLength { get; set; } = 512;

        public NorvoServicesEnvironment NorvoServicesEnvironment { get; set; }

        public bool AllowNullHttpResponses { get; set; }

        public bool TimeoutExcludesPreparationTasks { get; set; }

        public bool ForceInternalAuth { get; set; }

        /// <summary>Another address than that of the environment is meant so.</summary>
        public bool AllowCustomServiceUrl { get; set; }

        /// <summary>Says in the log what seems wrong, and builds all the same.</summary>
        public ServicesSettings Build()
        {
            Preconditions.NotNull(NorvoAppId, "ServicesSettings.NorvoAppId");
            Preconditions.True(
                ServiceTimeoutTimeSpan >= TimeSpan.Zero, "ServiceTimeoutTimeSpan is negative.");
            var usual = Deployment.ServicesUrl(NorvoServicesEnvironment);
            if (string.IsNullOrEmpty(NorvoServiceUrl))
                NorvoServiceUrl = usual;
            else if (!AllowCustomServiceUrl && NorvoServiceUrl != usual)
                Log<ServicesSettings>.Warn(
                    "ServiceSettings.Build(): NorvoServiceUrl={0} does not match {1}.",
                    NorvoServiceUrl, NorvoServicesEnvironment);
            return new(this);
        }
    }
}

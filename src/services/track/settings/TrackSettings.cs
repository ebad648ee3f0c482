/*
 * Holds the options of the tracking service, which can't be set again once the object is made. The
 * nested Builder collects them; its Build checks that there is a builder for the batches, and the
 * private constructor then has that one build its own part. A Builder made from finished settings
 * goes the other way and turns the batch settings back into a builder.
 */
using Norvo.Core.ErrorHandling;
using Norvo.Mvt.Services.QOM;

namespace Norvo.Mvt.Services.Track;

/// <summary>What the program tells the tracking service. Made by its <see cref="Builder"/>.</summary>
public sealed class TrackSettings
{
    private TrackSettings(Builder values)
    {
        // Builder.Build has made sure that the inner builder isn't null, but that one may still
        // refuse its values and return null; the other settings are kept all the same.
        BatchedTrackSettings = values.BatchedTrackSettings!.Build();
        StoragePath = values.StoragePath;
        AppVersion = values.AppVersion;
        InitializeForServer = values.InitializeForServer;
        TrackHeartbeatIntervalSecs = values.TrackHeartbeatIntervalSecs;
        QOMEnvironment = values.QOMEnvironment;
    }

    public BatchedTrackSettings? BatchedTrackSettings { get; }

    /// <summary>Where reports are kept that wait; without it they are lost at the end.</summary>
    public string? StoragePath { get; }

    public string? AppVersion { get; }

    public bool InitializeForServer { get; }

    public int TrackHeartbeatIntervalSecs { get; }

    public QOMEnvironment QOMEnvironment { get; }

    /// <inheritdoc cref="TrackSettings"/>
    public sealed class Builder
    {
        public Builder()
        {
        }

        public Builder(TrackSettings settings)
        {
            // Without batch settings the property stays null, and Build gives null until a builder
            // is set. Otherwise a new builder takes over the values.
            if (settings.BatchedTrackSettings is { } batched)
                BatchedTrackSettings = new(batched);
            StoragePath = settings.StoragePath;
            AppVersion = settings.AppVersion;
            InitializeForServer = settings.InitializeForServer;
            TrackHeartbeatIntervalSecs = settings.TrackHeartbeatIntervalSecs;
            QOMEnvironment = settings.QOMEnvironment;
        }

        public BatchedTrackSettings.Builder? BatchedTrackSettings { get; set; }
        public string? StoragePath { get; set; }
        public string? AppVersion { get; set; }
        public bool InitializeForServer { get; set; }
        public int TrackHeartbeatIntervalSecs { get; set; } = TrackServiceConstants.TrackHeartbeatDefaultIntervalSecs;
        public QOMEnvironment QOMEnvironment { get; set; }

        /// <summary>Null, and in the log why, without settings for the batches.</summary>
        public TrackSettings? Build() =>
            Preconditions.NotNull(BatchedTrackSettings, "TrackSettings") ? new(this) : null;
    }
}

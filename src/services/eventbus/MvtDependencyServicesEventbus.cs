/*
 * Registers the event bus: default settings, the service on top of TrackServiceBase, and a
 * decorator that copies the bus settings into those of the tracking service.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Eventbus;

public sealed class MvtDependencyServicesEventbus : Core.Mvt.Dependency<MvtDependencyServicesTrack>
{
    public override void Init(Core.Mvt.Builder builder)
    {
        KnownTypes.Add(typeof(PackageInfo));
        builder.SetFactory(_ => new EventbusSettings());
        builder.AddDecorator<BatchedTrackSettings.Builder>((services, track) =>
        {
            var settings = services.Get<EventbusSettings>();
            // Replaces what the track builder held here, so changes belong in EventbusSettings.
            // Any environment but Sandbox becomes Live.
            track.EventbusSettings = new()
            {
                Environment = settings.Environment == EventbusEnvironment.Sandbox
                    ? EventbusEnvironmentTemp.Sandbox
                    : EventbusEnvironmentTemp.Live,
                BatcherSettings = settings.BatcherSettings,
            };
            return track;
        });
        builder.SetFactory<EventbusServiceBase>(services => new EventbusService(services.Get<TrackServiceBase>()));
    }
}

/*
 * Builds one container from the engine, net, identity, eventbus and log packages, and checks that
 * their services can be had from it and share their settings. The application has to outlive the
 * container: the finally block stops the container first, and the using disposes the application
 * after that.
 */
using Engine;
using Norvo.Core;
using Norvo.Core.EngineUtil;
using Norvo.Core.Net;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Eventbus;
using Norvo.Mvt.Services.Identity;
using Norvo.Mvt.Services.Log;
using Norvo.Mvt.Services.Track;

namespace Norvo.Mvt.Services.Tests;

public class PackagesTests
{
    [Fact]
    public void AContainerHasOneClientForAllServices()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var builder = new Core.Mvt.Builder(new(Deployment.AppId, "1.0"));
        builder.Register<MvtDependencyCoreUtilEngine>();
        builder.Register<MvtDependencyCoreNetEngine>();
        builder.Register<MvtDependencyServicesIdentity>();
        builder.Register<MvtDependencyServicesEventbus>();
        builder.Register<MvtDependencyServicesLog>();
        builder.SetFactory(_ => new EventbusSettings { Environment = EventbusEnvironment.Sandbox });
        var mvt = builder.Build(validateDependencyUnions: true);
        try
        {
            Assert.IsType<IdentityService>(mvt.Get<IdentityServiceBase>());
            Assert.Equal(Deployment.AppId, mvt.Get<ServiceClientBase>().Settings!.NorvoAppId);
            // The sandbox was chosen only in the EventbusSettings factory above, so this shows
            // that the tracking settings take it from there.
            Assert.Equal(
                EventbusEnvironmentTemp.Sandbox,
                mvt.Get<TrackSettings>().BatchedTrackSettings!.EventbusSettings!.Environment);
            // No session is set and no server started, yet the event completes and both log
            // entries get a result.
            Assert.True(mvt.Get<EventbusServiceBase>().LogEvent("a", new Dictionary<string, object?>()).IsCompleted);
            Assert.Equal(2, mvt.Get<LogServiceBase>().Log([new("error", []), new("info", [])], null)
                .Result.EntryResults!.Count);
            Assert.Contains(MvtReleaseInfo.GetInfo().Packages, package => package.Id == "CT");
        }
        finally
        {
            PlatformHost.Stop(mvt);
        }
    }
}

using Engine;
using Norvo.Core;
using Norvo.Core.EngineUtil;
using Norvo.Core.Net;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Identity;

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
        var mvt = builder.Build(validateDependencyUnions: true);
        try
        {
            Assert.IsType<IdentityService>(mvt.Get<IdentityServiceBase>());
            Assert.Equal(Deployment.AppId, mvt.Get<ServiceClientBase>().Settings!.NorvoAppId);
            Assert.Contains(MvtReleaseInfo.GetInfo().Packages, package => package.Id == "CT");
        }
        finally
        {
            PlatformHost.Stop(mvt);
        }
    }
}

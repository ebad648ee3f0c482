/*
 * Builds the services from their registrations, with settings that disable shared sign-on, and
 * checks what comes out.
 */
using Norvo.Core.EngineUtil;

namespace Norvo.Authentication.Tests;

public class PackageTests : AuthenticationTest
{
    [Fact]
    public void AGameMayKeepItsSignInToItself()
    {
        var builder = new Core.Mvt.Builder(new("7", "1.0"));
        builder.Register<MvtDependencyCoreUtilEngine>();
        builder.Register<MvtDependencyAuthentication>();
        builder.SetFactory(_ => new AuthenticationFlowSettings.Builder(Callbacks) { DisableSso = true }.Build());
        using var services = builder.Build(validateDependencyUnions: true);

        // Both types must lead to one object, or their users would work with separate flows.
        Assert.Same(services.Get<AuthenticationFlow>(), services.Get<AuthenticationFlowBase>());
        Assert.IsType<SsoTokenStoreNoOp>(services.Get<SsoTokenStoreBase>());
    }
}

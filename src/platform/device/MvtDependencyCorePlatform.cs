namespace Norvo.Core.Platform;

public sealed class MvtDependencyCorePlatform : Mvt.Dependency
{
    public override void Init(Mvt.Builder builder) =>
        builder.SetFactory(_ => new DeviceInfoBuilder().BuildCaching());
}

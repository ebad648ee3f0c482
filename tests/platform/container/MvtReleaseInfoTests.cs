namespace Norvo.Core.Tests.Container;

public class MvtReleaseInfoTests
{
    [Fact]
    public void ReportsNameThePackagesThatAreThere()
    {
        var info = MvtReleaseInfo.GetInfo();

        Assert.Equal("2026-1-0", info.VersionStatString);
        Assert.Equal(19, info.Packages.Count);
        Assert.StartsWith("AS-2.0.2;AU-2026.1.0;", info.PackageStatString);
    }
}

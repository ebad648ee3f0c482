/*
 * Prints the version string and then the package string, both exactly as MvtReleaseInfo supplies
 * them, and returns 0.
 */
using Norvo.Core;

namespace Tools.Kit;

public static class ReleaseCommand
{
    public static readonly ToolCommand Command = new(
        "release", "", "the version and the packages, as reports name them", Run);

    private static int Run(string[] args)
    {
        var info = MvtReleaseInfo.GetInfo();
        Console.WriteLine(info.VersionStatString);
        Console.WriteLine(info.PackageStatString);
        return 0;
    }
}

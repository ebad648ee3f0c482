using System.Runtime.CompilerServices;

// There is one main application at a time.
[assembly: Xunit.v3.Parallelization(Mode = Xunit.Sdk.ParallelMode.None)]

namespace Norvo.Core.Tests;

internal static class Setup
{
    [ModuleInitializer]
    public static void Start() => PlatformHost.Start();
}

using Engine;
using Norvo.Core.EngineUtil;
using Norvo.Core.JLogger;
using Norvo.Core.Net;
using Norvo.Core.Platform;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core;

/// <summary>Starts and ends the services of the platform, as often in one process as anybody likes.</summary>
public static class PlatformHost
{
    /// <summary>Makes our classes known by name. It comes before everything else, the first log line included: a name
    /// that was looked up in vain stays missing.</summary>
    public static void Start() => KnownTypes.Add(
        typeof(EngineConsoleAppender),
        typeof(EngineThreadDispatcher),
        typeof(EngineTaskUtil),
        typeof(DeviceInfoDesktop),
        typeof(MvtDependencyCoreUtilEngine),
        typeof(Build.PackageInfo),
        typeof(CustomCoroutines.Engine.PackageInfo),
        typeof(EngineUtil.PackageInfo),
        typeof(JLogger.Engine.PackageInfo),
        typeof(Net.PackageInfo),
        typeof(Net.Engine.PackageInfo),
        typeof(Performance.PackageInfo),
        typeof(Platform.PackageInfo),
        typeof(Platform.Engine.PackageInfo),
        typeof(Tasks.Engine.PackageInfo),
        typeof(WebSocket.PackageInfo),
        typeof(WebSocket.Engine.PackageInfo));

    /// <summary>A container with the services of the platform, and those that are added.</summary>
    public static Mvt BuildCore(MvtSettings settings, Action<Mvt.Builder>? add = null)
    {
        var builder = new Mvt.Builder(settings);
        builder.Register<MvtDependencyCoreUtilEngine>();
        builder.Register<MvtDependencyCoreNetEngine>();
        builder.Register<MvtDependencyCorePlatform>();
        add?.Invoke(builder);
        return builder.Build(validateDependencyUnions: true);
    }

    /// <summary>Builds it when the application starts and stops it when that ends.</summary>
    public static void BuildCoreFor(Application application, MvtSettings settings) =>
        application.Lifecycle.Started += () =>
        {
            var mvt = BuildCore(settings);
            application.Lifecycle.Destroyed += () => Stop(mvt);
        };

    /// <summary>After it another container can be built in the same process.</summary>
    public static void Stop(Mvt mvt)
    {
        mvt.Dispose();
        PluginCallbackBridge.Instance.Clear();
        TaskUtil.Cleanup();
    }
}

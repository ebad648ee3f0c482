using Engine;
using Norvo.Core.Util;

namespace Norvo.Core.EngineUtil;

/// <summary>Puts the main thread and the stored preferences in the place of the core's own.</summary>
public sealed class MvtDependencyCoreUtilEngine : Mvt.Dependency<MvtDependencyCoreUtil>
{
    public override void Init(Mvt.Builder builder)
    {
        builder.SetFactory<ThreadDispatcherBase>(_ => new EngineThreadDispatcher());
        builder.SetFactory<PreferencesBase>(_ => new EnginePreferences());
        builder.SetFactory(_ => new SecretStore(Application.Main.Folder));
    }
}

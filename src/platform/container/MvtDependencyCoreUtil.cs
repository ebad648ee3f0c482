namespace Norvo.Core.Util;

public sealed class MvtDependencyCoreUtil : Mvt.Dependency
{
    public override void Init(Mvt.Builder builder)
    {
        builder.SetFactory<ThreadDispatcherBase>(_ => new SingleThreadDispatcher());
        builder.SetFactory<PreferencesBase>(_ => new InMemoryPreferences());
        builder.SetFactory(_ => new SecretStore(null));
        builder.SetFactory(_ => new ApplicationLifecycle());
        builder.SetFactory<IApplicationLifecycleProducer>(services => services.Get<ApplicationLifecycle>());
        builder.SetFactory<IApplicationLifecycleConsumer>(services => services.Get<ApplicationLifecycle>());
        builder.SetFactory(services => services.Get<ThreadDispatcherBase>().GenerateHeartBeat());
    }
}

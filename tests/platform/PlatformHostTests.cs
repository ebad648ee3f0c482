using Engine;
using Norvo.Core.EngineUtil;
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests;

public class PlatformHostTests
{
    private static readonly MvtSettings Settings = new("7", "1.0");

    [Fact]
    public void ItCanStartAnewAsOftenAsWantedWhileWorkIsGoingOn()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        Restart();
        var afterTheFirst = application.Loop.Count;
        for (var run = 0; run < 50; run++)
            Restart();

        Assert.Equal(afterTheFirst, application.Loop.Count);
        Assert.Equal(0, application.Loop.Routines.Count);

        void Restart()
        {
            var mvt = PlatformHost.BuildCore(Settings);
            mvt.Get<IHeartBeat>().HeartBeat += () => { };
            mvt.Get<ThreadDispatcherBase>().StartTimer(TimeSpan.FromHours(1), () => { });
            TaskUtil.Delay(TimeSpan.FromHours(1));
            EngineTaskUtil.RunEngineCoroutine(Endless());
            application.Loop.Tick(0);
            PlatformHost.Stop(mvt);
            application.Loop.Tick(0);
        }
    }

    [Fact]
    public void DelaysEndOnTheDispatcherOfTheContainerWhileThatLives()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var mvt = PlatformHost.BuildCore(Settings);
        Assert.IsType<EngineThreadDispatcher>(mvt.Get<ThreadDispatcherBase>());

        foreach (var end in (Action[])[() => { }, mvt.Dispose, () => PlatformHost.Stop(mvt)])
        {
            end();
            var thread = 0;
            application.Loop.RunUntil(TaskUtil.Delay(TimeSpan.FromMilliseconds(1))
                .Callback(_ => thread = Environment.CurrentManagedThreadId));
            Assert.Equal(Environment.CurrentManagedThreadId, thread);
        }
    }

    [Fact]
    public void ABuildThatFailsLeavesNothingThatTicks()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var before = application.Loop.Count;
        var builder = new Mvt.Builder(Settings);
        builder.Register<MvtDependencyCoreUtilEngine>();
        builder.SetFactory<string>(services => services.Get<Version>().ToString());
        builder.SetFactory(services => new Version(services.Get<string>()));

        var error = Assert.Throws<InvalidOperationException>(() => builder.Build(validateDependencyUnions: true));

        Assert.EndsWith("Version -> String -> String", error.Message);
        application.Loop.Tick(0);
        Assert.Equal(before, application.Loop.Count);
    }

    private static IEnumerator<Wait?> Endless()
    {
        while (true)
            yield return null;
    }
}

/*
 * Checks that a Lifecycle raises each event once per change and in order, even past a subscriber
 * that throws. Repeated calls add nothing; End on a running life pauses it before it quits, and
 * after that SetPaused is ignored.
 */
namespace Engine.Tests;

public class LifecycleTests
{
    [Fact]
    public void EachPartComesOnceAndInOrder()
    {
        var life = new Lifecycle();
        var seen = new List<string>();
        life.Started += () => seen.Add("started");
        life.Paused += () => throw new InvalidOperationException("a subscriber that fails");
        life.Paused += () => seen.Add("pause");
        life.Resumed += () => seen.Add("resume");
        life.Quit += () => seen.Add("quit");
        life.Destroyed += () => seen.Add("destroyed");

        life.Start();
        life.SetPaused(true);
        life.SetPaused(true);
        life.SetPaused(false);
        life.End();
        life.End();
        life.SetPaused(false);

        Assert.Equal(["started", "pause", "resume", "pause", "quit", "destroyed"], seen);
    }
}

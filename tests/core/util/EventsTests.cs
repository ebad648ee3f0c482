/*
 * Tests the event helpers: calling subscribers safely, the update handlers of the application
 * lifecycle and the announcement of changed properties. Subscribers write what they hear to heard,
 * so its order shows who was called when. The Fails methods throw, to show that one bad subscriber
 * does not silence those after it.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class EventsTests
{
    private readonly List<string> heard = [];
    private readonly RecordingLogger log = new();

    [Fact]
    public void AFailingSubscriberIsLoggedAndTheOthersStillHear()
    {
        Action<int> handlers = value => heard.Add($"first {value}");
        handlers += Fails;
        handlers += value => heard.Add($"third {value}");

        // Calling the delegate directly would stop at the first exception, so the handlers have to
        // be called one by one for the third to hear.
        EventsUtil.SafeInvoke(handlers, log, 7);

        Assert.Equal(["first 7", "third 7"], heard);
        Assert.Equal(
            ["Error: Encountered exception in event handler: Norvo.Core.Tests.Util.EventsTests.Fails. [no]"],
            log.Entries);
    }

    [Fact]
    public void UpdateHandlersHearAfterTheEventAndMayLeaveMeanwhile()
    {
        var lifecycle = new ApplicationLifecycle();
        // Registered two times, this handler removes itself while the handlers are being run. Both
        // calls still happen in that update, and none is left for the next.
        void Twice(float time)
        {
            heard.Add($"handler {time}");
            lifecycle.RemoveUpdateHandler(Twice);
        }
        lifecycle.AddUpdateHandler(Twice);
        lifecycle.AddUpdateHandler(Fails);
        lifecycle.AddUpdateHandler(Twice);
        // Subscribed last but heard first, because the event is raised before the handlers are
        // called.
        lifecycle.Updated += time => heard.Add($"event {time}");

        lifecycle.Update(1);
        lifecycle.Update(2);

        Assert.Equal(["event 1", "handler 1", "handler 1", "event 2"], heard);
    }

    [Fact]
    public void OnlyARealChangeIsAnnounced()
    {
        var notifier = new PropertyUpdatedNotifier<string>();
        notifier.PropertyUpdated += (_, change) => heard.Add(change.Property);
        var name = "Ada";

        // An equal value gives false and no event. The variable goes in by reference, so the
        // notifier itself stores the new value when there is a change.
        Assert.False(notifier.TryNotifyPropertyUpdated(ref name, "Ada", "name"));
        Assert.True(notifier.TryNotifyPropertyUpdated(ref name, "Bea", "name"));

        Assert.Equal("Bea", name);
        Assert.Equal(["name"], heard);
    }

    private static void Fails(int value) => throw new InvalidOperationException("no");

    private static void Fails(float value) => throw new InvalidOperationException("no");
}

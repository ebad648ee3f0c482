/*
 * Checks how events reach their handlers by name, in the order of registration, and what happens
 * when handlers change or fail during a firing. Hear notes each call in the shared list, which the
 * tests then compare. The last test uses GameEventManager, which treats failures differently.
 */
using Tqv.Game.Managers;

namespace Tqv.Tests.Shell;

public class EventManagerTests
{
    private readonly EventManager bus = new();
    private readonly List<string> heard = [];

    /// <summary>
    /// Removing the handler once leaves the other registration, which hears the null firing.
    /// "Event" with a capital is a different name and reaches nobody.
    /// </summary>
    [Fact]
    public void A_handler_registered_twice_is_called_twice_and_leaves_one_at_a_time()
    {
        bus.RegisterEventHandler("event", Hear);
        bus.RegisterEventHandler("event", Hear);
        bus.FireEvent("event", 7);
        bus.UnRegisterEventHandler("event", Hear);
        bus.FireEvent("event", null);
        bus.FireEvent("Event", 7);

        Assert.Equal(["event 7", "event 7", "event -"], heard);
    }

    [Fact]
    public void Handlers_may_come_and_go_during_a_firing()
    {
        bus.RegisterEventHandler("event", Once);
        bus.RegisterEventHandler("event", Hear);
        bus.RegisterEventHandler("event", Gone);

        // Once removes itself and Gone while the event is fired. Gone is not called any more,
        // although it was there at the start, and the handler added meanwhile has to wait for the
        // next firing.
        bus.FireEvent("event");
        Assert.Equal(["once", "event -"], heard);
        bus.FireEvent("event");
        Assert.Equal(["once", "event -", "event -", "late"], heard);

        void Once(string eventId, object[]? data)
        {
            heard.Add("once");
            bus.UnRegisterEventHandler(eventId, Once);
            bus.UnRegisterEventHandler(eventId, Gone);
            bus.RegisterEventHandler(eventId, (_, _) => heard.Add("late"));
        }

        void Gone(string eventId, object[]? data) => heard.Add("gone");
    }

    [Fact]
    public void A_failure_ends_the_firing_and_reaches_whoever_fired()
    {
        bus.RegisterEventHandler("event", Hear);
        bus.RegisterEventHandler("event", (_, _) => throw new InvalidOperationException());
        bus.RegisterEventHandler("event", Hear);

        Assert.Throws<InvalidOperationException>(() => bus.FireEvent("event"));
        // Only the handler before the failing one was called. The one after it is not reached.
        Assert.Single(heard);
    }

    [Fact]
    public void On_the_games_bus_a_failure_holds_up_nobody()
    {
        var events = new GameEventManager();
        events.RegisterEventHandler("event", (_, _) => throw new InvalidOperationException());
        events.RegisterEventHandler("event", Hear);

        // Here the exception doesn't reach the caller, and the handler registered after the
        // failing one is still called.
        events.FireEvent("event");

        Assert.Single(heard);
    }

    /// <summary>
    /// Notes only the first item of the data, or "-" when there is none.
    /// </summary>
    private void Hear(string eventId, object[]? data) => heard.Add($"{eventId} {data?.FirstOrDefault() ?? "-"}");
}

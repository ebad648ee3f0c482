/*
 * Checks the order and fault tolerance of events whose listeners come partly from code and partly
 * from stored calls that name a target and a member. The stored calls set members of one label,
 * and since the label tells only real changes of its text, the list shows which calls took effect
 * and when.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;

namespace Norvo.UI.Tests;

public class QuickEventTests
{
    private readonly JText label = new();
    private readonly List<string> seen = [];

    public QuickEventTests()
    {
        _ = new Node { Components = [label] };
        label.OnTextChanged += () => seen.Add(label.text!);
    }

    [Fact]
    public void ListenersInCodeComeFirstThenThoseWithTheEventsArgument()
    {
        var happened = new QuickStringEvent
        {
            persistentCalls = [Call("text", "stored"), Call("text", null, isDynamic: true)],
        };
        happened.AddListener(text => seen.Add($"code {text}"));

        happened.Invoke("given");
        // Indexes out of range are pulled to the nearest end: -5 switches off the first call,
        // "stored", which is why nothing follows "again".
        happened.SetPersistentListenerState(-5, false);
        happened.Invoke("again");

        Assert.Equal(["code given", "given", "stored", "code again", "again"], seen);
        Assert.Equal("text", happened.GetPersistentMemberName(99));
        Assert.Null(new QuickEvent().GetPersistentTarget(0));
    }

    [Fact]
    public void AStoredListenerThatDoesNotFitKeepsNoOtherFromRunning()
    {
        var dead = new Node();
        dead.Destroy();
        var happened = new QuickEvent
        {
            persistentCalls =
            [
                Call("Destroy", null), Call("fontSize", "wrong kind"),
                new() { target = dead, memberName = "Active" }, Call("text", "heard"),
            ],
        };

        happened.Invoke();

        Assert.Equal(["heard"], seen);
    }

    /// <summary>
    /// With isDynamic the call receives what Invoke was given, and the argument stored here is not
    /// used.
    /// </summary>
    private QuickPersistentCall Call(string member, string? argument, bool isDynamic = false) => new()
    {
        target = label, memberName = member, isDynamic = isDynamic,
        argument = new() { supportedType = QuickSupportedTypes.String, stringArgument = argument },
    };
}

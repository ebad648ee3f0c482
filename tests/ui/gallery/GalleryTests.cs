/*
 * Runs the entries of the gallery through GalleryCheck and also tests that checker itself.
 * FaultsOf builds an entry, runs its named steps and returns one line per fault, so an empty
 * result means success. TestEntry wraps a delegate, which lets a test hand the checker an exhibit
 * with a known fault.
 */
using Engine;
using Norvo.GameEngine.UI.Emojis;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class GalleryTests
{
    private static readonly TextStyle Middle = TextStyles.Body with { Horizontal = TextAlign.Center };

    /// <summary>
    /// The emoji manager is static, and JEmojiManagerTests gives it a small set of its own, so the
    /// full set is loaded again before each test.
    /// </summary>
    public GalleryTests() =>
        JEmojiManager.Init(JEmojiAsset.Read(Content.PathTo("emojis/Emojis.txt")), Content.PathTo("emojis/"));

    public static TheoryData<string> Names => [.. GalleryTable.Entries.Select(entry => entry.Name)];

    [Theory]
    [MemberData(nameof(Names))]
    public void EveryEntryAndStepRunsAndKeepsItsTextsInPlace(string name)
    {
        var faults = string.Join('\n', GalleryCheck.FaultsOf(GalleryTable.Find(name)!));

        Assert.True(faults.Length == 0, faults);
    }

    /// <summary>
    /// The card is 200 wide. A box of 60 is too narrow unless the text may be shortened or shrunk,
    /// and a text that begins 150 left of the card is cut by its edge. A text wholly beside the
    /// card, or cut by a scroll area, counts as no fault. The cases are functions so that a step
    /// gets a fresh node when it runs.
    /// </summary>
    public static TheoryData<Func<Node>, bool> Labels => new()
    {
        { () => Label(0, 200, Middle), false },
        { () => Label(0, 60, Middle), true },
        { () => Label(0, 60, Middle with { Ellipsis = true }), false },
        { () => Label(0, 60, Middle with { SmallestSize = 4 }), false },
        { () => Label(-150, 500, Middle with { Horizontal = TextAlign.Start }), true },
        { () => Label(220, 200, Middle), false },
        { () => new ScrollArea { Box = SKRect.Create(0, 0, 200, 50), Content = Label(0, 200, Middle) }, false },
    };

    [Theory]
    [MemberData(nameof(Labels), DisableDiscoveryEnumeration = true)]
    public void ATextThatLeavesItsPlaceIsFound(Func<Node> label, bool isFault)
    {
        var faults = GalleryCheck.FaultsOf(new TestEntry(exhibit =>
        {
            exhibit.Step("any", () => exhibit.Stage.Default.Page.Add(label()));
            return new();
        }));

        Assert.Equal(isFault ? ["test/any at scale 1: \"Some words\" leaves its place in Card"] : [], faults);
    }

    [Fact]
    public void AStepThatFailsIsNamed()
    {
        var faults = GalleryCheck.FaultsOf(new TestEntry(exhibit =>
        {
            exhibit.Step("three solved", () => throw new InvalidOperationException("No."));
            return new();
        }));

        // An exception inside a step is caught and becomes a fault under the entry and step name,
        // with spaces turned into hyphens. Only the start is compared, as more text may follow the
        // message.
        Assert.StartsWith("test/three-solved at scale 1: System.InvalidOperationException: No.", Assert.Single(faults));
    }

    private static Card Label(float left, float width, TextStyle style) => new()
    {
        Box = SKRect.Create(300, 300, 200, 100),
        Children = [new Text("Some words", style) { Box = SKRect.Create(left, 0, width, 100) }],
    };

    private sealed class TestEntry(Func<Exhibit, Node> build) : GalleryEntry("test", "tests")
    {
        public override Node Build(Exhibit exhibit) => build(exhibit);
    }
}

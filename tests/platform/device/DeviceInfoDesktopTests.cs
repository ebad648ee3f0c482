/*
 * Checks the facts that DeviceInfoBuilder gathers, with a main Application in place and without
 * one. ReadIdentifier plays one start of an installation: it opens the data folder of that name,
 * makes an application over it, reads the identifier and closes both again. Log lines are captured
 * throughout, since the fallback to neutral facts announces itself there.
 */
using Engine;
using Engine.Tests;
using Norvo.Core.Platform;

namespace Norvo.Core.Tests.Device;

public sealed class DeviceInfoDesktopTests : IDisposable
{
    private readonly TestFolder folder = new();
    private readonly CapturedLog log = new();

    public void Dispose()
    {
        log.Dispose();
        folder.Dispose();
    }

    [Fact]
    public void AnInstallationKeepsItsIdentifier()
    {
        var first = ReadIdentifier("one");
        Assert.True(Guid.TryParseExact(first, "D", out _));
        Assert.Equal(first, ReadIdentifier("one"));
        Assert.NotEqual(first, ReadIdentifier("two"));
    }

    [Fact]
    public void EveryFactHasAnAnswer()
    {
        using var application = new Application(null, _ => { }).MakeMain();
        var facts = new DeviceInfoBuilder().BuildCaching();

        // Walks the properties by reflection, so a fact added to DeviceInfoBase is checked without
        // a change here.
        Assert.All(typeof(DeviceInfoBase).GetProperties(), fact => Assert.NotNull(fact.GetValue(facts)));
        Assert.True(facts.DeviceMemoryMB > facts.CurrentMemoryMB);
        Assert.Empty(log.Lines);
    }

    [Fact]
    public void WithoutAPlatformTheFactsAreNeutral()
    {
        var facts = new DeviceInfoBuilder().BuildCaching();

        Assert.Equal(("", "Unknown", -1), (facts.PersistentDataPath, facts.DeviceModel, facts.RemainingMemoryMB));
        // Read twice from one object: even without an application the identifier must hold for as
        // long as the facts are kept.
        Assert.Equal(facts.DeviceUniqueIdentifier, facts.DeviceUniqueIdentifier);
        Assert.Equal(
            ["Warn: Attempt to reflect Norvo.Core.Platform.DeviceInfoDesktop failed.  Returning DeviceInfoDefault."],
            log.Lines);
    }

    private string ReadIdentifier(string name)
    {
        using var data = DataFolder.Open(Path.Combine(folder.Path, name));
        using var application = new Application(data, _ => { }).MakeMain();
        return new DeviceInfoBuilder().BuildCaching().DeviceUniqueIdentifier;
    }
}

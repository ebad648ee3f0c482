/*
 * Checks that EnginePreferences returns what was set, and in which form it is kept. Values go in
 * through preferences and are read both there and from application.Preferences, which shows the
 * stored number or text. Empty keys and unreadable texts must end in a log line and the caller's
 * default, not in an exception.
 */
using Engine;
using Norvo.Core.EngineUtil;

namespace Norvo.Core.Tests.EngineUtil;

public sealed class EnginePreferencesTests : IDisposable
{
    private readonly Application application = new Application(null, _ => { }).MakeMain();
    private readonly EnginePreferences preferences = new();

    public void Dispose() => application.Dispose();

    [Fact]
    public void EveryKindComesBackExactlyAndIsStoredAsNumberFloatOrText()
    {
        // Outside the range of int; it is kept as text, digit for digit.
        const long large = -9007199254740991;
        preferences.SetLong("long", large);
        preferences.SetDouble("short double", 0.1);
        preferences.SetDouble("long double", 1 / 3.0);
        preferences.SetBool("bool", true);
        preferences.SetFloat("float", 0.1f);
        preferences.SetInt("seven", 7);

        Assert.Equal(large, preferences.GetLong("long"));
        Assert.Equal("-9007199254740991", application.Preferences.GetString("long"));
        Assert.Equal("0.1", application.Preferences.GetString("short double"));
        // Seventeen digits are enough to bring back exactly the same double.
        Assert.Equal("0.33333333333333331", application.Preferences.GetString("long double"));
        Assert.Equal(1 / 3.0, preferences.GetDouble("long double"));
        Assert.Equal(1, application.Preferences.GetInt("bool"));
        Assert.Equal(0.1f, preferences.GetFloat("float"));
        // A bool is stored as the number 1, yet 7 reads as true as well.
        Assert.True(preferences.GetBool("seven"));
        Assert.Equal(1 / 3.0, preferences.GetDouble("missing", 1 / 3.0));
    }

    [Theory]
    [InlineData("twelve")]
    [InlineData("9223372036854775808")]
    public void ATextThatIsNoWholeNumberIsLoggedAndReadsAsTheDefault(string text)
    {
        using var log = new CapturedLog();
        preferences.SetString("long", text);

        // The second text is long.MaxValue plus one: it is all digits, but is logged as a
        // FormatException just like the word.
        Assert.Equal(5, preferences.GetLong("long", 5));
        Assert.StartsWith("Error: FormatException: ", Assert.Single(log.Lines));
    }

    [Fact]
    public void AChangeIsKnownUntilItIsSavedAndAKeyIsNeeded()
    {
        using var log = new CapturedLog();
        preferences.SetInt("", 1);
        preferences.DeleteKey("");
        Assert.Equal(3, preferences.GetInt("", 3));
        Assert.False(preferences.IsChanged);
        // One line for each of the three calls with an empty key, none of which marks the
        // preferences as changed.
        Assert.Equal(3, log.Lines.Count);

        preferences.SetString("key", "value");
        Assert.True(preferences.IsChanged);
        preferences.Save();
        Assert.False(preferences.IsChanged);
        preferences.DeleteAll();
        Assert.True(preferences.IsChanged);
        Assert.False(preferences.HasKey("key"));
    }
}

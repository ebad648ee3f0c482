/*
 * Stores values through Preferences and reads them with a new instance on the same folder, which
 * tells what is on the disk from what is only in memory. A save comes from Flush, from disposal,
 * or by itself some time after a change; Changed is true while something is unsaved. A refused
 * save or a damaged file doesn't throw, but leaves a message in the TestFolder's Said.
 */
using System.Globalization;
using System.Threading;

namespace Engine.Tests;

public sealed class PreferencesTests
{
    [Fact]
    public void EveryValueComesBackAsItWas()
    {
        // Numbers written by the rules of this culture would look like "0,1" and "~5", so the file
        // must not depend on it.
        CultureInfo.CurrentCulture = new("") { NumberFormat = { NumberDecimalSeparator = ",", NegativeSign = "~" } };
        // Line breaks, tabs, backslashes and a zero character could be taken for part of the
        // file's own format. Below, the texts serve as keys as well as values.
        string[] texts = ["", "two\nlines\r\n", "tab\tin it", @"C:\new\table\\0", "\0", "Zoë \u2028 🧩", "end"];
        using var place = new TestFolder();
        using (var folder = place.Open())
        using (var preferences = new Preferences(folder))
        {
            preferences.SetInt("int", int.MinValue);
            // One beyond 2^53 in size: a double on the way would turn it into -9007199254740992.
            preferences.SetLong("long", -9007199254740993);
            preferences.SetFloat("float", 0.1f);
            // Gives 0.30000000000000004, which comes back only if all 17 digits are stored.
            preferences.SetDouble("double", 0.1 + 0.2);
            preferences.SetDouble("none", double.NaN);
            preferences.SetBool("bool", true);
            foreach (var text in texts)
                preferences.SetString(text, text);
            preferences.SetInt("gone", 1);
            preferences.Delete("gone");
        }

        using var again = place.Open();
        using var read = new Preferences(again);
        Assert.Equal(int.MinValue, read.GetInt("int"));
        Assert.Equal(-9007199254740993, read.GetLong("long"));
        Assert.Equal(0.1f, read.GetFloat("float"));
        Assert.Equal(0.1 + 0.2, read.GetDouble("double"));
        Assert.Equal(double.NaN, read.GetDouble("none"));
        Assert.True(read.GetBool("bool"));
        Assert.All(texts, text => Assert.Equal(text, read.GetString(text, "missing")));
        Assert.False(read.Has("gone"));
        // The stored long doesn't fit into an int, so the default is returned instead of a cut
        // number.
        Assert.Equal(7, read.GetInt("long", 7));
        Assert.Empty(place.Said);
    }

    [Fact]
    public void ChangeIsSavedWithoutBeingAsked()
    {
        using var place = new TestFolder();
        using var folder = place.Open();
        using var preferences = new Preferences(folder);
        preferences.SetInt("coins", 5);
        Assert.True(SpinWait.SpinUntil(() => File.Exists(place.File("preferences.txt")), TimeSpan.FromSeconds(5)));
        Assert.False(preferences.Changed);
    }

    [Fact]
    public void CutFileGivesTheLastGoodValuesWhereverItEnds()
    {
        using var place = new TestFolder();
        using var folder = place.Open();
        using (var preferences = new Preferences(folder))
        {
            preferences.SetInt("coins", 1);
            // Makes 1 a complete save of its own. The save at the end of the block then leaves it
            // behind as the last good copy.
            preferences.Flush();
            preferences.SetInt("coins", 1234);
            preferences.SetString("name", "Mirel");
        }

        var file = place.File("preferences.txt");
        var whole = File.ReadAllBytes(file);
        // Goes from an empty file up in steps of six bytes; at least two bytes are missing in each
        // round.
        for (var length = 0; length < whole.Length - 1; length += 6)
        {
            File.WriteAllBytes(file, whole[..length]);
            using var read = new Preferences(folder);
            // Must hold in each round, so reading a damaged file may not use up or overwrite the
            // good copy.
            Assert.Equal(1, read.GetInt("coins"));
            Assert.Contains("its last good copy is used", Assert.Single(place.Said));
            Assert.Equal(whole[..length], File.ReadAllBytes(file + ".damaged"));
            // Otherwise the next round would find two messages where it expects a single one.
            place.Said.Clear();
        }
    }

    [Fact]
    public void RefusedSaveIsToldOnceAndMadeUpForLater()
    {
        using var place = new TestFolder();
        using var folder = place.Open();
        using var preferences = new Preferences(folder);
        preferences.SetInt("coins", 1);
        preferences.Flush();

        // A directory with the name of the file that a save writes first makes the save fail.
        var inTheWay = Directory.CreateDirectory(place.File("preferences.txt.new"));
        preferences.SetInt("coins", 2);
        preferences.Flush();
        // Fails like the one before, but adds no second message.
        preferences.Flush();
        Assert.Single(place.Said);
        Assert.True(preferences.Changed);
        // Only a new instance shows what the disk holds; the old one already has 2 in memory.
        Assert.Equal(1, new Preferences(folder).GetInt("coins"));

        inTheWay.Delete();
        // Nothing was set since the refusal: the save is made up for because the change still
        // counts as unsaved.
        preferences.Flush();
        Assert.Equal(2, new Preferences(folder).GetInt("coins"));
    }
}

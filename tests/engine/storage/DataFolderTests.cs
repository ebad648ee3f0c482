/*
 * Checks how a data folder is locked, named and closed to others, and what happens when it can't
 * be written. The tests work in a TestFolder, whose Open throws where DataFolder.Open gives null,
 * and whose Said gathers the console texts that mention its path. A folder already in use gives
 * null, but one that can't be written still gives an object, with IsWritable false.
 */
namespace Engine.Tests;

public sealed class DataFolderTests
{
    [Fact]
    public void SecondProgramIsKeptOutUntilTheFirstEnds()
    {
        using var place = new TestFolder();
        // Holds the folder while the second attempt is made, and lets go of it before the third
        // one below.
        using (place.Open())
            Assert.Null(DataFolder.Open(place.Path));
        Assert.Equal([$"Velloran is already running with the data folder {place.Path}."], place.Said);

        using var next = place.Open();
        Assert.True(next.IsWritable);
    }

    [Fact]
    public void EachServerHasAFolderOfItsOwnThatIsFreeBesideTheMainOne()
    {
        using var place = new TestFolder();
        using var main = place.Open();
        using var other = DataFolder.Open(place.Path, new Uri("https://play.example/"))!;

        Assert.True(other.IsWritable);
        // The port is part of the name even when the address leaves it out: 443 is the default for
        // https.
        Assert.Equal(place.File("servers/play.example-443"), other.Path);
    }

    [Fact]
    public void GameGoesOnWithoutStoringWhenTheFolderCantBeWritten()
    {
        using var place = new TestFolder();
        var inTheWay = place.File("file");
        // A file where the folder should be stops any user, also one whom permissions wouldn't.
        File.WriteAllText(inTheWay, "");

        using var folder = DataFolder.Open(inTheWay)!;
        using (var preferences = new Preferences(folder))
        {
            preferences.SetInt("coins", 5);
            Assert.Equal(5, preferences.GetInt("coins"));
        }
        // Looked at after the preferences are closed, so that their closing too is covered by the
        // single message.
        Assert.False(folder.IsWritable);
        Assert.StartsWith($"The data folder {inTheWay} can't be written: ", Assert.Single(place.Said));
    }

    [Fact]
    public void OnlyTheOwnerMayLookInside()
    {
        // Windows has no Unix file modes, and asking for them throws there.
        if (OperatingSystem.IsWindows())
            return;
        using var place = new TestFolder();
        using var folder = DataFolder.Open(place.File("new"), new Uri("http://[::1]:80"))!;
        Assert.True(new SafeFile(folder, "secret").Write([1]));

        const UnixFileMode readAndWrite = UnixFileMode.UserRead | UnixFileMode.UserWrite;
        Assert.Equal(readAndWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(folder.Path));
        // The server's folder lies deeper than the one that was asked for, so both are checked.
        Assert.Equal(readAndWrite | UnixFileMode.UserExecute, File.GetUnixFileMode(place.File("new")));
        foreach (var file in Directory.GetFiles(folder.Path))
            Assert.Equal(readAndWrite, File.GetUnixFileMode(file));
    }
}

/*
 * Pins down how an in-memory file system treats paths, directories, moves, streams and a full
 * disk. xUnit makes a new instance of the class for each test case, so a case starts with its own
 * `files` and needs no cleanup. A test builds a small tree through `files.Directory` and
 * `files.File`, acts on it and then reads the result back through the same objects. Failures are
 * told apart by exception type, so callers may depend on those types.
 */
using System.Runtime.InteropServices;
using System.Text;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class FileSystemInMemoryTests
{
    private readonly FileSystemInMemory files = new();

    [Fact]
    public void Files_stand_in_directories()
    {
        // The parent has to exist: "a" is missing here, and the same write succeeds once
        // CreateDirectory has made "a" on the way to "a/deep/er".
        Assert.Throws<DirectoryNotFoundException>(() => files.File.WriteAllBytes("a/b.bin", [1]));
        files.Directory.CreateDirectory("a/deep/er");
        files.File.WriteAllBytes("a/b.bin", [1]);

        // Relative and rooted paths lead to the same entry. The listings differ in form, though:
        // GetFiles("a") answers with the rooted "/a/b.bin", GetDirectories("a") with "a/deep", and
        // "a/deep/er" is left out because it is no direct child.
        Assert.Equal([1], files.File.ReadAllBytes("/a/b.bin"));
        Assert.Equal(["/a/b.bin"], files.Directory.GetFiles("a"));
        Assert.Equal(["a/deep"], files.Directory.GetDirectories("a"));
        // A path of the wrong kind is an error, not a "no": Exists throws for a file instead of
        // returning false.
        Assert.Throws<IOException>(() => files.Directory.Exists("/a/b.bin"));
        Assert.Throws<UnauthorizedAccessException>(() => files.File.ReadAllBytes("/a/deep"));
    }

    [Fact]
    public void A_directory_with_content_goes_only_when_asked_for()
    {
        files.Directory.CreateDirectory("/a/b");
        Assert.Throws<IOException>(() => files.Directory.Delete("/a"));
        files.Directory.Delete("/a/", true);
        Assert.False(files.Directory.Exists("/a"));
        // The root can't be deleted, not even with the recursive flag.
        Assert.Throws<DirectoryNotFoundException>(() => files.Directory.Delete("/", true));
    }

    [Fact]
    public void A_directory_moves_with_its_content()
    {
        files.Directory.CreateDirectory("/a/b");
        files.File.WriteAllText("/a/b/c.txt", "text");
        files.Directory.Move("/a", "/moved/");
        Assert.Equal("text", files.File.ReadAllText("/moved/b/c.txt"));
        Assert.False(files.Directory.Exists("/a"));
    }

    /// <summary>
    /// The destinations lie below their source, either in an existing subdirectory, directly
    /// beneath it, or under the root. The last assertion shows that the move is refused before
    /// anything has changed.
    /// </summary>
    [Theory]
    [InlineData("/a", "/a/b/a")]
    [InlineData("/a", "/a/new")]
    [InlineData("/", "/a/new")]
    public void A_directory_that_would_move_into_itself_keeps_its_content(string source, string destination)
    {
        files.Directory.CreateDirectory("/a/b");
        files.File.WriteAllText("/a/b/c.txt", "text");
        Assert.Throws<IOException>(() => files.Directory.Move(source, destination));
        Assert.Equal("text", files.File.ReadAllText("/a/b/c.txt"));
    }

    [Fact]
    public void A_full_disk_refuses_content_and_loses_nothing()
    {
        files.File.WriteAllBytes("/old", [1]);
        files.StorageIsFull = true;

        // An empty file needs no room, so it can still be written when the storage is full.
        files.File.WriteAllBytes("/empty", []);
        // A refused overwrite must not truncate first: "/old" still holds [1] at the end of the
        // test.
        Assert.Equal(39, Assert.Throws<ExternalException>(() => files.File.WriteAllBytes("/old", [2])).ErrorCode);
        Assert.Throws<ExternalException>(() => files.File.Move("/old", "/new"));
        // Flush fails although nothing was written to the stream. The Dispose that ends the using
        // must not throw, or the test would stop here.
        using (var stream = files.FileStream("/new", FileMode.Create))
            Assert.Throws<ExternalException>(() => stream.Flush(true));
        Assert.Equal([1], files.File.ReadAllBytes("/old"));
    }

    [Fact]
    public void A_stream_replaces_the_file_when_it_is_disposed()
    {
        files.File.WriteAllText("/file", "old");
        var stream = files.FileStream("/file", FileMode.Create, FileAccess.Write, FileShare.None);
        stream.Stream.Write("new"u8);
        // Written bytes stay with the stream until Dispose, so a reader still gets the old text
        // even though the mode is Create.
        Assert.Equal("old", files.File.ReadAllText("/file"));
        stream.Dispose();
        // A second Dispose has to be harmless.
        stream.Dispose();

        using var reading = files.FileStream("/file", FileMode.Open);
        Assert.Equal("new", new StreamReader(reading.Stream, Encoding.UTF8).ReadToEnd());
    }

    [Fact]
    public void Moving_a_file_never_replaces_one()
    {
        files.File.WriteAllText("/a", "1");
        files.File.WriteAllText("/b", "2");
        Assert.Throws<IOException>(() => files.File.Move("/a", "/b"));
        Assert.Throws<FileLoadException>(() => files.File.Move("/none", "/c"));
        files.File.Move("/a", "/c");
        // After the refused move "/b" still has its "2", and "/a" kept its "1" for the move to
        // "/c".
        Assert.Equal("1 2", $"{files.File.ReadAllText("/c")} {files.File.ReadAllText("/b")}");
        Assert.False(files.File.Exists("/a"));
    }

    [Theory]
    [InlineData("", 0)]
    [InlineData("a\nb\n", 2)]
    [InlineData("a\n\nb\n", null)]
    public void Reads_lines_of_texts_without_empty_ones(string text, int? lines)
    {
        // The test data uses \n; this turns it into the line ending of the platform the test runs
        // on.
        files.File.WriteAllText("/text", text.ReplaceLineEndings());
        // Null marks a text with an empty line in the middle, which ReadAllLines refuses. The line
        // ending after the last line does not count as a further line: "a\nb\n" gives 2.
        if (lines is null)
            Assert.Throws<NotImplementedException>(() => files.File.ReadAllLines("/text"));
        else
            Assert.Equal(lines, files.File.ReadAllLines("/text").Length);
    }
}

/*
 * Runs the disk-backed file system and the recursive walk of FileUtil against real files. Each
 * test case gets a temporary folder when xUnit constructs the class, and Dispose deletes it with
 * its content, so tests must keep their paths beneath `folder`.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public sealed class FileSystemTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory().FullName;
    private readonly FileSystem files = new();

    public void Dispose() => Directory.Delete(folder, true);

    [Fact]
    public void Writes_and_measures_files()
    {
        var path = Path.Combine(folder, "file");
        using (var stream = files.FileStream(path, FileMode.Create, FileAccess.Write, FileShare.None))
        {
            stream.Stream.Write("a\nb\n"u8);
            stream.Flush(true);
        }
        Assert.Equal(["a", "b"], files.File.ReadAllLines(path));
        // Four bytes: two letters and two \n. A missing file measures 0 instead of throwing.
        Assert.Equal(4, files.File.Size(path));
        Assert.Equal(0, files.File.Size(folder + "/none"));
    }

    [Fact]
    public void Visits_files_before_the_folders_beside_them()
    {
        files.Directory.CreateDirectory(folder + "/a/b");
        foreach (var name in (string[])["z.txt", "z.bin", "a/y.txt", "a/b/x.txt"])
            files.File.WriteAllText($"{folder}/{name}", "");

        var found = new List<string>();
        // The pattern drops "z.bin". "z.txt" comes before the content of "a" despite its name,
        // because a folder's own files are visited first.
        Assert.True(FileUtil.RecurseFiles(folder, @"\.txt$", found.Add).IsSuccessful);
        Assert.Equal([$"{folder}/z.txt", $"{folder}/a/y.txt", $"{folder}/a/b/x.txt"], found);
    }

    [Fact]
    public void An_error_on_the_way_is_an_answer()
    {
        files.Directory.CreateDirectory(folder + "/a");
        files.File.WriteAllText(folder + "/a/file", "");
        var failure = new InvalidOperationException();
        // The callback's exception doesn't escape; the same instance comes back in ErrorInfo. A
        // null pattern lets the file through.
        var error = FileUtil.RecurseFiles(folder, null, _ => throw failure).ErrorInfo;
        Assert.Equal(("Could not recurse files.", failure), (error?.Message, error?.Exception));
    }
}

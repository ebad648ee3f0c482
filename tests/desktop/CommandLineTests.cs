/*
 * Checks how the command line is turned into Options, and what the user is told about a mistake.
 * Each case is a line as typed, which Words splits before CommandLine.Parse gets it. Understood
 * lines are compared with a complete Options value, so an option that wrongly sets something else
 * is noticed too; mistakes have to arrive as a FormatException with a readable sentence.
 */
using static Tqv.Core.PuzzleManager;

namespace Velloran.Tests;

public class CommandLineTests
{
    /// <summary>
    /// The entry after --gallery is optional: a word that starts the next option isn't taken for
    /// it. A clock without an offset is read as UTC, and 12:30:15-04:00 is the same instant as
    /// 16:30:15 UTC. A date without a kind opens the regular puzzle, and network loss without
    /// seconds starts at zero.
    /// </summary>
    public static TheoryData<string, Options> Understood => new()
    {
        { "", new() },
        { "--help", new() { Help = true } },
        { "--data saves", new() { DataFolder = "saves" } },
        { "--gallery", new() { Gallery = true } },
        { "--gallery sample --data saves", new() { Gallery = true, GalleryEntry = "sample", DataFolder = "saves" } },
        { "--gallery --data saves", new() { Gallery = true, DataFolder = "saves" } },
        {
            "--picture sample page.png --size 1600x900 --scale 1.5",
            new() { Picture = "sample", PictureFile = "page.png", PictureSize = (1600, 900), PictureScale = 1.5f }
        },
        {
            "--serve --clock 2026-01-05T12:30",
            new() { Serve = true, Clock = new(2026, 1, 5, 12, 30, 0, TimeSpan.Zero) }
        },
        { "--clock 2026-07-05T12:30:15-04:00", new() { Clock = new(2026, 7, 5, 16, 30, 15, TimeSpan.Zero) } },
        { "--open 2026-01-05", new() { Open = new(new(2026, 1, 5), ShowPuzzleGridType.regular) } },
        { "--open 2026-01-05/midi", new() { Open = new(new(2026, 1, 5), ShowPuzzleGridType.midi) } },
        { "--fail network", new() { NetworkLoss = TimeSpan.Zero } },
        { "--fail network:2", new() { NetworkLoss = TimeSpan.FromSeconds(2) } },
        { "--server http://127.0.0.1:8080", new() { Server = new("http://127.0.0.1:8080") } },
        { "--server https://play.example", new() { Server = new("https://play.example") } },
    };

    [Theory]
    [MemberData(nameof(Understood))]
    public void Options_say_what_to_do(string line, Options expected) =>
        Assert.Equal(expected, CommandLine.Parse(Words(line)));

    [Theory]
    [InlineData("--colour", "There is no option \"--colour\"; --help lists those there are.")]
    [InlineData("sample", "There is no option \"sample\"*")]
    [InlineData("--gallery sample page", "There is no option \"page\"*")]
    [InlineData("--data", "--data needs DIR: *")]
    [InlineData("--data --gallery", "--data needs DIR: *")]
    [InlineData("--picture sample", "--picture needs NAME FILE: *")]
    [InlineData("--size 540", "--size can't be \"540\": *")]
    [InlineData("--size 0x960", "--size can't be *")]
    [InlineData("--size 540x960x2", "--size can't be *")]
    [InlineData("--size 9999999999x960", "--size can't be *")]
    [InlineData("--scale 1,5", "--scale can't be \"1,5\": *")]
    [InlineData("--scale NaN", "--scale can't be *")]
    [InlineData("--scale -1", "--scale can't be *")]
    [InlineData("--clock noon", "--clock can't be *")]
    [InlineData("--open yesterday", "--open can't be *")]
    [InlineData("--open 2026-01-05/7", "--open can't be *")]
    [InlineData("--server play.example", "--server can't be *")]
    [InlineData("--server http://play.example", "--server can't be *")]
    [InlineData("--fail complete", "The rule \"complete\" can't be read*")]
    public void A_mistake_is_answered_with_one_sentence(string line, string sentence)
    {
        var mistake = Assert.Throws<FormatException>(() => CommandLine.Parse(Words(line)));

        Assert.StartsWith(sentence.TrimEnd('*'), mistake.Message);
        // The message is shown as a sentence, so it must end like one.
        Assert.EndsWith(".", mistake.Message);
    }

    /// <summary>
    /// Splits at spaces without regard to quotes, so a case can't contain an argument with a space.
    /// An empty line gives no arguments at all.
    /// </summary>
    private static string[] Words(string line) => line.Split(' ', StringSplitOptions.RemoveEmptyEntries);
}

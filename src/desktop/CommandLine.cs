/*
 * Turns the words of the command line into one immutable Options record. Parse looks each option
 * up in the Known table, takes the words that belong to it and lets its Set function answer a
 * changed copy. The small parsers below answer null for what they can't read, and Parse turns that
 * into a FormatException whose sentence Program prints. Help is built from the same table.
 */
using System.Globalization;
using LocalBackend.Requests;
using Norvo.Core.Net;
using Norvo.Core.Util;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Velloran;

public static class CommandLine
{
    /// <summary>Everything that the program understands; a new option is one line here.</summary>
    private static readonly Option[] Known =
    [
        new("--data", "DIR", "folder for everything that is stored",
            (options, words) => words[0] == "" ? null : options with { DataFolder = words[0] }),
        new("--gallery", "[NAME]", "open the browser for widgets and pages, or one of them in it",
            (options, words) => options with { Gallery = true, GalleryEntry = words.FirstOrDefault() }),
        new("--picture", "NAME FILE", "draw one of them, or NAME/STEP, into a PNG file, without a window",
            (options, words) => options with { Picture = words[0], PictureFile = words[1] }),
        new("--size", "WxH", "size of the picture, 540x960 by default, 4096x4096 at most",
            (options, words) => Size(words[0]) is { } size ? options with { PictureSize = size } : null),
        new("--scale", "S", "sharpness of the picture, from 0.5 to 4, by default 1",
            (options, words) => Scale(words[0]) is { } scale ? options with { PictureScale = scale } : null),
        new("--clock", "TIME", "begin at this time, such as 2026-01-05T12:00:00Z",
            (options, words) => ShiftedClock.ParseTime(words[0]) is { } time ? options with { Clock = time } : null),
        new("--open", "DATE[/SIZE]", "open the puzzle of that day, such as 2026-01-05 or 2026-01-05/mini",
            (options, words) => Puzzle(words[0].Split('/', 2)) is { } date ? options with { Open = date } : null),
        new("--server", "URL", "play with a back end that runs elsewhere: https, or http on this machine",
            (options, words) => Server(words[0]) is { } server ? options with { Server = server } : null),
        new("--serve", "", "run the back end alone, for other programs on this machine",
            (options, _) => options with { Serve = true }),
        new("--fail", "RULES",
            "have the back end fail, as in */complete=503x1,/puzzles/*=slow:3; network, or network:2, "
            + "takes the network away, after 2 seconds",
            (options, words) => Fail(options, words[0].Split(','))),
        new("--tracking", "", "write what the game reports about the player into tracking.log in the data folder",
            (options, _) => options with { Tracking = true }),
        new("--help", "", "show this list",
            (options, _) => options with { Help = true }),
    ];

    /// <summary>
    /// Name and arguments are padded to 22 columns so that the explanations line up; a longer pair
    /// would push its own line to the right.
    /// </summary>
    public static string Help =>
        "./play [OPTION ...]\n"
        + string.Concat(Known.Select(each => $"  {each.Name + " " + each.Arguments,-22} {each.Help}\n"));

    /// <exception cref="FormatException">Its message is a sentence for the player.</exception>
    public static Options Parse(string[] words)
    {
        var options = new Options();
        // The loop has no step of its own: next moves past the name and then past its values, so a
        // word that no option took is looked up as a name and refused.
        for (var next = 0; next < words.Length;)
        {
            var name = words[next++];
            var option = Array.Find(Known, each => each.Name == name)
                ?? throw new FormatException($"There is no option \"{name}\"; --help lists those there are.");

            // Stops at the next word with two dashes: "--gallery --tracking" leaves the gallery
            // without a value, which it allows, while "--picture a --size" leaves one of two and
            // is refused below.
            var values = words.Skip(next).Take(option.Most).TakeWhile(word => !word.StartsWith("--")).ToArray();
            if (values.Length < option.Least)
                throw new FormatException($"{name} needs {option.Arguments}: {option.Help}.");
            // Only options that need a word answer null, so values[0] exists here. An option given
            // twice keeps what came later.
            options = option.Set(options, values)
                ?? throw new FormatException($"{name} can't be \"{values[0]}\": {option.Help}.");
            next += values.Length;
        }
        return options;
    }

    private static Options Fail(Options options, string[] rules)
    {
        var forBackend = Array.FindAll(rules, static rule => NetworkLoss(rule) is null);
        return options with
        {
            NetworkLoss = rules.Select(NetworkLoss).FirstOrDefault(static loss => loss is not null),
            Faults = forBackend.Length > 0 ? FaultRules.Parse(string.Join(',', forBackend)) : FaultRules.None,
        };
    }

    /// <summary>
    /// Zero means at once, null that this is no network rule. Only digits are taken, so
    /// "network:-1" answers null and goes on to FaultRules.Parse.
    /// </summary>
    private static TimeSpan? NetworkLoss(string rule) => rule.Split(':') switch
    {
        ["network"] => TimeSpan.Zero,
        ["network", var text]
            when int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var seconds) =>
            TimeSpan.FromSeconds(seconds),
        _ => null,
    };

    private static DailyDate? Puzzle(string[] words)
    {
        // Without a slash the size is regular. IsDefined wants the exact name, so a number such as
        // "1", which Enum.Parse alone would accept, is refused.
        var size = words.ElementAtOrDefault(1) ?? nameof(ShowPuzzleGridType.regular);
        return Enum.IsDefined(typeof(ShowPuzzleGridType), size)
            && DateTime.TryParseExact(words[0], "yyyy-MM-dd", CultureInfo.InvariantCulture, default, out var date)
            ? new(date, Enum.Parse<ShowPuzzleGridType>(size))
            : null;
    }

    private static Uri? Server(string text) =>
        Uri.TryCreate(text, UriKind.Absolute, out var address) && ThisMachine.Trusts(address) ? address : null;

    /// <summary>
    /// The split must give exactly two parts: "540x960" passes, "540" and "1x2x3" don't.
    /// </summary>
    private static (int, int)? Size(string text) =>
        text.Split('x') is [var width, var height] && Side(width) is { } wide && Side(height) is { } high
            ? (wide, high)
            : null;

    private static int? Side(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var side) && side is >= 1 and <= 4096
            ? side
            : null;

    /// <summary>
    /// Takes "0.5" or ".5", but no sign, exponent or comma; NaN fails the range check.
    /// </summary>
    private static float? Scale(string text) =>
        float.TryParse(text, NumberStyles.AllowDecimalPoint, CultureInfo.InvariantCulture, out var scale)
        && scale is >= 0.5f and <= 4
            ? scale
            : null;

    /// <param name="Arguments">Names of the words that follow; one in brackets may be left out.</param>
    /// <param name="Set">Answers null for a value that makes no sense.</param>
    private sealed record Option(
        string Name, string Arguments, string Help, Func<Options, string[], Options?> Set)
    {
        /// <summary>
        /// "NAME FILE" counts as 2, "DATE[/SIZE]" as 1 and an empty text as 0, because empty
        /// entries are dropped.
        /// </summary>
        public int Most { get; } = Arguments.Split(' ', StringSplitOptions.RemoveEmptyEntries).Length;
        /// <summary>
        /// Only a bracket at the very start makes the words optional, and then all of them.
        /// </summary>
        public int Least => Arguments.StartsWith('[') ? 0 : Most;
    }
}

/*
 * Holds what is told about a puzzle, such as its title and author, along with its URN; comparing
 * and dumping both go through one private list of named fields.
 */
using Tqv.Utility;

namespace Tqv.Game.Core.Models;

public sealed class PuzzleDescription : IPuzzleDescription
{
    private const string PuzzleUrnPrefix = "urn:brambleton:vrel:puzzle:";

    public string SourceMoniker { get; set; } = "";

    public DateTime? Published { get; set; }

    public string Title { get; set; } = "";

    public string Author { get; set; } = "";

    public string Copyright { get; set; } = "";

    public string Notes { get; set; } = "";

    public string URN { get; set; } = "";

    /// <summary>
    /// Computed from URN at each read, so it follows when URN is set anew.
    /// </summary>
    public string URN_Digest => StringUtils.DigestToHex(URN);

    /// <summary>
    /// The prefix ends in its own colon, so "abc" and "42" give a URN that ends in "puzzle:abc:42".
    /// </summary>
    public static string GetPuzzleURN(string puzzleSourceMoniker, string puzzleIdentifier) =>
        $"{PuzzleUrnPrefix}{puzzleSourceMoniker}:{puzzleIdentifier}";

    public static void Diff(IPuzzleDescription description1, IPuzzleDescription description2, List<string> diffs) =>
        Differences.Add(diffs, GetFields(description1), GetFields(description2));

    public void Dump(TextWriter writer, string indent = "") => Differences.Dump(writer, indent, GetFields(this));

    /// <summary>
    /// Only what is listed here reaches Diff and Dump; URN is not, so neither shows it.
    /// </summary>
    private static (string Name, object? Value)[] GetFields(IPuzzleDescription description) =>
    [
        ("SourceMoniker", description.SourceMoniker),
        ("Published", description.Published),
        ("Title", description.Title),
        ("Author", description.Author),
        ("Copyright", description.Copyright),
        ("Notes", description.Notes),
    ];
}

namespace LocalBackend.Puzzles.Making;

/// <summary>Everything that puzzles are made of, as it lies in the folder that editors work in.</summary>
public sealed class Material
{
    private readonly Dictionary<string, Pattern[]> patterns;

    public Material(string folder)
    {
        Answers = new AnswerList(File.ReadLines(Path.Combine(folder, "answers.tsv")));
        Families = new Families(Answers, File.ReadLines(Path.Combine(folder, "relatives.txt")));
        patterns = ReadPatterns(File.ReadAllLines(Path.Combine(folder, "patterns.txt")));
    }

    public AnswerList Answers { get; }

    public Families Families { get; }

    public IReadOnlyList<Pattern> Patterns(PuzzleSize size) => patterns[size.Name];

    /// <summary>Blocks of rows, each below a line such as "# regular 12"; "#" is black there.</summary>
    private static Dictionary<string, Pattern[]> ReadPatterns(string[] lines)
    {
        var all = new List<(string Size, Pattern Pattern)>();
        for (var line = 0; line < lines.Length; line++)
        {
            if (!lines[line].StartsWith("# ", StringComparison.Ordinal))
                continue;
            var rows = lines.Skip(line + 1).TakeWhile(row => row.Length > 0).ToArray();
            var cells = string.Concat(rows).Replace('.', '-').Replace('#', Pattern.Black);
            all.Add((lines[line].Split(' ')[1], new Pattern(rows[0].Length, cells)));
        }
        return all.GroupBy(each => each.Size).ToDictionary(
            group => group.Key, group => group.Select(each => each.Pattern).ToArray());
    }
}

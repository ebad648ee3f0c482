namespace LocalBackend.Puzzles.Making;

/// <summary>All answers that a puzzle may hold, read from the file that editors keep.</summary>
public sealed class AnswerList
{
    private readonly Dictionary<string, Answer> byText;
    private readonly AnswersOfLength[] byLength;

    public AnswerList(IEnumerable<string> lines)
    {
        All = [.. lines.OrderBy(line => line.IndexOf('\t')).ThenBy(line => line, StringComparer.Ordinal).Select(Parse)];
        byText = All.ToDictionary(answer => answer.Text);
        byLength = [.. Enumerable.Range(0, All[^1].Length + 1)
            .Select(length => new AnswersOfLength(length, [.. All.Where(answer => answer.Length == length)]))];
    }

    /// <summary>The short ones first, those of one length by the alphabet.</summary>
    public IReadOnlyList<Answer> All { get; }

    public Answer? Find(string text) => byText.GetValueOrDefault(text);

    internal AnswersOfLength OfLength(int length) => byLength[length];

    private static Answer Parse(string line, int number) =>
        line.Split('\t') is [var text, [var rank and >= '1' and <= '3'], var themes, _, ..] fields
            && text.All(char.IsAsciiLetterUpper)
            ? new Answer(number, text, rank - '0', themes, fields[3..])
            : throw new InvalidDataException($"The list of answers has a line that cannot be read: {line}");
}

namespace LocalBackend.Puzzles.Making;

/// <summary>Knows which answers are made of the same words: RAIN, RAINY, RAINCOAT, INTHERAIN. They keep out of each
/// other's grid, and out of each other's clues.</summary>
public sealed class Families
{
    /// <summary>Words that tie phrases together and make no relatives.</summary>
    private static readonly HashSet<string> Ties =
    [
        "A", "I", "AN", "AS", "AT", "BE", "BY", "DO", "GO", "HE", "IF", "IN", "IS", "IT", "ME", "MY", "NO", "OF", "ON",
        "OR", "SO", "TO", "UP", "US", "WE", "ALL", "AND", "ARE", "CAN", "FOR", "GET", "HAS", "HER", "HIS", "HOW", "ITS",
        "NOT", "OFF", "ONE", "OUR", "OUT", "SHE", "THE", "TOO", "WAS", "WHO", "WHY", "YOU", "FROM", "HAVE", "INTO",
        "OVER", "THAT", "THIS", "WHAT", "WITH", "YOUR",
    ];

    private readonly HashSet<string> words;
    private readonly Dictionary<string, string> relatives = [];
    private readonly string[][] stems;
    private readonly string[][][] clueStems;
    private readonly Dictionary<string, List<Answer>> byStem = [];
    private readonly Dictionary<string, List<Answer>> mentions = [];

    /// <param name="irregular">Lines of words that are relatives though their endings don't show it: GO WENT.</param>
    public Families(AnswerList list, IEnumerable<string> irregular)
    {
        foreach (var line in irregular.Select(line => line.Split(' ')))
        foreach (var word in line)
            relatives[Stem.Of(word)] = Stem.Of(line[0]);
        words = [.. list.All.Select(answer => answer.Text).Where(text => text.Length <= 9),
            .. list.All.SelectMany(answer => answer.Clues).SelectMany(WordsOf).Where(word => word.Length > 3)];
        stems = [.. list.All.Select(answer => StemsOf(answer.Text))];
        clueStems = [.. list.All.Select(answer => answer.Clues.Select(clue => StemsInClue(clue).ToArray()).ToArray())];
        foreach (var answer in list.All)
        {
            foreach (var stem in stems[answer.Number])
                Add(byStem, stem, answer);
            foreach (var stem in clueStems[answer.Number].SelectMany(each => each).Distinct())
                Add(mentions, stem, answer);
        }
    }

    /// <summary>The stem of the whole answer first, then those of its words.</summary>
    public IReadOnlyList<string> Stems(Answer answer) => stems[answer.Number];

    /// <summary>Made of several words.</summary>
    public bool IsPhrase(Answer answer) => stems[answer.Number].Length > 2;

    public IReadOnlyList<Answer> WithStem(string stem) => byStem.GetValueOrDefault(stem) ?? [];

    /// <summary>Answers with a clue that holds a word of this stem.</summary>
    public IReadOnlyList<Answer> MentionedBy(string stem) => mentions.GetValueOrDefault(stem) ?? [];

    /// <summary>Stems of the words of more than three letters in one of an answer's clues.</summary>
    public string[] StemsInClue(Answer answer, int clue) => clueStems[answer.Number][clue];

    public IEnumerable<string> StemsInClue(string clue) => WordsOf(clue).Where(word => word.Length > 3).Select(StemOf);

    public string StemOf(string word)
    {
        var stem = Stem.Of(word);
        return relatives.GetValueOrDefault(stem, stem);
    }

    internal static IEnumerable<string> WordsOf(string clue) => clue.ToUpperInvariant()
        .Split([.. clue.ToUpperInvariant().Where(character => !char.IsAsciiLetterUpper(character)).Distinct()])
        .Where(word => word.Length > 0);

    private static void Add(Dictionary<string, List<Answer>> lists, string stem, Answer answer)
    {
        if (!lists.TryGetValue(stem, out var answers))
            lists[stem] = answers = [];
        answers.Add(answer);
    }

    private string[] StemsOf(string text) => [.. Parts(text)
        .Where(part => part.Length >= 3 && !Ties.Contains(part))
        .Select(StemOf).Prepend(StemOf(text)).Distinct()];

    /// <summary>Divides a phrase that is written without spaces into as few words as possible.</summary>
    private IEnumerable<string> Parts(string text)
    {
        // Fewest words that make up the text up to each position, and where the last of them begins.
        var fewest = new int[text.Length + 1];
        var begins = new int[text.Length + 1];
        for (var end = 1; end <= text.Length; end++)
        {
            fewest[end] = int.MaxValue;
            for (var begin = 0; begin < end; begin++)
            {
                if (fewest[begin] >= fewest[end] - 1 || end - begin == text.Length || !IsWord(text[begin..end]))
                    continue;
                fewest[end] = fewest[begin] + 1;
                begins[end] = begin;
            }
        }
        if (fewest[^1] == int.MaxValue)
            yield break;
        for (var end = text.Length; end > 0; end = begins[end])
            yield return text[begins[end]..end];
    }

    private bool IsWord(string text) =>
        Ties.Contains(text) || words.Contains(text) || (text[^1] == 'S' && words.Contains(text[..^1]));
}

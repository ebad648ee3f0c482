/*
 * Add records each earlier puzzle in counts and last dates, and the other methods answer from
 * these whether a grid, pattern, answer or clue may come again. Later dates overwrite earlier
 * ones, so puzzles have to be added in order.
 */
namespace LocalBackend.Puzzles.Making;

/// <summary>What earlier puzzles of one size have used, and when.</summary>
public sealed class History(Material material)
{
    private readonly int[] uses = new int[material.Answers.All.Count];
    private readonly Dictionary<int, int> usesOfLength = [];
    private readonly Dictionary<Answer, DateOnly> answerDates = [];
    private readonly Dictionary<(Answer, string Clue), DateOnly> clueDates = [];
    private readonly Dictionary<string, DateOnly> patternDates = [];
    private readonly HashSet<string> grids = [];

    /// <param name="puzzle">Later than all before.</param>
    public void Add(DailyPuzzle puzzle)
    {
        grids.Add(puzzle.Cells);
        patternDates[new Pattern(puzzle.Width, puzzle.Cells).Key] = puzzle.Date;
        foreach (var (_, text, clue) in puzzle.Entries())
        {
            // A text that is not in the list is passed over and counts towards no share.
            if (material.Answers.Find(text) is not { } answer)
                continue;
            uses[answer.Number]++;
            usesOfLength[answer.Length] = usesOfLength.GetValueOrDefault(answer.Length) + 1;
            answerDates[answer] = puzzle.Date;
            clueDates[(answer, clue)] = puzzle.Date;
        }
    }

    public bool HasGrid(string cells) => grids.Contains(cells);

    /// <summary>
    /// A missing entry gives the default date, day number 0, so what was never used counts as long
    /// rested.
    /// </summary>
    public bool HasRested(Pattern pattern, DateOnly date) =>
        DaysSince(patternDates.GetValueOrDefault(pattern.Key), date) > Rota.PatternRest;

    /// <summary>
    /// A long answer rests as a whole, whatever its clue; a shorter one may return at once with
    /// another clue.
    /// </summary>
    public bool HasRested(Answer answer, string clue, DateOnly date) => answer.IsLong
        ? DaysSince(answer, date) > Rota.LongAnswerRest
        : DaysSince(clueDates.GetValueOrDefault((answer, clue)), date) > Rota.ClueRest;

    /// <summary>A very large number if it was never used.</summary>
    public int DaysSince(Answer answer, DateOnly date) => DaysSince(answerDates.GetValueOrDefault(answer), date);

    /// <summary>How often it was used beside the average answer of its length, in percent.</summary>
    public int Share(Answer answer)
    {
        var count = material.Answers.OfLength(answer.Length).Answers.Length;
        // Acts as if each answer had been used once before, which also keeps the divisor above 0.
        // With 10 answers and 20 uses, one used 5 times gets 100 * 6 * 10 / 30 = 200, an unused
        // one 33.
        return 100 * (uses[answer.Number] + 1) * count / (usesOfLength.GetValueOrDefault(answer.Length) + count);
    }

    private static int DaysSince(DateOnly lastUse, DateOnly date) => date.DayNumber - lastUse.DayNumber;
}

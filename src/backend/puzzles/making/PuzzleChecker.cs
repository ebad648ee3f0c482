/*
 * Finds faults in finished puzzles and in the word list, and reports each as a sentence instead of
 * throwing. Checking many puzzles first runs the single-puzzle check on them in parallel, then
 * makes one sequential pass for things that return too soon. The single check goes from title and
 * grid format to the pattern and then to the words, and stops early where the later steps would
 * have nothing sound to work on. Results are produced lazily, so nothing is checked until a caller
 * enumerates them.
 */
namespace LocalBackend.Puzzles.Making;

/// <summary>Checks finished puzzles, one by one and beside those before them.</summary>
public sealed class PuzzleChecker(Material material)
{
    /// <summary>
    /// Shared by all puzzle checks, which run on several threads at once, so it must bear
    /// concurrent calls.
    /// </summary>
    private readonly ClueRules clueRules = new(material.Answers, material.Families);

    /// <summary>Faults in the list itself, in clues that no puzzle may have used yet too.</summary>
    public IEnumerable<string> CheckList() =>
        from answer in material.Answers.All
        from clue in answer.Clues
        let fault = clueRules.FaultOf(answer, clue)
        where fault is not null
        select $"{answer}: \"{clue}\" {fault}.";

    /// <summary>Everything that is wrong with puzzles of one size, given by ascending date.</summary>
    public IEnumerable<(DateOnly Date, string Fault)> Check(PuzzleSize size, IReadOnlyList<DailyPuzzle> puzzles) =>
        puzzles.AsParallel().AsOrdered()
            .SelectMany(puzzle => Check(size, puzzle).Select(fault => (puzzle.Date, fault)))
            .AsEnumerable().Concat(CheckRests(puzzles));

    /// <summary>Everything that is wrong with one puzzle, whatever stands in the others.</summary>
    public IEnumerable<string> Check(PuzzleSize size, DailyPuzzle puzzle)
    {
        if (puzzle.Title != DayPlan.For(puzzle.Date).Title)
            yield return $"Its title is \"{puzzle.Title}\".";
        // Later steps index the cells by square, so the real length is tested beside the stated
        // width and height: a side of 5 needs exactly 25 cells.
        if (puzzle.Width != size.Side || puzzle.Height != size.Side || puzzle.Cells.Length != size.Side * size.Side
            || puzzle.Cells.Any(cell => cell != Pattern.Black && !char.IsAsciiLetterUpper(cell)))
        {
            yield return $"Its grid is no square of {size.Side} capital letters and full stops.";
            yield break;
        }
        var pattern = new Pattern(puzzle.Width, puzzle.Cells);
        foreach (var fault in CheckPattern(size, pattern))
            yield return fault;
        // Comparing Across and the total settles Down too. With 5 Across and 5 Down slots, 6 and 4
        // clues have the right total but still fail here.
        if (puzzle.Across.Length != pattern.Slots.Count(slot => slot.IsAcross)
            || puzzle.Across.Length + puzzle.Down.Length != pattern.Slots.Count)
        {
            yield return "It has another number of clues than of words.";
            yield break;
        }
        // The entries become a list because the word check goes through them three times.
        foreach (var fault in CheckWords(size, puzzle.Date, [.. puzzle.Entries()]))
            yield return fault;
    }

    private IEnumerable<(DateOnly Date, string Fault)> CheckRests(IEnumerable<DailyPuzzle> puzzles)
    {
        // Starts empty, so only repeats within the given list are found. The order by date matters
        // because each puzzle is compared with those already added.
        var history = new History(material);
        foreach (var puzzle in puzzles)
        {
            if (!history.HasRested(new Pattern(puzzle.Width, puzzle.Cells), puzzle.Date))
                yield return (puzzle.Date, "Its pattern comes again too soon.");
            foreach (var (slot, text, clue) in puzzle.Entries())
            {
                // A word that is not in the list is passed over here, as the word check reports
                // it.
                if (material.Answers.Find(text) is { } answer && !history.HasRested(answer, clue, puzzle.Date))
                    yield return (puzzle.Date, $"{slot}: {answer} with \"{clue}\" comes again too soon.");
            }
            // Added only after its own checks, or the puzzle would be compared with itself.
            history.Add(puzzle);
        }
    }

    private static IEnumerable<string> CheckPattern(PuzzleSize size, Pattern pattern)
    {
        if (!pattern.IsConnected)
            yield return "Its white squares are not connected.";
        if (size == PuzzleSize.Regular && !pattern.IsSymmetric)
            yield return "Its grid is not symmetric.";
        if (pattern.Slots.FirstOrDefault(slot => slot.Length < 3) is { } tooShort)
            yield return $"{tooShort} has only {tooShort.Length} letters.";
        // Counts the slots that cover each square; a properly crossed one has 2. A white square in
        // no slot is missing from the dictionary and counts as 0.
        var words = pattern.Slots.SelectMany(slot => slot.Squares).CountBy(square => square).ToDictionary();
        if (Enumerable.Range(0, pattern.Squares).Any(square =>
            pattern.IsWhiteAt(square) && words.GetValueOrDefault(square) < 2))
            yield return "A square is not in an Across and a Down word.";
    }

    private IEnumerable<string> CheckWords(
        PuzzleSize size, DateOnly date, IReadOnlyList<(Slot Slot, string Answer, string Clue)> entries)
    {
        // Holds only words found in the list, so the stem and theme checks below leave unknown
        // ones out.
        var answers = new List<Answer>();
        foreach (var (slot, text, clue) in entries)
        {
            if (material.Answers.Find(text) is not { } answer)
            {
                yield return $"{slot}: {text} is not in the list.";
                continue;
            }
            answers.Add(answer);
            // This test and the next are independent, so one clue can give two faults.
            if (!answer.Clues.Contains(clue))
                yield return $"{slot}: \"{clue}\" is no clue for {answer} in the list.";
            if (clueRules.FaultOf(answer, clue) is { } fault)
                yield return $"{slot}: \"{clue}\" {fault}.";
            // The maker bars the same answers from minis when it values them.
            if (answer.Rank == 3 && size == PuzzleSize.Mini)
                yield return $"{slot}: {answer} is too little known for a mini.";
        }

        // An answer joins one group for each of its stems, so a word that stands in the grid twice
        // is caught here as well.
        foreach (var family in answers
            .SelectMany(answer => material.Families.Stems(answer).Select(stem => (Stem: stem, Answer: answer)))
            .GroupBy(each => each.Stem, each => each.Answer).Where(family => family.Count() > 1))
            yield return $"{string.Join(" and ", family)} are of one stem.";
        foreach (var clue in entries.GroupBy(entry => entry.Clue).Where(same => same.Count() > 1))
            yield return $"\"{clue.Key}\" stands there twice.";
        // Stems of the whole grid are gathered first, so a clue is held against every listed
        // answer, its own included. Only the first match is named.
        var stems = answers.SelectMany(material.Families.Stems).ToHashSet();
        foreach (var (slot, _, clue) in entries)
        {
            if (material.Families.StemsInClue(clue).FirstOrDefault(stems.Contains) is { } stem)
                yield return $"{slot}: \"{clue}\" names an answer of the grid ({stem}).";
        }
        // Runs only when counted below, thus for regular puzzles alone. Length and theme must both
        // fit, and the theme follows from the date.
        var theme = answers.Where(answer => answer.Length >= PuzzleMaker.ShortestThemeAnswer
            && answer.Themes.Contains(DayPlan.For(date).Theme));
        if (size == PuzzleSize.Regular && theme.Count() < 2)
            yield return "It has no two long answers of its day's theme.";
    }
}

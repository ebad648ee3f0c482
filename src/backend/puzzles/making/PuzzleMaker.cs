namespace LocalBackend.Puzzles.Making;

/// <summary>Makes the puzzle of a day. The same day, the same earlier puzzles and the same material always give the
/// same one.</summary>
public sealed class PuzzleMaker(Material material)
{
    internal const int ShortestThemeAnswer = 7;

    /// <summary>Grids are filled in groups, and the best of the first group in which one succeeds is taken. Somebody
    /// waits for the puzzles of a run, so they begin with a small one.</summary>
    private const int GroupSize = 32, FirstGroupInRun = 8, MostTries = 4000;

    /// <summary>Placed words after which a filling is given up: it succeeds soon or hardly ever.</summary>
    private const int Steps = 250;

    /// <param name="history">Of all puzzles of this size before that day.</param>
    /// <returns>None if no grid could be filled.</returns>
    public DailyPuzzle? MakeNext(PuzzleSize size, DateOnly date, History history) => Make(size, date, history, null);

    /// <summary>Makes the puzzles of a run up to its day <paramref name="last"/>, as far as they are not known.
    /// </summary>
    /// <param name="archived">Finds puzzles of the time before the run.</param>
    /// <param name="known">Finds those of the run itself.</param>
    public IEnumerable<DailyPuzzle> MakeRun(
        PuzzleSize size, DateOnly last, Func<DateOnly, DailyPuzzle?> archived, Func<DateOnly, DailyPuzzle?> known)
    {
        var run = Rota.RunOf(last);
        var first = Rota.FirstDay(run) > size.FirstDate ? Rota.FirstDay(run) : size.FirstDate;
        var history = new History(material);
        for (var date = first.AddDays(-Rota.LongAnswerRest); date < first; date = date.AddDays(1))
        {
            if (archived(date) is { } puzzle)
                history.Add(puzzle);
        }
        for (var date = first; date <= last; date = date.AddDays(1))
        {
            var stored = known(date);
            if ((stored ?? Make(size, date, history, run)) is not { } puzzle)
                continue;
            history.Add(puzzle);
            if (stored is null)
                yield return puzzle;
        }
    }

    private DailyPuzzle? Make(PuzzleSize size, DateOnly date, History history, int? run)
    {
        var plan = DayPlan.For(date);
        var stock = new Stock(material, history, date, run);
        var values = Values(size, plan, date, stock, history);
        var patterns = material.Patterns(size)
            .Where((_, index) => run is null || Rota.HasTurn(index, run.Value)).ToArray();

        for (var tries = 0; tries < MostTries;)
        {
            var group = Enumerable.Range(tries, run is not null && tries == 0 ? FirstGroupInRun : GroupSize);
            tries += group.Count();
            var best = group.AsParallel().AsOrdered().Select(Try).AsSequential()
                .Where(each => each.Puzzle is not null).OrderByDescending(each => each.Worth).FirstOrDefault().Puzzle;
            if (best is not null)
                return best;
        }
        return null;

        (DailyPuzzle? Puzzle, int Worth) Try(int number)
        {
            var dice = new Dice(Dice.NumberOf($"{size} {date.DayNumber} {number}"));
            var pattern = patterns[dice.Next(patterns.Length)];
            if (dice.Next(2) == 0)
                pattern = pattern.Mirrored();
            if (dice.Next(2) == 0)
                pattern = pattern.Transposed();
            var themeSlots = ThemeSlots(pattern, size, dice);
            if (!history.HasRested(pattern, date) || (size == PuzzleSize.Regular && themeSlots.Length < 2))
                return default;

            var chance = size == PuzzleSize.Mini ? 400 : 120;
            var rules = new FillingRules(values, chance, plan.Theme, themeSlots, stock.Rivals);
            if (new Filler(material.Answers, pattern, rules, dice).Fill(Steps) is not { } answers
                || ClueChooser.Choose(answers, stock, material.Families, plan.Difficulty) is not { } clues)
                return default;
            var puzzle = Finished(date, plan, pattern, answers, clues);
            if (history.HasGrid(puzzle.Cells))
                return default;
            var worth = answers.Sum(answer => values[answer.Number]) / answers.Length;
            return (puzzle, worth);
        }
    }

    private static DailyPuzzle Finished(
        DateOnly date, DayPlan plan, Pattern pattern, Answer[] answers, string[] clues)
    {
        var cells = new string(Pattern.Black, pattern.Squares).ToCharArray();
        foreach (var (slot, answer) in pattern.Slots.Zip(answers))
        foreach (var (square, letter) in slot.Squares.Zip(answer.Text))
            cells[square] = letter;
        var across = pattern.Slots.Count(slot => slot.IsAcross);
        return new DailyPuzzle(
            date, plan.Title, pattern.Width, pattern.Height, new string(cells), clues[..across], clues[across..]);
    }

    /// <summary>The worth of each answer on a day, by its number. Luck gives each day favourites of its own, or all
    /// days would have the same.</summary>
    private int[] Values(PuzzleSize size, DayPlan plan, DateOnly date, Stock stock, History history)
    {
        var dice = new Dice(Dice.NumberOf($"{size} {date.DayNumber}"));
        return [.. material.Answers.All.Select(answer =>
        {
            var luck = dice.Next(size == PuzzleSize.Mini ? 450 : 60);
            var clues = stock.Clues(answer);
            if (clues.Length == 0 || (answer.Rank == 3 && size == PuzzleSize.Mini))
                return FillingRules.Barred;
            var value = answer.Rank switch
            {
                1 => 0,
                2 => -120 + 12 * plan.Difficulty,
                _ => -700 + 50 * plan.Difficulty,
            };
            value -= 25 * clues.Min(clue => ClueChooser.Distance(answer, clue, plan.Difficulty));
            if (answer.Themes.Contains(plan.Theme))
                value += 130;
            if (answer.IsLong && material.Families.IsPhrase(answer))
                value += plan.Liveliness;
            value -= 400 / history.DaysSince(answer, date);
            value -= history.Share(answer) * (answer.IsLong ? 20 : 1) * 2 / 5;
            return value + luck;
        })];
    }

    /// <summary>Slots that lie opposite each other, the longest first.</summary>
    private static int[] ThemeSlots(Pattern pattern, PuzzleSize size, Dice dice)
    {
        if (size == PuzzleSize.Mini)
            return [];
        var wanted = size == PuzzleSize.Regular && dice.Next(3) > 0 ? 4 : 2;
        var chosen = new List<int>();
        foreach (var pair in Enumerable.Range(0, pattern.Slots.Count)
            .Where(slot => pattern.Slots[slot].Length >= ShortestThemeAnswer)
            .GroupBy(slot => Math.Min(slot, pattern.Opposite(slot)))
            .OrderByDescending(pair => pattern.Slots[pair.Key].Length * 3 + dice.Next(10)))
        {
            var crosses = pair.Any(slot => chosen.Any(other =>
                pattern.Slots[slot].Squares.Intersect(pattern.Slots[other].Squares).Any()));
            if (!crosses && chosen.Count < wanted)
                chosen.AddRange(pair);
        }
        return [.. chosen];
    }
}

namespace LocalBackend.Puzzles.Making;

/// <summary>Chooses a clue for each answer of a grid, plain or sly as the day wants it.</summary>
internal static class ClueChooser
{
    /// <summary>How far a clue is from what the day wants, from 0 to 5. A lone clue suits every day.</summary>
    public static int Distance(Answer answer, int clue, int difficulty) =>
        answer.Clues.Length == 1 ? 0 : Math.Abs(clue * 5 / (answer.Clues.Length - 1) - difficulty);

    /// <summary>None if some answer is left with clues only that name another answer or stand there already.</summary>
    public static string[]? Choose(Answer[] answers, Stock stock, Families families, int difficulty)
    {
        var given = answers.SelectMany(families.Stems).ToHashSet();
        var chosen = new string[answers.Length];
        var taken = new HashSet<string>();
        // Those with the least choice come first.
        foreach (var index in Enumerable.Range(0, answers.Length).OrderBy(index => stock.Clues(answers[index]).Length))
        {
            var answer = answers[index];
            var clue = stock.Clues(answer)
                .OrderBy(clue => Distance(answer, clue, difficulty))
                .Where(clue => !families.StemsInClue(answer, clue).Any(given.Contains))
                .Select(clue => answer.Clues[clue])
                .FirstOrDefault(clue => !taken.Contains(clue));
            if (clue is null)
                return null;
            chosen[index] = clue;
            taken.Add(clue);
        }
        return chosen;
    }
}

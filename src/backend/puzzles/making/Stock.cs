namespace LocalBackend.Puzzles.Making;

/// <summary>What may be used on one day, after the puzzles before it.</summary>
internal sealed class Stock
{
    private readonly Material material;
    private readonly int[][] clues;
    private readonly Answer[]?[] rivals;

    /// <param name="run">Given when there may be puzzles that the history doesn't know: see <see cref="Rota"/>.</param>
    public Stock(Material material, History history, DateOnly date, int? run)
    {
        this.material = material;
        rivals = new Answer[]?[material.Answers.All.Count];
        clues = [.. material.Answers.All.Select(answer => Enumerable.Range(0, answer.Clues.Length)
            .Where(clue => (run is null || Rota.HasTurn(answer, clue, run.Value))
                && history.HasRested(answer, answer.Clues[clue], date)).ToArray())];
    }

    /// <summary>Places in the answer's own list of clues.</summary>
    public int[] Clues(Answer answer) => clues[answer.Number];

    /// <summary>Answers that cannot stand in one grid with this one: its relatives, itself among them, and those that
    /// every clue of one of the two would give away.</summary>
    public Answer[] Rivals(Answer answer) => rivals[answer.Number] ??= FindRivals(answer);

    private Answer[] FindRivals(Answer answer)
    {
        var found = new HashSet<Answer>();
        foreach (var stem in material.Families.Stems(answer))
        {
            found.UnionWith(material.Families.WithStem(stem));
            found.UnionWith(material.Families.MentionedBy(stem).Where(other => EachClueMentions(other, stem)));
        }
        foreach (var stem in Clues(answer).SelectMany(clue => material.Families.StemsInClue(answer, clue)).Distinct())
        {
            if (EachClueMentions(answer, stem))
                found.UnionWith(material.Families.WithStem(stem));
        }
        return [.. found];
    }

    private bool EachClueMentions(Answer answer, string stem) =>
        Clues(answer).All(clue => material.Families.StemsInClue(answer, clue).Contains(stem));
}

namespace LocalBackend.Puzzles.Making;

/// <summary>What a grid is to be filled with.</summary>
/// <param name="Values">The worth of each answer by its number, or <see cref="Barred"/>. 64 weigh as much as leaving
/// twice as many words possible in a crossing.</param>
/// <param name="Chance">How much luck may add to the worth.</param>
/// <param name="Theme">The letter that answers in the <paramref name="ThemeSlots"/> must have.</param>
/// <param name="Rivals">The answers that cannot stand in one grid with an answer, itself among them.</param>
internal sealed record FillingRules(
    int[] Values, int Chance, char Theme, int[] ThemeSlots, Func<Answer, Answer[]> Rivals)
{
    public const int Barred = int.MinValue;

    public bool Allows(Answer answer, int slot) =>
        Values[answer.Number] != Barred && (!ThemeSlots.Contains(slot) || answer.Themes.Contains(Theme));
}

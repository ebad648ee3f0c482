namespace LocalBackend.Puzzles.Making;

/// <summary>What a weekday asks of its puzzles.</summary>
/// <param name="Theme">The letter of its theme in the list of answers.</param>
/// <param name="Difficulty">0 takes known answers and plain clues, 5 the sly ones.</param>
/// <param name="Liveliness">What a phrase is worth more than a single word.</param>
public sealed record DayPlan(DayOfWeek Day, string Title, char Theme, int Difficulty, int Liveliness = 0)
{
    private static readonly DayPlan[] All =
    [
        new(DayOfWeek.Sunday, "Sunday Stroll", 'P', 2, 100),
        new(DayOfWeek.Monday, "Melody Monday", 'M', 0),
        new(DayOfWeek.Tuesday, "Tasty Tuesday", 'F', 1),
        new(DayOfWeek.Wednesday, "Wild Wednesday", 'N', 2),
        new(DayOfWeek.Thursday, "Theater Thursday", 'T', 3),
        new(DayOfWeek.Friday, "Field Day Friday", 'S', 4),
        new(DayOfWeek.Saturday, "Science Saturday", 'C', 5),
    ];

    public static DayPlan For(DateOnly date) => All[(int)date.DayOfWeek];
}

namespace LocalBackend.Puzzles.Making;

/// <summary>
/// How long things rest before they come again in puzzles of one size.
/// The archives are made day after day, so each puzzle knows those before it. A day far beyond them can't wait for
/// years of others: there forty days are a run that knows only itself, and in each run only a share of the clues,
/// long answers and patterns has its turn. Whatever comes again has then rested long enough too.
/// </summary>
public static class Rota
{
    public const int ClueRest = 40, LongAnswerRest = 60, PatternRest = 20;

    private const int DaysInRun = 40;

    /// <summary>Runs from one turn to the next: so many that the last day of one and the first of the other lie far
    /// enough apart.</summary>
    private const int ClueCycle = 2, LongAnswerCycle = 3, PatternCycle = 2;

    public static int RunOf(DateOnly date) => date.DayNumber / DaysInRun;

    public static DateOnly FirstDay(int run) => DateOnly.FromDayNumber(run * DaysInRun);

    internal static bool HasTurn(Answer answer, int clue, int run)
    {
        var turn = (int)(Dice.NumberOf(answer.Text) % (ClueCycle * LongAnswerCycle)) + run;
        return answer.IsLong ? turn % LongAnswerCycle == 0 : (turn + clue) % ClueCycle == 0;
    }

    internal static bool HasTurn(int pattern, int run) => (pattern + run) % PatternCycle == 0;
}

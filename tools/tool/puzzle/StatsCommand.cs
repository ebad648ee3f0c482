/*
 * Measures how the finished puzzles draw on the editors' list of answers. Run loads the list and
 * all puzzles of the wanted sizes. ShowRanks then prints one line for each size and weekday, and
 * ShowUses counts over all those puzzles together.
 */
using LocalBackend.Puzzles;
using LocalBackend.Puzzles.Making;

namespace Tools.Puzzles;

/// <summary>How the finished puzzles use the list of answers.</summary>
public static class StatsCommand
{
    public static readonly ToolCommand Command = new(
        "stats", "[--size S]", "ranks by weekday, uses of answers and clues, what is never used", Run);

    private static int Run(string[] args)
    {
        var answers = new AnswerList(File.ReadLines(Path.Combine(PuzzleFolder.Source, "answers.tsv")));
        var puzzles = PuzzleFolder.TakeSizes(ref args)
            .SelectMany(size => PuzzleArchive.ReadAll(PuzzleFolder.Daily, size).Select(puzzle => (Size: size, puzzle)))
            .ToArray();
        Console.WriteLine("Shares of ranks 1, 2 and 3:");
        foreach (var day in puzzles.GroupBy(each => (each.Size, each.puzzle.Date.DayOfWeek)))
            ShowRanks($"{day.Key.Size} {day.Key.DayOfWeek}", [.. day.Select(each => each.puzzle)], answers);
        ShowUses([.. puzzles.SelectMany(each => each.puzzle.Entries())], answers);
        return 0;
    }

    private static void ShowRanks(string day, DailyPuzzle[] puzzles, AnswerList answers)
    {
        // An answer that is not in the list gets a null rank. It counts in the total but in no
        // share, so a line may add up to less than 100: of 8 entries with ranks 1, 1, 2, 3, 3, 3,
        // 3 and none, the shares are 25.0, 12.5 and 50.0.
        var ranks = puzzles.SelectMany(puzzle => puzzle.Entries())
            .Select(entry => answers.Find(entry.Answer)?.Rank).ToLookup(rank => rank);
        var all = ranks.Sum(rank => rank.Count());
        var shares = new[] { 1, 2, 3 }.Select(rank => $"{100.0 * ranks[rank].Count() / all,6:0.0} %");
        Console.WriteLine($"{day,-18} {string.Join(' ', shares)}");
    }

    private static void ShowUses((Slot, string Answer, string Clue)[] entries, AnswerList answers)
    {
        // Holds only answers that occur in a puzzle; Uses gives 0 for the others.
        var uses = entries.CountBy(entry => entry.Answer).ToDictionary();
        Console.WriteLine("\nThe most used answers, and the uses of the middle one of their length:");
        foreach (var length in answers.All.GroupBy(answer => answer.Length))
        {
            // Sorted by falling use, so the front gives the most used and the middle index the
            // typical one. With uses 9, 5, 2 and 0 the index is 2 and the number shown is 2, the
            // lower of the middle pair.
            var byUse = length.OrderByDescending(Uses).ToArray();
            var most = byUse.Take(6).Select(answer => $"{answer} {Uses(answer)}");
            Console.WriteLine($"{length.Key,2} letters: {Uses(byUse[byUse.Length / 2]),4}   {string.Join(", ", most)}");
        }

        var unused = answers.All.Where(answer => Uses(answer) == 0).ToArray();
        Console.WriteLine($"\n{unused.Length} answers are never used: {string.Join(' ', unused.AsEnumerable())}");

        // Clues are compared together with their answer, so the same words under another answer do
        // not count as a use.
        var usedClues = entries.Select(entry => (entry.Answer, entry.Clue)).ToHashSet();
        // Unused answers are left out, since none of their clues can have been used and they are
        // listed above already.
        var unusedClues = answers.All.Except(unused)
            .SelectMany(answer => answer.Clues.Select(clue => (Answer: answer.Text, Clue: clue)))
            .Where(each => !usedClues.Contains(each)).Select(each => $"{each.Answer}: {each.Clue}").ToArray();
        Console.WriteLine($"\n{unusedClues.Length} clues of the others are never used:");
        Console.WriteLine(string.Join('\n', unusedClues));

        int Uses(Answer answer) => uses.GetValueOrDefault(answer.Text);
    }
}

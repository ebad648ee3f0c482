using System.Text.RegularExpressions;

namespace LocalBackend.Puzzles.Making;

/// <summary>What a clue has to keep in whatever grid it stands.</summary>
public sealed partial class ClueRules(AnswerList list, Families families)
{
    private const int LongestClue = 60;

    /// <summary>The first rule that the clue breaks, as a reason; none for a good clue.</summary>
    public string? FaultOf(Answer answer, string clue)
    {
        if (clue.Length > LongestClue)
            return $"is longer than {LongestClue} characters";
        if (GivesAway(answer, clue))
            return "holds its answer";
        if (Length().IsMatch(clue))
            return "tells the length of its answer";
        if (answer.IsAbbreviation && !Abbreviation().IsMatch(clue))
            return "does not say that its answer is an abbreviation";
        if (SpeaksOfOne().IsMatch(clue) && IsPlural(answer.Text))
            return "speaks of one, and its answer of several";
        if (SpeaksOfSeveral().IsMatch(clue) && HasPlural(answer.Text))
            return "speaks of several, and its answer of one";
        if (Endings().Match(clue) is { Success: true } match && !SuitsEnding(answer.Text, match.Value))
            return "has another ending than its answer";
        return null;
    }

    private bool GivesAway(Answer answer, string clue)
    {
        var words = Families.WordsOf(clue).ToArray();
        return words.Contains(answer.Text)
            || families.StemsInClue(clue).Any(families.Stems(answer).Contains)
            || (answer.IsLong && string.Concat(words).Contains(answer.Text));
    }

    private bool IsPlural(string text) => text[^1] == 'S' && list.Find(text[..^1]) is not null;

    private bool HasPlural(string text) => text[^1] != 'S' && list.Find(text + "S") is not null;

    /// <summary>Compares the endings of a clue of one word and of an answer whose plain form is in the list too.
    /// </summary>
    private bool SuitsEnding(string text, string ending) => ending switch
    {
        "s" => !HasPlural(text),
        "ed" => !text.EndsWith("ING", StringComparison.Ordinal) || !IsVerb(text[..^3]),
        _ => !text.EndsWith("ED", StringComparison.Ordinal) || !IsVerb(text[..^2]),
    };

    private bool IsVerb(string text) => list.Find(text) is not null || list.Find(text + "E") is not null;

    [GeneratedRegex(@"\b(two|three|four|five|six|seven|eight|\d+)[ -]letters?\b", RegexOptions.IgnoreCase)]
    private static partial Regex Length();

    /// <summary>Says it, or is shortened itself, or comes from where people shorten everything.</summary>
    [GeneratedRegex(@"short\b|brief|[Ii]nitials|[Ll]etters|___|\b[A-Za-z]{1,5}\.|\b[A-Z]{2,}s?\b|\bstats?\b"
        + @"|[Tt]ext|[Oo]nline|\b[Cc]hat\b|\bemail\b")]
    private static partial Regex Abbreviation();

    [GeneratedRegex("^(It|It's|Someone|Somebody|One who)\\b")]
    private static partial Regex SpeaksOfOne();

    [GeneratedRegex("^(They|They're|Those|Ones)\\b")]
    private static partial Regex SpeaksOfSeveral();

    [GeneratedRegex("(?<=^[A-Za-z]+)((?<![isu])s|ed|ing)$")]
    private static partial Regex Endings();
}

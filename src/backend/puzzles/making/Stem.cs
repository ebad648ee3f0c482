namespace LocalBackend.Puzzles.Making;

/// <summary>Brings SING, SINGS, SINGER and SINGING to one text. It only has to be the same for words of one family; a
/// few strangers that share it (CORN and CORNER) merely keep out of each other's grid.</summary>
internal static class Stem
{
    private static readonly string[] Endings =
        ["ING", "NESS", "EST", "FUL", "ED", "ER", "LY", "OR", "EN", "ES", "S", "Y", "I", "E"];

    public static string Of(string word)
    {
        var stem = word;
        while (Endings.FirstOrDefault(ending => EndsIn(stem, ending)) is { } ending)
            stem = stem[..^ending.Length];
        return stem.Length > 3 && stem[^1] == stem[^2] ? stem[..^1] : stem;
    }

    /// <summary>Whether a word is left without the ending.</summary>
    private static bool EndsIn(string word, string ending)
    {
        var rest = word.Length - ending.Length;
        return rest >= 3 && word.EndsWith(ending, StringComparison.Ordinal)
            && word.AsSpan(0, rest).IndexOfAny("AEIOUY") >= 0
            && !(ending == "S" && word[rest - 1] is 'S' or 'U' or 'I');
    }
}

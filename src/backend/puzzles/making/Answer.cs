namespace LocalBackend.Puzzles.Making;

/// <summary>One line of the list: an answer with everything that is known of it.</summary>
/// <param name="number">Its place in the list, from 0.</param>
public sealed class Answer(int number, string text, int rank, string themes, string[] clues)
{
    public int Number { get; } = number;

    public string Text { get; } = text;

    /// <summary>1 is known and liked, 2 common, 3 plain filler.</summary>
    public int Rank { get; } = rank;

    /// <summary>Letters of the weekdays that it suits, and A for an abbreviation.</summary>
    public string Themes { get; } = themes;

    /// <summary>Plain ones first, slyer ones later.</summary>
    public string[] Clues { get; } = clues;

    public int Length => Text.Length;

    /// <summary>Players remember the long ones, so they rest longer before they come again.</summary>
    public bool IsLong => Length >= 8;

    public bool IsAbbreviation => Themes.Contains('A');

    public override string ToString() => Text;
}

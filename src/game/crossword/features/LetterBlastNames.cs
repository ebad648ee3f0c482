using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>What analytics call Letter Blast on one size of grid: where it is offered and chosen before the puzzle,
/// where its tab is pressed, and where coins go for it.</summary>
public sealed record LetterBlastNames(string Offered, string Chosen, string Pressed, string Paid)
{
    public static LetterBlastNames Of(ShowPuzzleGridType size, MidiHelper midi) => size switch
    {
        ShowPuzzleGridType.mini => new("letter_blast", "five_letter", "five_letter", "five_letters"),
        ShowPuzzleGridType.midi when midi.GetLetterBlastStringForMidis() is var name => new(name, name, name, name),
        _ => new("letter_blast", "letter_blast", "ten_letter", "ten_letters"),
    };
}

using System.Text.Json.Serialization;

namespace Tools.Road;

/// <summary>What a player sees in the window after one tick.</summary>
/// <param name="Done">So many orders have had their effect.</param>
/// <param name="Buttons">Those that nothing covers, by their words; one of today's card as "Mini: Play".</param>
/// <param name="Complaints">Say what went wrong, and stand in the way.</param>
/// <param name="Warnings">Say it in a toast.</param>
/// <param name="Price">On a button that nothing covers.</param>
/// <param name="DayColor">Of the head of today's card.</param>
public sealed record Sight(
    int Done, string[] Texts, string[] Buttons, string[] Complaints, string[] Warnings, int? Price, int? Coins,
    int Stars, uint? DayColor, BoardSight? Board)
{
    public static readonly Sight Nothing = new(0, [], [], [], [], null, null, 0, null, null);

    public bool Says(string text) => Texts.Contains(text);

    public bool Offers(string button) => Buttons.Contains(button);

    public override string ToString() =>
        $"buttons: {string.Join(" | ", Buttons.Where(static name => name.Length > 1))}; "
        + $"texts: {string.Join(" | ", Texts.Where(static text => text.Length > 1).Take(30))}; {Board}";
}

/// <summary>The white squares are counted in the order of reading.</summary>
/// <param name="Letters">With <see cref="Empty"/> for a square without one.</param>
/// <param name="Solution">The scripted player knows every answer.</param>
/// <param name="Revealed">The letters that bear the mark.</param>
/// <param name="IsReady">Nothing flies over the grid or covers it.</param>
/// <param name="HasSeeWrong">Its tab shows a switch in place of a price.</param>
public sealed record BoardSight(
    string Letters, string Solution, string Revealed, int Selected, int Seconds, bool IsReady, bool IsCelebrating,
    bool HasSeeWrong)
{
    public const char Empty = '.';

    internal int[] Unsolved => [.. Enumerable.Range(0, Letters.Length).Where(at => Letters[at] != Solution[at])];

    internal int RevealedCount => Revealed.Count(static letter => letter != Empty);
}

[JsonSerializable(typeof(Sight))]
internal sealed partial class SightJson : JsonSerializerContext;

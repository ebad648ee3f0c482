namespace Tqv.Game.Core.Models;

/// <summary>Entries in an order, and the same way square by square.</summary>
internal sealed class EntryOrder(IEnumerable<GridEntry> entries)
{
    public NavigationOrder<GridEntry> Entries { get; } = new(entries);

    /// <summary>A square that two of the entries cross is in here twice, once in each direction.</summary>
    public NavigationOrder<GridVector> Vectors => field ??= new(Entries.SelectMany(entry => entry.Vectors));
}

using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

/// <summary>What has to be drawn anew.</summary>
public sealed class AppearanceChangeEventArgs(SelectionChange selectionChanges, GridCell[] cellStateChanges) : EventArgs
{
    public SelectionChange SelectionChanges => selectionChanges;

    /// <summary>The squares whose answers or marks changed. The array may be the entry's own.</summary>
    public GridCell[] CellStateChanges => cellStateChanges;

    public override string ToString() => $"Selection change: {selectionChanges}"
        + (cellStateChanges.Length > 0 ? $" -- Changed cells: {string.Join<GridCell>(' ', cellStateChanges)}" : "");
}

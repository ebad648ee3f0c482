/*
 * Maps names of selection colours to pairs: a strong shade for the selected square and a paler one
 * for its word. Indexing with a name that is not in the table throws, so a new name needs a pair
 * here.
 */
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>The colours that a player can choose for the selected square and its word.</summary>
public sealed record GridSelectionColorPair(SKColor CellFocusColor, SKColor EntryFocusColor)
{
    public static readonly IReadOnlyDictionary<GridSelectionColorName, GridSelectionColorPair> Colors =
        new Dictionary<GridSelectionColorName, GridSelectionColorPair>
        {
            [GridSelectionColorName.Magenta] = new(new(209, 46, 168), new(241, 192, 229)),
            [GridSelectionColorName.Gold] = new(new(226, 154, 0), new(246, 225, 178)),
            [GridSelectionColorName.Green] = new(new(93, 164, 0), new(206, 228, 228)),
            [GridSelectionColorName.Blue] = new(new(41, 148, 255), new(163, 209, 255)),
        };
}

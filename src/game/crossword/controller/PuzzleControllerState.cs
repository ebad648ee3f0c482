/*
 * Holds where a player stands in a puzzle: the selection, the clues in view, the time and a few
 * flags. ROI and PivotEntryAddress belong together, and ROIString turns the pair into one text and
 * back. Merge folds another state into this one and leaves the other as it was. Diff and Dump both
 * draw on GetFlagsAndTime, so a flag added there shows up in both, while Merge needs a line of its
 * own for it.
 */
using System.Globalization;
using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

/// <summary>How far somebody has come with a puzzle, apart from what stands in its squares.</summary>
public sealed class PuzzleControllerState
{
    public GridVector? Selection { get; set; }

    public RoiKind ROI { get; set; }

    /// <summary>The entry around which the region of interest lies.</summary>
    public GridVector? PivotEntryAddress { get; set; }

    public bool HideCompletedClues { get; set; }

    public bool UsePencil { get; set; }

    /// <summary>Seconds of play.</summary>
    public int TimerElapsed { get; set; }

    public bool TimerPaused { get; set; }

    public bool CanAutoCheck { get; set; }

    public bool Completed { get; set; }

    /// <summary>The region of interest as a text such as "1:0 4 Across", or empty.</summary>
    public string ROIString
    {
        // A kind without a pivot also reads as empty, and so comes back as None.
        get => ROI == RoiKind.None || PivotEntryAddress is null ? "" : $"{(int)ROI}:{PivotEntryAddress}";
        // Null or empty clears both halves. Otherwise the text is cut at its colons: "1:0 4
        // Across" gives kind 1 and address "0 4 Across", and whatever follows a second colon is
        // dropped. A kind that isn't a whole number throws, like a text without a colon.
        set
        {
            (ROI, PivotEntryAddress) = string.IsNullOrEmpty(value) ? (RoiKind.None, null)
                : value.Split(':') is [var kind, var address, ..]
                    ? ((RoiKind)int.Parse(kind, CultureInfo.InvariantCulture), GridVector.Parse(address))
                    : throw new FormatException($"Invalid region of interest: {value}");
        }
    }

    public void SetClueScopeAll() => (ROI, PivotEntryAddress, HideCompletedClues) = (RoiKind.None, null, false);

    /// <summary>Selection and view are the preferred one's; time and marks never go back.</summary>
    public void Merge(PuzzleControllerState other, bool otherHasPrecedence)
    {
        if (otherHasPrecedence)
        {
            Selection = other.Selection;
            ROI = other.ROI;
            PivotEntryAddress = other.PivotEntryAddress;
            HideCompletedClues = other.HideCompletedClues;
            UsePencil = other.UsePencil;
        }
        // These four are merged whichever side is preferred: 90 and 120 seconds give 120, and a
        // flag set on either side stays set.
        TimerElapsed = Math.Max(TimerElapsed, other.TimerElapsed);
        TimerPaused |= other.TimerPaused;
        CanAutoCheck |= other.CanAutoCheck;
        Completed |= other.Completed;
    }

    public static void Diff(PuzzleControllerState state1, PuzzleControllerState state2, List<string> diffs)
    {
        Differences.Add(diffs, nameof(Selection), state1.Selection, state2.Selection);
        // Compared as text, so a pivot left beside a kind of None makes no difference.
        Differences.Add(diffs, nameof(ROI), state1.ROIString, state2.ROIString);
        Differences.Add(diffs, state1.GetFlagsAndTime(), state2.GetFlagsAndTime());
    }

    public void Dump(TextWriter writer, string indent = "") => Differences.Dump(writer, indent,
    [
        (nameof(Selection), Selection),
        (nameof(ROI), ROI),
        (nameof(PivotEntryAddress), PivotEntryAddress),
        .. GetFlagsAndTime(),
    ]);

    private (string Name, object? Value)[] GetFlagsAndTime() =>
    [
        (nameof(HideCompletedClues), HideCompletedClues),
        (nameof(UsePencil), UsePencil),
        (nameof(TimerElapsed), TimerElapsed),
        (nameof(TimerPaused), TimerPaused),
        (nameof(CanAutoCheck), CanAutoCheck),
        (nameof(Completed), Completed),
    ];
}

using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Game.Core.Controllers;

/// <summary>Which clues are offered.</summary>
public enum ClueScope
{
    /// <summary>Completed ones are hidden.</summary>
    Incomplete = 0,
    Related = 1,
    Intersecting = 2,
    All = 3,
}

/// <summary>The rules of play on one puzzle: what is selected, what a move or an answer does to it, and who is told.
/// It never decides that the puzzle is solved; whoever hears of that sets <see cref="Completed"/>.</summary>
public partial class PuzzleController(ClueScope[] availableClueScopes)
{
    public PuzzleController() : this(Enum.GetValues<ClueScope>()) { }

    /// <summary>Another puzzle was bound, or <see cref="Refresh"/> was called.</summary>
    public event EventHandler? PuzzleChanged;

    /// <summary>Something happened that has to be saved at once.</summary>
    public event EventHandler? PuzzleAction;

    public event EventHandler<AppearanceChangeEventArgs>? AppearanceChanged;

    public event EventHandler<CellAnimationEventArgs>? CellAnimationRequested;

    /// <summary>Squares changed before the puzzle was completed. Comes after <see cref="AppearanceChanged"/>.</summary>
    public event EventHandler<CorrectnessEventArgs>? CorrectnessChanged;

    public ClueScope[] AvailableClueScopes { get; set; } = availableClueScopes;

    public Puzzle Puzzle
    {
        get => field ?? throw NoPuzzle();
        private set;
    }

    public RegionOfInterest? RegionOfInterest { get; private set; }

    public ClueScope Scope { get; private set; } = ClueScope.All;

    public bool UsePencil { get; set; }

    /// <summary>Seconds of play.</summary>
    public int TimerElapsed { get; set; }

    public string TimerElapsedString => TimeUtils.FormatElapsedSeconds(TimerElapsed);

    public bool TimerPaused { get; set; }

    public bool CanAutoCheck { get; set; }

    /// <summary>Setting it either way ends the region of interest and shows all clues.</summary>
    public bool Completed
    {
        get;
        set
        {
            field = value;
            RegionOfInterest = null;
            Scope = ClueScope.All;
        }
    }

    /// <summary>Letters are taken.</summary>
    public bool Enabled => !Completed && !TimerPaused;

    /// <summary>Binds a puzzle, and selects what was selected when the state was saved, or the first entry.</summary>
    public void Initialize(Puzzle puzzle, PuzzleControllerState? controllerState)
    {
        Puzzle = puzzle;
        Completed = false;
        (selectedCell, LastSelectedCell, SelectedEntry, LastSelectedEntry) = (null, null, null, null);
        (UsePencil, TimerElapsed, TimerPaused, CanAutoCheck) = (false, 0, false, false);
        NoOfCorrectWordsInPuzzle = NoOfCorrectWords();
        PickFirstEntry(fireEvent: false);
        if (controllerState is not null)
            Restore(controllerState);
        Refresh();
    }

    /// <summary>What <see cref="Initialize"/> needs to go on from here.</summary>
    public PuzzleControllerState SaveState() => new()
    {
        Selection = Selection,
        ROI = RegionOfInterest?.Kind ?? RoiKind.None,
        PivotEntryAddress = RegionOfInterest?.PivotEntry.GridAddress,
        HideCompletedClues = Scope == ClueScope.Incomplete,
        UsePencil = UsePencil,
        TimerElapsed = TimerElapsed,
        TimerPaused = TimerPaused,
        CanAutoCheck = CanAutoCheck,
        Completed = Completed,
    };

    public void Refresh() => PuzzleChanged?.Invoke(this, EventArgs.Empty);

    public string GetPuzzleAuthor() => Puzzle.Description.Author;

    /// <summary>To be called once a second while somebody plays.</summary>
    public void TimerTick()
    {
        if (Enabled)
            TimerElapsed++;
    }

    protected void OnPuzzleAction() => PuzzleAction?.Invoke(this, EventArgs.Empty);

    protected virtual void OnSelectionChanged() { }

    private void OnAppearanceChanged(SelectionChange selectionChanges, params GridCell[] cellStateChanges)
    {
        if (selectionChanges != SelectionChange.None)
            OnSelectionChanged();
        AppearanceChanged?.Invoke(this, new AppearanceChangeEventArgs(selectionChanges, cellStateChanges));
        if (cellStateChanges.Length > 0 && !Completed)
            CorrectnessChanged?.Invoke(this, new CorrectnessEventArgs(Puzzle));
    }

    private static InvalidOperationException NoPuzzle() => new("There is no puzzle yet.");

    private void Restore(PuzzleControllerState state)
    {
        if (state.Selection is { } selection && Puzzle.FindCell(selection.Origin) is { } cell)
        {
            PickCell(cell, fireEvent: false);
            if (Direction != selection.Direction)
                ToggleDirection(fireEvent: false);
        }

        (UsePencil, TimerElapsed, TimerPaused, CanAutoCheck, Completed) =
            (state.UsePencil, state.TimerElapsed, state.TimerPaused, state.CanAutoCheck, state.Completed);
        if (state.ROI != RoiKind.None && Puzzle.GetEntry(state.PivotEntryAddress) is { } pivot)
            RegionOfInterest = new RegionOfInterest(state.ROI, pivot);
        Scope = RegionOfInterest?.Kind switch
        {
            RoiKind.RelatedEntries => ClueScope.Related,
            RoiKind.IntersectingEntries => ClueScope.Intersecting,
            _ => state.HideCompletedClues ? ClueScope.Incomplete : ClueScope.All,
        };
    }
}

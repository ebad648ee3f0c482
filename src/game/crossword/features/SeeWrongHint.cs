using Tqv.Game.Core.Controllers;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.Game.Managers;

/// <summary>Marks wrong letters while it is on. It is paid once for a puzzle, and the choice is remembered for each
/// size.</summary>
public sealed class SeeWrongHint(SolverPuzzleController puzzleController) : Hint(PowerUp.SeeWrong, puzzleController)
{
    private bool isOn;

    public event EventHandler? SeeWrongChanged;

    public bool SeeWrong { get => isOn; set => SetSeeWrong(value, loadingPuzzle: false); }

    /// <summary>What the player chose last on a grid of this size.</summary>
    public bool LastSeeWrong => KeyValueStore.GetBool(KeyOf(Solver.GridType));

    protected override (string?, string?, string?) SpentWhere =>
        (Solver.PuzzleTrackingName, Solver.PuzzleTrackingDOW, Solver.PuzzleTrackingGenus);

    /// <summary>Under which the choice is remembered.</summary>
    public static string KeyOf(ShowPuzzleGridType gridType) => gridType switch
    {
        ShowPuzzleGridType.mini => "LastMiniSeeWrong",
        ShowPuzzleGridType.midi => "LastMidiSeeWrong",
        _ => "LastSeeWrong",
    };

    public static void ActivateAllLastSeeWrong()
    {
        foreach (var gridType in Enum.GetValues<ShowPuzzleGridType>())
            KeyValueStore.SetBool(KeyOf(gridType), true);
    }

    /// <param name="loadingPuzzle">The player has not asked just now: without coins it stays off, without a word.
    /// </param>
    public void SetSeeWrong(bool shouldSeeWrong, bool loadingPuzzle)
    {
        KeyValueStore.SetBool(KeyOf(Solver.GridType), shouldSeeWrong);
        if (!shouldSeeWrong || Solver.Completed)
            Switch(false);
        else if (Solver.CanAutoCheck)
            Switch(true);
        else if (IsAffordable)
        {
            Solver.CanAutoCheck = true;
            Switch(true);
            Charge(loadingPuzzle ? "default" : "active");
            Game.User.SeeWrong++;
        }
        else if (loadingPuzzle)
            Switch(false);
        else
            Refuse();
    }

    private void Switch(bool on)
    {
        isOn = on;
        SeeWrongChanged?.Invoke(this, EventArgs.Empty);
        Solver.CheckGrid(on, checkEmptyCells: false, on ? OnCompleted : null);
    }
}

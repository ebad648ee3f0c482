/*
 * Plays a puzzle file in memory, with one solver controller and no board. The constructor listens
 * for correctness and loads the file; Run then cuts the script into steps, gives each to Do and
 * prints the selection that results. The solver is the shared state, so a step acts on the
 * selection and letters that the earlier ones left. Even "save" only passes through bytes in
 * memory and leaves the file as it was.
 */
using System.Drawing;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tools.Puzzles;

/// <summary>Plays a puzzle by a script, as the keys and taps of a player would.</summary>
public sealed class PlayCommand
{
    public static readonly ToolCommand Command = new("play", "FILE STEPS",
        "plays steps such as \"tap 0 2; type ARM; delete; next; down; save\"",
        args => new PlayCommand(args[0]).Run(args[1]));

    private readonly SolverPuzzleController solver = new(null, new UserSettings(), ShowPuzzleOrigin.today,
        ShowPuzzleGridType.regular, () => default);

    /// <summary>
    /// The listener is attached before Initialize, so that a report raised while the puzzle loads
    /// is heard too.
    /// </summary>
    private PlayCommand(string file)
    {
        solver.CorrectnessChanged += (_, counts) =>
        {
            if (counts.FullyFilledCorrectly)
            {
                solver.Completed = true;
                Console.WriteLine("solved");
            }
            else if (counts.FullyFilledIncorrectly)
                Console.WriteLine($"full, {counts.CellCountIncorrect} wrong");
        };
        solver.Initialize(ShowCommand.Load(File.ReadAllBytes(file)), null);
    }

    private int Run(string steps)
    {
        // Empty pieces are dropped: "tap 0 2; ; next;" gives the two steps "tap 0 2" and "next". A
        // wrong step throws only when its turn comes, after the earlier ones were played and
        // printed.
        foreach (var step in steps.Split(';', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries))
        {
            Do(step);
            Console.WriteLine($"{step,-16} {solver.Selection,-12} {solver.SelectedEntry}");
        }
        return 0;
    }

    private void Do(string step)
    {
        switch (step.Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            // The vector is parsed from three words, of which only the origin is used: "tap 0 2"
            // becomes "0 2 None", row first.
            case ["tap", var row, var column]:
                Tap(GridVector.Parse($"{row} {column} None").Origin);
                break;
            case ["type", var letters]:
                // Enabled is asked anew for each letter, because a letter can change it; the rest
                // is then dropped silently. The letters must be one word: "type AB CD" has three
                // words, fits no case and throws.
                foreach (var letter in letters)
                    if (solver.Enabled)
                        solver.KeyboardLetter(letter);
                break;
            case ["delete"]:
                if (solver.Enabled)
                    solver.KeyboardDelete();
                break;
            case ["next"]:
                solver.AdvanceEntry(SequenceDirection.Next);
                break;
            case ["previous"]:
                solver.AdvanceEntry(SequenceDirection.Previous);
                break;
            case ["up"]:
                solver.MoveUp();
                break;
            case ["down"]:
                solver.MoveDown();
                break;
            case ["left"]:
                solver.MoveLeft();
                break;
            case ["right"]:
                solver.MoveRight();
                break;
            case ["save"]:
                SaveAndLoad();
                break;
            default:
                throw new FormatException(
                    $"\"{step}\" is no step. There are tap ROW COLUMN, type LETTERS, delete, next, "
                    + "previous, up, down, left, right and save.");
        }
    }

    /// <summary>A black square takes no tap.</summary>
    private void Tap(Point at)
    {
        // A place outside the grid finds no cell either, and is passed over without a message.
        if (solver.Puzzle.Cells.FirstOrDefault(cell => cell.Location == at) is { } cell)
            solver.PickCell(cell);
    }

    /// <summary>Goes on with a grid that was read back from its stored bytes.</summary>
    private void SaveAndLoad()
    {
        // The clues are copied by hand onto the unpacked grid. Zip pairs entries by position, so
        // both puzzles must list them in the same order.
        var puzzle = new Puzzle(solver.Puzzle.Description, Puzzle.UnpackGrid(solver.Puzzle.PackGrid()));
        foreach (var (old, entry) in solver.Puzzle.EntriesAcrossDown.Zip(puzzle.EntriesAcrossDown))
            entry.Clue = old.Clue;
        // SaveState is an argument and so runs before Initialize replaces the puzzle that it
        // describes.
        solver.Initialize(puzzle, solver.SaveState());
    }
}

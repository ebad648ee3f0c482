/*
 * Fixes the row to PrePlayRow.Midi and leaves the rest to the base controller.
 */
using Tqv.GameStates;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class MidiPuzzlePrePlayController(MidiPuzzlePrePlayView view, GameModePuzzlePrePlayOverlayContext context)
    : PuzzlePrePlayController(PrePlayRow.Midi, view, context);

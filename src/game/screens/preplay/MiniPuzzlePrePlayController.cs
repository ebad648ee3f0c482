/*
 * Fixes the row to PrePlayRow.Mini and leaves the rest to the base controller.
 */
using Tqv.GameStates;
using Tqv.UI.Views;

namespace Tqv.UI.Controllers;

public sealed class MiniPuzzlePrePlayController(MiniPuzzlePrePlayView view, GameModePuzzlePrePlayOverlayContext context)
    : PuzzlePrePlayController(PrePlayRow.Mini, view, context);

using Tqv.Game.Core.Models;

namespace Tqv.Game.Core.Controllers;

public enum CellAnimationKind
{
    RevealEntryAcross = 0,
    RevealEntryDown = 1,
    LetterBlast = 2,
    BulkReveal = 3,
    WordFound = 4,
    NextSelection = 5,
    FrenzyMode = 6,
    W2ELetterBlast = 7,
    W2ERevealWord = 8,
    None = 9,
}

/// <summary>Asks for an animation. What it shows is true already, but the squares are drawn anew only when
/// <see cref="AnimationCompletedHandler"/> runs, so whoever plays the animation must call it.</summary>
public sealed class CellAnimationEventArgs(CellAnimationKind animation, GridCell[]? animatedCells,
    GridCell[]? extraAnimatedCells, Action? animationCompletedHandler, GridEntry? gridEntry) : EventArgs
{
    public CellAnimationEventArgs(CellAnimationKind animation, GridEntry? gridEntry)
        : this(animation, null, null, gridEntry) { }

    public CellAnimationEventArgs(CellAnimationKind animation, GridCell[]? animatedCells,
        Action? animationCompletedHandler, GridEntry? gridEntry)
        : this(animation, animatedCells, null, animationCompletedHandler, gridEntry) { }

    public CellAnimationKind Animation => animation;

    public GridCell[]? AnimatedCells => animatedCells;

    /// <summary>With <see cref="CellAnimationKind.FrenzyMode"/> the squares of the selected entry.</summary>
    public GridCell[]? ExtraAnimatedCells => extraAnimatedCells;

    public Action? AnimationCompletedHandler => animationCompletedHandler;

    public GridEntry? GridEntry => gridEntry;
}

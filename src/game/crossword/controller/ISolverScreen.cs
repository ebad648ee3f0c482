namespace Tqv.Game.Core.Controllers;

/// <summary>What the rules ask the board.</summary>
public interface ISolverScreen
{
    /// <summary>Wrong letters are marked as soon as they are entered.</summary>
    bool SeeWrong { get; }

    /// <summary>The grid is shown, not the list of clues.</summary>
    bool GridVisible { get; }
}

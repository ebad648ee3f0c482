namespace Tqv.UI.Views;

/// <summary>What a player can do to a puzzle on the board.</summary>
public enum BoardInput
{
    Square,
    Row,
    Letter,
    Delete,

    /// <summary>A click on the clue bar, Space or Enter.</summary>
    Turn,
    Next,
    Previous,

    /// <summary>From the grid to the clue list, or back.</summary>
    SwitchView,

    /// <summary>An arrow, Home or End.</summary>
    Move,
}

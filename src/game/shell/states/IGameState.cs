namespace Tqv.GameStates;

/// <summary>What the stack of screens and pop-ups sees of each of them.</summary>
public interface IGameState
{
    /// <summary>Nothing that covers it deactivates it.</summary>
    bool AlwaysActive { get; }

    /// <summary>It counts as a pop-up over the screen below.</summary>
    bool Overlay { get; set; }

    /// <summary>It is a full screen that has come all the way in: nothing beneath it can be seen.</summary>
    bool CoversAll { get; }

    void OnAdd();

    /// <summary>It is on top, perhaps again.</summary>
    void OnActivate(Action? activated);

    /// <summary>It is covered or about to be removed. Calls back in any case, once nothing of it is seen any more.
    /// </summary>
    void OnDeactivate(Action? deactivated);

    void OnRemove();
}

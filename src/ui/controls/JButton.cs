/*
 * Lets a button answer Enter and Space as it does a press: Submit flashes it and raises the click,
 * while OnSubmit only shows Pressed, without storing it, until a routine brings back
 * currentSelectionState.
 */
using Engine;

namespace Norvo.GameEngine.UI;

public class JButton : JSelectable
{
    /// <summary>Flashes as if it were pressed, which alone is no click.</summary>
    public override void OnSubmit()
    {
        if (!IsWorking || !IsInteractable())
            return;
        DoStateTransition(SelectionState.Pressed, false);
        Node.Stage!.Loop.Routines.Start(OnFinishSubmit(), Node);
    }

    protected override void Submit()
    {
        OnSubmit();
        OnPointerUpEvent.Invoke();
    }

    private IEnumerator<Wait?> OnFinishSubmit()
    {
        // Waits out the first transition's fade, so that the pressed colour is reached before it
        // goes.
        yield return Transitions is [var first, ..] ? Wait.Seconds(first.colors.fadeDuration) : null;
        InternalEvaluateAndTransitionToSelectionState(false);
    }
}

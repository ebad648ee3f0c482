using Engine;
using Norvo.GameEngine.UI;
using Tqv.Core;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

// How tutorials and offers point at a part of the board. Both layouts have the same parts.
public sealed partial class GameBoardView
{
    internal const int LiftOrder = 2;

    private const double OfferSeconds = 3;

    /// <summary>What a tutorial wants to hear of a click, as long as it points at the control.</summary>
    private readonly Dictionary<BoardPart, (JButton Button, Action Action)> listeners = [];

    /// <summary>Lifts a part above the veil, or lets it down again.</summary>
    /// <param name="takesTaps">Without it the veil keeps the pointer.</param>
    public void Lift(BoardPart part, bool state, bool takesTaps = true) =>
        UIHelperManager.Lift(NodeOf(part), state, LiftOrder, takesTaps);

    public void HiglightGridCells(IEnumerable<GridCell> cells, bool state) => Grid.HighlightGridCells(cells, state);

    public void HiglightPuzzleBoard(bool state) => Lift(BoardPart.Grid, state, takesTaps: false);

    public void HiglightGameKeyBoard(bool state) => Lift(BoardPart.Keyboard, state);

    public void HighlightKeyBoardLetter(string letter, bool state) => Keyboard.HighlightKeyBoardLetter(letter, state);

    public void HiglightClueBar(bool state) => Lift(BoardPart.ClueBar, state, takesTaps: false);

    public void HiglightShopIcon(bool state) => Lift(BoardPart.Shop, state);

    public void HiglightW2EIcon(bool state) => Lift(BoardPart.Video, state);

    public void HiglightSeeWrongHintIcon(bool state, bool takesTaps) => Lift(BoardPart.SeeWrong, state, takesTaps);

    public void HiglightLetterBlastHintIcon(bool state, bool takesTaps, bool isW2e = false) =>
        LiftTab(BoardPart.LetterBlast, state, takesTaps, isW2e);

    public void HiglightRevealWordHintIcon(bool state, bool takesTaps, bool isW2e = false) =>
        LiftTab(BoardPart.RevealWord, state, takesTaps, isW2e);

    public void HighlightRightNavigationButton(Action? action, bool state)
    {
        Lift(BoardPart.NextClue, state);
        clueBar.IsNextMarked = state;
        Listen(BoardPart.NextClue, clueBar.Next, state ? action : null);
    }

    /// <param name="isAcross">Which of two clues is meant: 0 for the Across one.</param>
    public void HighlightClueBar(Action? action, bool state, int isAcross = -1)
    {
        var text = clueBar.TextOf(isAcross == 0);
        Lift(BoardPart.ClueBar, state);
        clueBar.Mark(state ? text : null);
        clueBar.TextOf(isAcross: true).Find<JButton>()!.interactable = !(state && isTablet);
        Listen(BoardPart.ClueBar, text, state ? action : null);
    }

    public void HighlightSeeWrongToast(bool state)
    {
        seeWrongToast?.Stop();
        if (!state)
            return;
        TellOfSeeWrong(seeWrongInfoText, double.PositiveInfinity);
        UIHelperManager.EnableCanvas(toast, true, LiftOrder);
    }

    private Node NodeOf(BoardPart part) => part switch
    {
        BoardPart.Grid => Grid,
        BoardPart.Keyboard => Keyboard,
        BoardPart.ClueBar => clueBar,
        BoardPart.NextClue => clueBar.Next,
        BoardPart.Shop => tabs.Shop,
        BoardPart.Video => tabs.Video,
        _ => tabs.Find($"{part}")!,
    };

    private void Listen(BoardPart part, Node control, Action? action)
    {
        if (listeners.Remove(part, out var old))
            old.Button.OnPointerUpEvent.RemoveListener(old.Action);
        if (action is null)
            return;
        listeners[part] = (control.Find<JButton>()!, action);
        listeners[part].Button.OnPointerUpEvent.AddListener(action);
    }

    /// <param name="isOffer">It shines for a moment, and says until it is let down that a video pays for it.</param>
    private void LiftTab(BoardPart part, bool state, bool takesTaps, bool isOffer)
    {
        var tab = (PowerUpTab)NodeOf(part);
        Lift(part, state, takesTaps);
        if (!isOffer)
            return;
        tab.IsShining = tab.IsOffered = state;
        if (state)
            Start(EndShine());

        IEnumerable<Wait?> EndShine()
        {
            yield return Wait.Seconds(OfferSeconds);
            Lift(part, false);
            tab.IsShining = false;
        }
    }
}

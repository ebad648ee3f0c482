/*
 * Asks whether coins may go for a power-up. The constructor builds only the frame and its main
 * button, so Initialize has to follow with figure, texts, price and the way to decline. It may be
 * called again on the same view, as it sets all of these anew. The answers leave through two
 * events, and paying is left to their subscribers.
 */
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using Tqv.Game.Managers;
using static Tqv.Game.Managers.TutorialManager;
using static Tqv.Game.Managers.TutorialManager.HintUsagePromptVariant;

namespace Tqv.UI.Views;

/// <summary>Asks before coins go for a power-up.</summary>
public sealed class GameHintUsageOverlayView : ModalDialogViewBase
{
    public GameHintUsageOverlayView() : base(new SmallPopup("mirel/think", "")) =>
        Frame.Main = new("Use it", () => OnYesPressed?.Invoke()) { IsMain = true, Components = [new ButtonSound()] };

    public event Action? OnYesPressed;

    public event Action? OnNoPressed;

    /// <param name="letterCount">Of a Letter Blast on this grid.</param>
    public void Initialize(HintUsagePromptVariant promptVariant, string hintId, int cost, int letterCount)
    {
        // The constructor gave the base a SmallPopup, which this cast relies on. An id other than
        // the two named below gets the Letter Blast texts.
        var popup = (SmallPopup)Frame;
        (popup.Figure, popup.Title, popup.Message) = hintId switch
        {
            nameof(PowerUp.SeeWrong) =>
                ("powers/see-wrong", "See Wrong", $"Show all wrong words in red in the puzzle for {cost} coins?"),
            nameof(PowerUp.RevealWord) =>
                ("powers/reveal-word", "Reveal Word", $"Show an entire word in the puzzle for {cost} coins?"),
            _ => ("powers/letter-blast", $"{letterCount} Letter Blast",
                $"Show {letterCount} random letters in the puzzle for {cost} coins?"),
        };
        popup.Main!.Price = cost;
        // Type1 declines by closing the pop-up, other variants by a second button. The way not
        // used is set to null, so that a repeated call keeps nothing of the former variant.
        popup.Closed = promptVariant == Type1 ? Decline : null;
        popup.Second = promptVariant == Type1
            ? null
            : new("Not now", Decline)
            {
                IsMain = true, Kind = ActionButton.Look.Secondary, Components = [new ButtonSound()],
            };
    }

    internal static void Sample(GameHintUsageOverlayView view, Exhibit exhibit)
    {
        view.OnYesPressed += () => exhibit.Tell("yes");
        view.OnNoPressed += () => exhibit.Tell("no");
        view.Initialize(Type2, PowerUp.RevealWord.Id, 30, 10);
        exhibit.Step("see-wrong", () => view.Initialize(Type2, PowerUp.SeeWrong.Id, 20, 10));
        exhibit.Step("letter-blast", () => view.Initialize(Type2, PowerUp.LetterBlast.Id, 10, 7));
        exhibit.Step("close-button", () => view.Initialize(Type1, PowerUp.LetterBlast.Id, 10, 10));
    }

    private void Decline() => OnNoPressed?.Invoke();
}

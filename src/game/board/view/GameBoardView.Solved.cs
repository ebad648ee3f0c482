using Engine;
using Norvo.UI;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

// The celebration of a solved grid.
public sealed partial class GameBoardView
{
    /// <summary>So long Mirel cheers, if the player lets her.</summary>
    private const double CheerSeconds = 8;

    /// <summary>Falls on everything but the grid.</summary>
    private readonly Surface solvedVeil = new() { Margins = default, Color = VeilColor, Active = false };

    private SolvedCard? solvedCard;
    private AnyInput? solvedInput;
    private Routine? celebration;
    private GridCell? lastEntered;
    private bool puzzleCompleteAnimationInProgress;

    /// <summary>How much is left of what makes room for the card.</summary>
    private float controlsShown = 1;

    public bool IsPuzzleCompleteAnimationInProgress() => puzzleCompleteAnimationInProgress;

    /// <summary>From now on the board takes no input, and stays so until <see cref="HidePuzzleCompleteAnimation"/>.
    /// </summary>
    /// <param name="seconds">The time of the solve.</param>
    /// <param name="ended">Called once: when its time is over, or at a key or a click once Mirel is there.</param>
    public void ShowPuzzleCompleteAnimation(Palette palette, int seconds, Action? ended = null)
    {
        HidePuzzleCompleteAnimation();
        puzzleCompleteAnimationInProgress = true;
        Play(Celebrate(palette, seconds), new(released: () =>
        {
            puzzleCompleteAnimationInProgress = false;
            ended?.Invoke();
        }));
        celebration = animations[^1];
    }

    /// <summary>Makes it a board to play on again. A celebration that still runs is not told to have ended.</summary>
    public void HidePuzzleCompleteAnimation()
    {
        if (!solvedVeil.Active)
            return;
        celebration?.Stop();
        solvedCard?.Destroy();
        solvedInput?.Destroy();
        (solvedCard, solvedInput, controlsShown) = (null, null, 1);
        solvedVeil.Active = puzzleCompleteAnimationInProgress = false;
        PlaceSolved();
        if (puzzle is not null)
            Grid.ClearSolved(puzzle);
    }

    private IEnumerable<Wait?> Celebrate(Palette palette, int seconds)
    {
        var isPressed = false;
        ChangeView(false);
        screen.Add(solvedInput = new(() => isPressed = true)
        {
            Margins = default, Components = [new KeyScope { IsPopup = true, RefusesText = true }],
        });
        (solvedVeil.Active, solvedVeil.Opacity) = (true, 0);
        Fade(solvedVeil, 1, Motion.Backdrop);
        Grid.AnimateSolved(lastEntered ?? puzzle!.SelectedCell, palette);
        yield return Wait.Seconds(GridView.WaveSeconds);

        var until = Stage!.Loop.Time + CheerSeconds;
        Sound("puzzle-complete-1");
        SoundManager.Instance?.Play("puzzle-complete-2", playDelay: 2);
        var card = solvedCard = new(palette, seconds) { Opacity = 0 };
        screen.Insert(screen.Children.ToList().IndexOf(Grid), card);
        PlaceSolved();
        Stage.Loop.Tweens.Run(card, 0, 1, Motion.FadeIn, share =>
        {
            (card.Opacity, controlsShown) = (share, 1 - share);
            PlaceSolved();
        });
        yield return Wait.Seconds(Motion.FadeIn);
        card.Cheer();
        yield return Wait.Seconds(Motion.Star);

        // Keys up to here were the last ones of somebody who still typed.
        isPressed = false;
        yield return Wait.Until(() => isPressed || Stage.Loop.Time >= until);
    }

    private void PlaceSolved()
    {
        solvedCard?.Box = layout.Solved;
        clueBar.Opacity = Keyboard.Opacity = acrossList.Opacity = downList.Opacity = controlsShown;
        tabs.Opacity = isTablet ? controlsShown : 1;
    }
}

/*
 * Shows the level, a progress bar and a star in a row at the bottom, and plays the rise to a new
 * level. The constructor sets the state before the solve; LevelUp is a routine that the owner must
 * run on a stage, since its tweens come from there. It fills the bar, raises a dark surface, lets
 * the stars fly into the marker, then fades back to the row with the new values. Waits of fixed
 * length, not the ends of the flights, time its steps.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>The player's level along the lower edge. For a new level it takes all its room, over what lies beneath.
/// </summary>
public sealed class LevelBar : Node
{
    public const float RowHeight = 112;

    private const float Side = 32;
    private const float StarSize = 56;
    private const float MarkerSize = 280;

    /// <summary>
    /// The last star lands after 2 * 0.4 + 0.8 = 1.6 seconds, within the 2.5 of FullBarStays. More
    /// stars or slower flights need a longer stay.
    /// </summary>
    private const int FlyingStars = 3;
    private const double Flight = 0.8;
    private const double BetweenFlights = 0.4;
    private const double FullBarStays = 2.5;
    private const double NewLevelStays = 1.5;

    private static readonly (string Id, double Delay)[] Sounds =
        [("level-up-1", 0.75), ("level-up-2", 1), ("level-up-3", 1.25)];

    private readonly LevelProgress progress;
    private readonly Text levelInfo = new("", TextStyles.Button with { Size = 32, Vertical = TextAlign.Center });
    private readonly ProgressBar progressSlider = new() { Color = Colors.Sun };
    private readonly Picture progressStarIcon = new("items/star");
    private readonly Picture marker = new("icons/star", Colors.Card.WithAlpha(Stars.EmptyAlphaOnDeep));
    private readonly Picture filling = new("items/star") { Margins = default, Scale = default };
    private readonly Text newLevel = new("", TextStyles.Display with
    {
        Color = Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
    }) { Scale = default };
    private readonly Surface levelUpAnim = new()
    {
        Margins = new(0, 0, 0, Measures.Space2), Color = Colors.FirDeep, Opacity = 0,
        Corners = Corners.Top(Measures.PopupCorner),
    };

    /// <summary>Begins as it stood before the solve.</summary>
    public LevelBar(LevelProgress progress, float width, float height)
    {
        this.progress = progress;
        Box = SKRect.Create(width, height);
        var middle = height - RowHeight / 2;
        // Measured for the level after the solve, so the box still fits when "Level 9" becomes
        // "Level 10".
        var labelWidth = new TextLayout(Label(progress.Level), levelInfo.Style).Size.Width + 2;
        levelInfo.Box = SKRect.Create(Side, middle - 24, labelWidth, 48);
        progressStarIcon.Box = SKRect.Create(width - Side - StarSize, middle - StarSize / 2, StarSize, StarSize);
        progressSlider.Box = new(levelInfo.Box.Right + 20, middle - 12, progressStarIcon.Box.Left - 24, middle + 12);
        marker.Box = SKRect.Create((width - MarkerSize) / 2, 72, MarkerSize, MarkerSize);
        marker.Add(filling);
        newLevel.Box = SKRect.Create(0, marker.Box.Bottom + 8, width, 110);
        levelUpAnim.Add(marker);
        levelUpAnim.Add(newLevel);
        Children = [levelUpAnim, levelInfo, progressSlider, progressStarIcon];
        // ShareBefore is set only for a new level: then the label starts one level lower and the
        // bar at the old share. Otherwise both show the present state at once.
        levelInfo.Content = Label(progress.Level - (progress.ShareBefore is null ? 0 : 1));
        progressSlider.Value = progress.ShareBefore ?? progress.Share;
    }

    private TweenList Tweens => Stage!.Loop.Tweens;

    /// <summary>The bar fills, its star flies up and makes the new level.</summary>
    public IEnumerator<Wait?> LevelUp()
    {
        progressSlider.Value = 1;
        // Gives the bar time to fill before the surface covers the view.
        yield return Wait.Seconds(Motion.Bar);

        Veil(1);
        // Tweens of no length serve as timers here: each only plays its sound after its delay.
        foreach (var (id, delay) in Sounds)
            Tweens.Run(this, 0, 0, 0, _ => SoundManager.Instance?.Play(id), delay: delay);
        // The flying copies take the place of the icon, which returns at the end.
        progressStarIcon.Active = false;
        for (var index = 0; index < FlyingStars; index++)
            Fly(index);
        yield return Wait.Seconds(FullBarStays);

        progressSlider.Active = levelInfo.Active = false;
        yield return Wait.Seconds(NewLevelStays);

        Veil(0);
        progressSlider.Value = progress.Share;
        levelInfo.Content = Label(progress.Level);
        progressSlider.Active = levelInfo.Active = progressStarIcon.Active = true;
    }

    private static string Label(int level) => $"Level {level}";

    private void Veil(float opacity)
    {
        // The label lies above the dark surface, so it turns light with it and dark again without
        // it.
        levelInfo.Style = levelInfo.Style with { Color = opacity > 0 ? Colors.Card : Colors.Ink };
        // Starts from the present opacity, so a change of direction doesn't jump.
        Tweens.Run(this, levelUpAnim.Opacity, opacity, Motion.TextFade, to => levelUpAnim.Opacity = to);
    }

    private void Fly(int index)
    {
        var star = new Picture("items/star") { Box = progressStarIcon.Box };
        Add(star);
        var (from, to) = (star.Box, marker.Box);
        Tweens.Run(star, 0, 1, Flight, share =>
        {
            // It rises first and turns in later.
            var side = StarSize * (1 + share);
            // Height follows the share, but the sideways way its square: at 0.5 the star is
            // halfway up and only a quarter across. Its side grows from 56 to 112 meanwhile.
            var (x, y) = (float.Lerp(from.MidX, to.MidX, share * share), float.Lerp(from.MidY, to.MidY, share));
            star.Box = SKRect.Create(x - side / 2, y - side / 2, side, side);
        }, Curves.EaseInOut, index * BetweenFlights, hasArrived =>
        {
            if (!hasArrived)
                return;
            star.Destroy();
            // The three landings bring the filling to 2/4, 3/4 and 4/4 of Stars.EarnedShare.
            Grow(filling, Stars.EarnedShare * (index + 2) / (FlyingStars + 1));
            // Only the last star brings out the new level's name.
            if (index < FlyingStars - 1)
                return;
            newLevel.Content = Label(progress.Level);
            Grow(newLevel, 1);
        });
    }

    private void Grow(Node node, float to) =>
        Tweens.Run(node, node.Scale.X, to, Motion.Star, scale => node.Scale = new(scale), Curves.Pop);
}

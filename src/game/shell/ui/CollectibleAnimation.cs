/*
 * A card with a picture above a name that pops up, stays for a moment and hides. AnimatePowerUp is
 * an iterator, so calling it changes nothing by itself: a routine has to step through it, as the
 * gallery entry does. The card must be on a stage by then, because the growth runs on the stage's
 * tweens.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;

namespace Tqv.UI.Views;

/// <summary>Tells for a moment which power-up the player uses.</summary>
public sealed class CollectibleAnimation : Card
{
    private const double Seconds = 2;

    private readonly Picture picture = new()
    {
        Anchor = new(0.5f, 1), SizeDelta = new(200), AnchoredPosition = new(0, -40),
    };
    private readonly Text title = new("", TextStyles.Title with
    {
        Horizontal = TextAlign.Center, Vertical = TextAlign.Center, SmallestSize = TextStyles.SmallestSize,
    })
    {
        AnchorMax = new(1, 0), Pivot = new(0.5f, 0), SizeDelta = new(-2 * Measures.Space4, 80),
        AnchoredPosition = new(0, Measures.Space4),
    };

    public CollectibleAnimation()
    {
        Anchor = new(0.5f);
        SizeDelta = new(480, 360);
        Shadow = Shadows.Raised;
        Corners = Measures.PopupCorner;
        Children = [picture, title];
    }

    // later: AnimateCollectible, with the pictures of CollectionEvent

    /// <summary>Steps that show it, wait, and hide it again.</summary>
    public IEnumerator<Wait?> AnimatePowerUp(PictureSource powerUp, string name)
    {
        picture.Source = powerUp;
        title.Content = name;
        Active = true;
        Stage!.Loop.Tweens.Run(this, 0, 1, Motion.Star, size => Scale = new(size), Curves.Pop);
        // The time of the growth is added, so the card stands at full size for the whole two
        // seconds.
        yield return Wait.Seconds(Motion.Star + Seconds);
        Active = false;
    }
}

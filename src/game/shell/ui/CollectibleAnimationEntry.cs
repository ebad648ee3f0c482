/*
 * Shows the power-up notice in the gallery, once at the start and again at each step, always on
 * the same card. The card starts inactive and is put on the page before the first Show, since its
 * animation needs a stage.
 */
using Engine;
using Norvo.UI.Gallery;

namespace Tqv.UI.Views;

public sealed class CollectibleAnimationEntry() : GalleryEntry("power-up-notice", "views")
{
    public override Node Build(Exhibit exhibit)
    {
        var notice = new CollectibleAnimation { Active = false };
        exhibit.Stage.Default.Page.Add(notice);
        exhibit.Step("see wrong", () => Show("powers/see-wrong", "See Wrong"));
        exhibit.Step("letter blast", () => Show("powers/letter-blast", "Letter Blast"));
        Show("powers/reveal-word", "Reveal Word");
        return notice;

        void Show(string picture, string name) =>
            exhibit.Stage.Loop.Routines.Start(notice.AnimatePowerUp(Pictures.Get(picture), name), notice);
    }
}

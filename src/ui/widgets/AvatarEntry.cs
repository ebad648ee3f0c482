/*
 * Shows one avatar, first as the badger, since neither name nor picture is set, then with an
 * initial, then with a picture, which goes before the name.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class AvatarEntry() : GalleryEntry("avatar", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var avatar = new Avatar { SizeDelta = new(160) };
        exhibit.Step("initial", () => avatar.PlayerName = "Ωmega");
        exhibit.Step("picture", () => avatar.Picture = Pictures.Get("days/friday"));
        return avatar;
    }
}

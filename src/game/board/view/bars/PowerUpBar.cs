/*
 * Lays three power-up tabs and two round doors out in a row. Both the Arranger and ShowDoors lead
 * to Arrange, which gives active doors their squares at the right and splits the remaining width
 * evenly among the tabs. Presses go straight to the callbacks given to the constructor.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>The three power-ups, and the doors to the shop and to videos. The tabs share what the doors leave.
/// </summary>
public sealed class PowerUpBar : Node
{
    /// <param name="used">Hears "SeeWrong", "LetterBlast" or "RevealWord".</param>
    public PowerUpBar(Action<string> used, Action openShop, Action watchVideo)
    {
        SeeWrong = new(PowerUp.SeeWrong, used);
        LetterBlast = new(PowerUp.LetterBlast, used);
        RevealWord = new(PowerUp.RevealWord, used);
        Shop = new("icons/shop", openShop) { Components = [new ButtonSound()] };
        Video = new("icons/video", watchVideo) { Components = [new ButtonSound()] };
        Children = [.. Tabs, Shop, Video];
        Attach(new Arranger(Arrange));
    }

    public PowerUpTab SeeWrong { get; }

    public PowerUpTab LetterBlast { get; }

    public PowerUpTab RevealWord { get; }

    public RoundButton Shop { get; }

    public RoundButton Video { get; }

    public PowerUpTab[] Tabs => [SeeWrong, LetterBlast, RevealWord];

    public PowerUpTab? Find(string id) => Array.Find(Tabs, tab => tab.PowerUp.Id == id);

    public void ShowDoors(bool shop, bool video)
    {
        (Shop.Active, Video.Active) = (shop, video);
        // Hiding or showing a door changes the width left for the tabs, so the whole row is placed
        // anew.
        Arrange();
    }

    private void Arrange()
    {
        var gap = Size.X > 1100 ? 18 : 12;
        var side = Math.Min(Size.Y, Size.X * RoundButton.Large / 1050);
        var right = Size.X;
        // Works from the right edge inwards, so Video is outermost and Shop moves into its place
        // when Video is hidden.
        foreach (var door in new[] { Video, Shop }.Where(static door => door.Active))
        {
            door.Box = SKRect.Create(right - side, (Size.Y - side) / 2, side, side);
            right -= side + gap;
        }
        // One gap is added because each step includes a gap and the last tab needs none: 1000 wide
        // without doors gives (1000 + 12) / 3, about 337, and tabs of about 325.
        var step = (right + gap) / Tabs.Length;
        foreach (var (index, tab) in Tabs.Index())
            tab.Box = SKRect.Create(index * step, 0, step - gap, Size.Y);
    }
}

/*
 * Shows a card with an icon and a name, which is built inactive and appears when Initialize gives
 * it content.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Names the power-up that a video has just paid for.</summary>
public sealed class W2EPowerupUnlock : Card
{
    /// <summary>
    /// The boxes are fixed for a card of 600 by 200: 28 + 144 leaves 28 below the icon.
    /// </summary>
    private readonly Picture powerupIcon = new() { Box = SKRect.Create(28, 28, 144, 144) };
    private readonly Caption powerupText = new("", TextStyles.Title) { Box = SKRect.Create(204, 38, 380, 72) };

    public W2EPowerupUnlock()
    {
        (Corners, Shadow, SizeDelta, Active) = (Measures.PopupCorner, Shadows.Popup, new(600, 200), false);
        var note = new Text("Unlocked", TextStyles.Body with { Color = Colors.Soft });
        note.Box = SKRect.Create(204, 110, 380, 48);
        Children = [powerupIcon, powerupText, note];
    }

    public void Initialize(PictureSource icon, string text)
    {
        (powerupIcon.Source, powerupText.Content, Active) = (icon, text, true);
        // Off a stage nothing is animated, and the card keeps the scale it has.
        Stage?.Loop.Tweens.Run(this, 0, 1, Motion.Star, size => Scale = new(size), Curves.Pop);
    }
}

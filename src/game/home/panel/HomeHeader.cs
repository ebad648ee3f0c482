/*
 * Lays out a strip of fixed height with the portrait, the name, an info line, the streak and the
 * coin pill. The streak stands right behind the info text, so its place depends on how wide that
 * text is. SetPlayerData measures the text and sets the boxes, while SetStreakData only fills in
 * the streak and shows the flame. Both are needed, in either order, before the line is complete.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>Who plays, how far he has come, and his coins.</summary>
public sealed class HomeHeader : Node
{
    public const float Height = 168;

    private const float TextLeft = 154;
    private const float LineTop = 92;
    private const float LineHeight = 40;

    private static readonly TextStyle Line = TextStyles.Caption with { Vertical = TextAlign.Center };

    private readonly Avatar portrait = new() { Box = SKRect.Create(32, 32, 102, 102) };
    private readonly Text name = new("", TextStyles.Heading with { Size = 38, Ellipsis = true })
    {
        Box = SKRect.Create(TextLeft, 37, 600, 52),
    };
    private readonly Text info = new("", Line);
    /// <summary>
    /// Inactive until SetStreakData runs, so that no flame stands there without its text.
    /// </summary>
    private readonly Picture flame = new("icons/flame", Colors.Brick) { Active = false };
    private readonly Text streak = new("", Line);

    /// <param name="profilePressed">Null while there is no profile to go to.</param>
    /// <param name="coinPressed">Null while there is no shop.</param>
    public HomeHeader(Action? profilePressed, Action? coinPressed)
    {
        Anchor = new(0.5f, 1);
        SizeDelta = new(Canvas.UprightPage.X, Height);
        Coins = new CoinPill(coinPressed) { Anchor = Vector2.One, AnchoredPosition = new(-32, -48) };
        Children = [portrait, name, info, flame, streak, Coins];
        // Without a handler the portrait gets no button at all.
        if (profilePressed is not null)
            portrait.Attach(new JButton()).OnPointerUpEvent.AddListener(profilePressed);
    }

    public Pill Coins { get; }

    public void SetPlayerData(string playerName, string playerInfo)
    {
        name.Content = playerName;
        info.Content = playerInfo;
        // Measured in the style that info is drawn with, or the width would not fit. For a width
        // of 100 the flame goes from 154 + 100 + 12 = 266 to 300, and the streak text starts at
        // 312.
        var width = new TextLayout(playerInfo, Line).Size.Width;
        info.Box = SKRect.Create(TextLeft, LineTop, width + 2, LineHeight);
        flame.Box = SKRect.Create(TextLeft + width + 12, LineTop + 3, 34, 34);
        streak.Box = SKRect.Create(TextLeft + width + 58, LineTop, 360, LineHeight);
    }

    public void SetStreakData(string streakMessage)
    {
        streak.Content = streakMessage;
        flame.Active = true;
    }
}

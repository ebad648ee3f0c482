/*
 * Shows one power-up as a pressable tab whose pill is derived from its state. The state properties
 * store through Set, which calls ShowPill when a value really changes, and ShowPill picks the
 * first case that fits and sizes the pill to its words. Time passing changes no property, so a
 * countdown moves on only when ShowPill is called again. The nested Sheen runs its own animation
 * through a ticking component and does not touch the pill.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;
using Tqv.Utility;

namespace Tqv.UI.Views;

/// <summary>A power-up above the grid: its icon, its name, and one pill with what matters most now.</summary>
public sealed class PowerUpTab : Node
{
    private const float Corner = 30;
    private const float TextLeft = 92;
    private const float PillHeight = 38;
    private const float SignSide = 28;

    private readonly Caption title;
    private readonly Surface pill = new() { Corners = Corners.Pill };
    /// <summary>
    /// Centred in the pill's height: (38 - 28) / 2 leaves 5 above and below, and the sign spans 8
    /// to 36 across.
    /// </summary>
    private readonly Picture sign = new() { Box = SKRect.Create(8, (PillHeight - SignSide) / 2, SignSide, SignSide) };
    private readonly Text words = new("", TextStyles.Tag with { Size = 24, Weight = 700 });
    private readonly Sheen sheen = new() { Margins = default, Active = false };

    public PowerUpTab(PowerUp powerUp, Action<string> pressed)
    {
        // Has to be set before Icon is read below, since Icon looks its picture up through
        // PowerUp.Item.
        PowerUp = powerUp;
        title = new(RewardSpriteHelper.GetRewardName(powerUp.Item, isSingular: true),
            TextStyles.Caption with { Size = 26, Weight = 600, Vertical = TextAlign.Center })
        {
            Margins = new(TextLeft, 12, 4, 54),
        };
        var icon = new Picture { Source = Icon, Box = SKRect.Create(12, 18, 68, 68) };
        var ground = new Ground { color = Colors.Card, Corners = Corner, Shadow = Shadows.Card };
        var button = new JButton { FocusCorners = Corner };
        pill.Add(sign);
        pill.Add(words);
        Add(new Face(button, ground) { Components = [ground], Children = [sheen, icon, title, pill] });
        // A press hands on the id whatever the pill shows; the tab itself neither takes from the
        // stock nor looks at the price.
        Attach(button).OnPointerUpEvent.AddListener(() => pressed(powerUp.Id));
        Attach(new ButtonSound());
        // The setters skip values equal to the defaults, so without this call a tab whose state is
        // never changed would have an empty pill. Until then it shows a price of 0 with the coin.
        ShowPill();
    }

    public PowerUp PowerUp { get; }

    public PictureSource Icon => RewardSpriteHelper.GetRewardImage(PowerUp.Item);

    public string Title { get => title.Content; set => title.Content = value; }

    /// <summary>What its pill says.</summary>
    public string Words => words.Content;

    public int Stock { get; set => Set(ref field, value); }

    public int Price { get; set => Set(ref field, value); }

    /// <summary>Null for what is not a switch, or not paid for yet.</summary>
    public bool? IsOn { get; set => Set(ref field, value); }

    public bool IsFree { get; set => Set(ref field, value); }

    /// <summary>It can be had for a video.</summary>
    public bool IsOffered { get; set => Set(ref field, value); }

    /// <summary>When the first of its timed stock runs out.</summary>
    public DateTime? Expiry { get; set => Set(ref field, value); }

    public bool ShowsPrice => this is { IsOn: null, Expiry: null, Stock: < 1 };

    public bool IsShining { get => sheen.Active; set => sheen.Active = value; }

    /// <summary>The largest unit of a time alone.</summary>
    public static string TimerString(TimeSpan timerLeft) => timerLeft switch
    {
        { Days: >= 1 } => $"{timerLeft.Days}d",
        { Hours: >= 1 } => $"{timerLeft.Hours}h",
        { Minutes: >= 1 } => $"{timerLeft.Minutes}m ",
        _ => $"{Math.Max(0, timerLeft.Seconds)}s",
    };

    /// <summary>Also brings the time that is left up to date.</summary>
    public void ShowPill()
    {
        // The order of the cases is the order of importance, and the first match wins: a switch
        // that is off with 3 in stock says "OFF", not "3", and a running expiry hides everything
        // else. An expiry already past still matches; its negative parts fail each test in
        // TimerString, which then answers "0s".
        var (text, picture, ground, color) = this switch
        {
            { Expiry: { } end } => (TimerString(end - TimeUtils.Now), "icons/clock", Colors.Sun, Colors.SunDeep),
            { IsOffered: true } => ("FREE", "icons/video", Colors.Sun, Colors.SunDeep),
            { IsOn: true } => ("ON", null, Colors.Fir, Colors.Card),
            { IsOn: false } => ("OFF", null, Colors.Off, Colors.Card),
            { IsFree: true } => ("FREE", null, Colors.Sun, Colors.SunDeep),
            { Stock: > 0 } => ($"{Stock}", null, Colors.Mist, Colors.Ink),
            _ => ($"{Price}", (string?)"items/coin", Colors.Mist, Colors.Ink),
        };
        words.Content = text;
        words.Style = words.Style with { Color = color };
        sign.Source = picture is null ? null : Pictures.Get(picture);
        // On the Sun ground the sign takes the colour of the words; the coin stands on Mist and so
        // gets no tint.
        sign.Tint = ground == Colors.Sun ? color : null;
        // With a sign the words start at 42, which is 6 beyond the sign's right edge at 36;
        // without one they start at 14, the same as the room kept at the right.
        var left = picture is null ? 14 : SignSide + 14;
        // Measured only after the content and style are set, because both decide the width.
        // Rounding up keeps the box from being narrower than the text.
        var width = MathF.Ceiling(words.Layout.PreferredSize.Width);
        words.Box = SKRect.Create(left, 0, width, PillHeight);
        (pill.Box, pill.Color) = (SKRect.Create(TextLeft, 52, left + width + 14, PillHeight), ground);
    }

    private void Set<T>(ref T field, T value)
    {
        // Equal values end here, so state can be assigned repeatedly without laying the pill out
        // again.
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        // Stored before ShowPill runs, since that reads the properties and would otherwise show
        // the old state.
        field = value;
        ShowPill();
    }

    /// <summary>A band of light that crosses the tab once a second.</summary>
    private sealed class Sheen : Node
    {
        private const float BandWidth = 64;

        private readonly Surface band = new()
        {
            Color = Colors.SunTint, Rotation = -20, SizeDelta = new(BandWidth, 160),
        };

        public Sheen()
        {
            ClipCorner = Corner;
            Children = [band];
            Attach(new Sweep(band));
        }

        private sealed class Sweep(Node band) : Component, ITicking
        {
            private double passed;

            public void Tick(double seconds)
            {
                passed += seconds;
                // The band's position runs from one band width before the left edge to one beyond
                // the right. For a tab 300 wide the way is 428, and after 2.25 seconds the band is
                // at 0.25 * 428 - 64 = 43.
                var way = Node.Size.X + 2 * BandWidth;
                band.AnchoredPosition = new((float)(passed % 1) * way - BandWidth, Node.Size.Y / 2);
            }

            protected override void OnEnabled()
            {
                // Each enabling starts a fresh crossing, and the zero tick puts the band at its
                // starting place at once instead of leaving it where it last stopped.
                passed = 0;
                Tick(0);
            }
        }
    }
}

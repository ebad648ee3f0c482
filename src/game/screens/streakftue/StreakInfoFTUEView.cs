/*
 * Draws the pop-up for the locked streak: a day icon on top, the week's title and a fixed line of
 * text below, and a Play button. The constructor sets up the frame and its buttons, and Initialize
 * fills in the week. The view decides nothing itself; it raises an event for each button, and its
 * controller acts on them.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>Says which puzzle opens the locked streak, and leads to it.</summary>
public sealed class StreakInfoFTUEView : ModalDialogViewBase
{
    private const float Width = 888;
    private const float IconSide = 200;

    private static readonly TextStyle Heading = TextStyles.Heading with { Horizontal = TextAlign.Center };
    private static readonly TextStyle Centered = TextStyles.Body with { Horizontal = TextAlign.Center };

    public StreakInfoFTUEView() : base(new() { Palette = Palette.Midi })
    {
        // The event is read at the click, not here, so handlers added after construction are
        // reached too.
        Frame.Main = new("Play", () => OnPlayButtonClickedEvent?.Invoke()) { IsMain = true };
        Frame.Closed = () => OnCloseButtonClickedEvent?.Invoke();
    }

    public event Action? OnPlayButtonClickedEvent;

    public event Action? OnCloseButtonClickedEvent;

    public void Initialize(StreakWeek week)
    {
        // The weekday of the week's date picks the kind of puzzle, which gives both the icon and
        // the colour of the title.
        var kind = PuzzleKind.Of(week.Date.DayOfWeek);
        Frame.Title = week.HowToUnlock;
        Frame.HeadContent = new()
        {
            SizeDelta = new(0, IconSide + 2 * Measures.Space3),
            Children = [new DayIcon(kind) { Anchor = new(0.5f), SizeDelta = new(IconSide) }],
        };
        // A week with coins gets 76 units more, as room for the pill with their number.
        var content = new Node
        {
            SizeDelta = new(0, week.Coins is null ? 136 : 212),
            Children =
            [
                new Text(week.Title, Heading with { Color = kind.Palette.Deep })
                {
                    Box = SKRect.Create(0, 32, Width, 52),
                },
                new Text("Solve it every day for a week, and the gift is yours.", Centered with { Color = Colors.Soft })
                {
                    Box = SKRect.Create(0, 92, Width, 42),
                },
            ],
        };
        if (week.Coins is { } coins)
            content.Add(new Pill($"{coins}", "items/coin") { Color = Colors.SunTint, Anchor = new(0.5f, 0) });
        Frame.Content = content;
    }

    /// <summary>
    /// Shows the view in the gallery, first without coins and then with them. Initialize can run
    /// again on the same view because it assigns title, head and content anew.
    /// </summary>
    internal static void Sample(StreakInfoFTUEView view, Exhibit exhibit)
    {
        view.OnPlayButtonClickedEvent += () => exhibit.Tell("play");
        view.OnCloseButtonClickedEvent += () => exhibit.Tell("close");
        view.Initialize(StreakWeek.Sample("-"));
        exhibit.Step("coins", () => view.Initialize(
            StreakWeek.Sample("-", new(2026, 3, 26)) with { Coins = new(0, 21, 1, 1, 1) }));
    }
}

/*
 * Lays out the streak's info pop-up: a greeting in the head, then the week's progress card, three
 * marks for the kinds of puzzle, and a closing line. The constructor builds what is the same for
 * each week, and Initialize builds the rest from the model. Mark draws one column of the row, with
 * its ring, name, check and coins. Both ways out raise Answered, with a flag that tells them
 * apart.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;
using Tqv.UI.Models;

namespace Tqv.UI.Views;

/// <summary>Explains the streak: the week with its dates, and which mark stands for which puzzle.</summary>
public sealed class StreakRewardInfoView : ModalDialogViewBase
{
    private const float Width = 888;
    private const float Ring = 124;
    /// <summary>
    /// Three columns of 280 take 840 of the 888 units, which leaves 24 at either side.
    /// </summary>
    private const float RingPitch = 280;

    private static readonly TextStyle Centered = TextStyles.Body with { Horizontal = TextAlign.Center };

    public StreakRewardInfoView() : base(new() { Palette = Palette.Midi, HillsHeight = 88 })
    {
        Frame.HeadContent = new()
        {
            SizeDelta = new(0, 244),
            Children =
            [
                new Picture("mirel/happy") { Box = SKRect.Create(4, 20, 252, 252) },
                new Text("Seven days, one gift", TextStyles.Title with { Color = Palette.Midi.Deep })
                {
                    Box = SKRect.Create(280, 22, 530, 68),
                },
                new Text("Solve at least one puzzle every day for a week, and the gift is yours.",
                    TextStyles.Body with { Wrap = true }) { Box = SKRect.Create(280, 92, 520, 88) },
            ],
        };
        Frame.Main = new("Got it", () => Answered?.Invoke(true)) { IsMain = true };
        Frame.Closed = () => Answered?.Invoke(false);
    }

    /// <summary>True for the main action, false for the close button.</summary>
    public event Action<bool>? Answered;

    /// <summary>
    /// Replaces the whole content, so it may be called again with another model.
    /// </summary>
    public void Initialize(StreakRewardInfoModel model)
    {
        var (week, today) = (model.Week, model.Week.SolvedToday);
        var (day, coins) = (week.Date.DayOfWeek, week.Coins);
        var card = new StreakProgressCardView(StreakProgressCardView.Form.Popup);
        // The card is as wide as the content and sets its own height; the heading below stands at
        // a fixed 250, so a taller card could run into it.
        card.Box = SKRect.Create(0, 32, Width, card.GetHeight());
        card.Initialize(week);
        var heading = new Text("Three puzzles, three marks", TextStyles.Heading with { Horizontal = TextAlign.Center })
        {
            Box = SKRect.Create(0, 250, Width, 52),
        };
        var goal = new Caption(model.Goal, Centered with { Color = Colors.Soft })
        {
            // The names of the marks end at 328 + 124 + 6 + 42 = 500, so the line can stand at
            // 520. With coins the full column of 236 is needed, which ends at 564, and the line
            // moves down to 588.
            Box = SKRect.Create(0, coins is null ? 520 : 588, Width, 42),
        };
        Frame.Content = new()
        {
            SizeDelta = new(0, goal.Box.Bottom),
            Children =
            [
                card, heading, goal,
                Mark(-1, "Regular", PuzzleKind.Of(day), new(null, day, regular: true), today.Regular, coins?.Regular),
                Mark(0, "Mini", PuzzleKind.Mini, new(null, day, mini: true), today.Mini, coins?.Mini),
                Mark(1, "Midi", PuzzleKind.Midi, new(null, day, midi: true), today.Midi, coins?.Midi),
            ],
        };
    }

    /// <summary>
    /// Fills one view in three ways for the gallery: plain, with coins, and locked, where the
    /// closing line changes to how the streak is unlocked.
    /// </summary>
    internal static void Sample(StreakRewardInfoView view, Exhibit exhibit)
    {
        view.Answered += goOn => exhibit.Tell(goOn ? "continue" : "cancel");
        view.Initialize(new(StreakWeek.Sample()));
        exhibit.Step("coins", () => view.Initialize(
            new(StreakWeek.Sample() with { Coins = new(130, 245, 20, 5, 10) })));
        exhibit.Step("locked", () => view.Initialize(new(StreakWeek.Sample("-") with { IsLocked = true })));
    }

    /// <param name="place">Counted from the middle.</param>
    private static Node Mark(int place, string name, PuzzleKind kind, StreakDay ring, bool isSolved, int? coins)
    {
        // Centres the ring in its column: (280 - 124) / 2 = 78 units from the left.
        ring.Box = SKRect.Create((RingPitch - Ring) / 2, 0, Ring, Ring);
        ring.Add(new Picture(kind.Icon) { Anchor = new(0.5f), SizeDelta = new(68) });
        // The check sits at the lower right and reaches a little past the ring: 82 + 48 = 130
        // across and 80 + 48 = 128 down, against 124. Its outline in the card's colour sets it off
        // from the ring.
        if (isSolved)
            ring.Add(new Surface
            {
                Box = SKRect.Create(82, 80, 48, 48), Color = Colors.Fir, Corners = Corners.Pill,
                Outline = 4, OutlineColor = Colors.Card,
                Children = [new Picture("icons/check", Colors.Card) { Anchor = new(0.5f), SizeDelta = new(26) }],
            });
        // With the middle at 444, places -1, 0 and 1 begin at 24, 304 and 584, and the last column
        // ends at 864.
        var mark = new Node
        {
            Box = SKRect.Create(Width / 2 + (place - 0.5f) * RingPitch, 328, RingPitch, 236),
            Children =
            [
                ring,
                new Text(name, Centered with { Weight = 500 }) { Box = SKRect.Create(0, Ring + 6, RingPitch, 42) },
            ],
        };
        // Null means that the week has no coins at all; a count of 0 would still get its pill.
        if (coins is not null)
            mark.Add(new Pill($"{coins}", "items/coin") { Color = Colors.SunTint, Anchor = new(0.5f, 0) });
        return mark;
    }
}

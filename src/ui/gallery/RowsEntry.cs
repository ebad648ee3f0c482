/*
 * Lays out puzzle cards, streak days, leaderboard rows and smaller widgets on one page of 1080 x
 * 1920, each with fixed sample values. Build makes the whole tree in one expression and keeps no
 * state, so each call gives new nodes. Places are written by hand from the top down: a widget that
 * grows doesn't push the next one, and those below it have to be moved too.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The widgets that show puzzles and players.</summary>
public sealed class RowsEntry() : GalleryEntry("rows", "widgets")
{
    /// <summary>
    /// Two ways of placing are mixed. A Box counts down from the top left of its parent, so the
    /// rows in the Card start at 16 and not at 960. Toast, pill and tag get no size here, just a
    /// pivot and anchors at the top left; there y points up, and -1650 lies 1650 below the top. The
    /// streak days stand 120 apart: day 5 is at 56 + 4 * 120 = 536, is a Thursday as Sunday is day
    /// 1, and is today.
    /// </summary>
    public override Node Build(Exhibit exhibit) => new()
    {
        Margins = default,
        Children =
        [
            new PuzzleCard(PuzzleKind.Of(DayOfWeek.Thursday))
            {
                // The puzzle cards start 184 apart, at 32, 216, 400 and 584, so PuzzleCard.Height
                // has to stay below 184 or they overlap.
                Box = SKRect.Create(32, 32, 1016, PuzzleCard.Height), Title = ("Theater Thursday", "03/19/2026"),
                Line = "Complete puzzle to earn Tournament points", Progress = 0.45f, Action = { Caption = "Resume" },
            },
            new PuzzleCard(PuzzleKind.Mini)
            {
                Box = SKRect.Create(32, 216, 1016, PuzzleCard.Height), Title = ("Mini Puzzle", "03/21/2026"),
                Line = "Play the mini puzzle and get rewarded", Action = { Caption = "Play" },
            },
            new PuzzleCard(PuzzleKind.Of(DayOfWeek.Friday))
            {
                Box = SKRect.Create(32, 400, 1016, PuzzleCard.Height), Title = ("Field Day Friday", "03/20/2026"),
                Progress = 0.45f, HasBar = true, Action = { Caption = "Resume" },
            },
            new PuzzleCard(PuzzleKind.Of(DayOfWeek.Saturday))
            {
                Box = SKRect.Create(32, 584, 1016, PuzzleCard.Height), Title = ("Science Saturday", "03/14/2026"),
                Line = "A puzzle you have solved", Progress = 1, Action = { Caption = "Replay" },
            },
            new Surface { Box = SKRect.Create(32, 780, 1016, 140), Color = Palette.Midi.Ground, Corners = Measures.RowCorner },
            .. Enumerable.Range(1, 7).Select(day => new StreakDay(
                day, DayOfWeek.Sunday + (day - 1), day < 5, day is 1 or 3, day is 1 or 3 or 4, isToday: day == 5)
            {
                Box = SKRect.Create(56 + (day - 1) * 120, 808, StreakDay.Side, StreakDay.Side),
            }),
            new Card
            {
                Box = SKRect.Create(32, 944, 1016, 400),
                Children =
                [
                    new LeaderboardRow(1, "Tomas", 156, "Level 14") { Box = SKRect.Create(20, 16, 976, LeaderboardRow.Height) },
                    new LeaderboardRow(12, "Nora Fielding", 152, gained: 18, isOwn: true) { Box = SKRect.Create(20, 112, 976, LeaderboardRow.Height) },
                    new LeaderboardRow(113, "<b>Ωmega</b> ★", 1149) { Box = SKRect.Create(20, 208, 976, LeaderboardRow.Height) },
                    new LeaderboardRow(3, "A name that is much too long for any row of this kind, really", 149) { Box = SKRect.Create(20, 304, 976, LeaderboardRow.Height) },
                ],
            },
            new Surface
            {
                Box = SKRect.Create(32, 1376, 1016, 240), Color = Palette.Of(DayOfWeek.Monday).Ground, Corners = Measures.CardCorner,
                Children = [new Stars(Palette.Of(DayOfWeek.Monday).Deep.WithAlpha(51)) { AnchorMin = new(0.5f), AnchorMax = new(0.5f), Count = 2 }],
            },
            new Toast("See Wrong turned ON", "powers/see-wrong") { Pivot = new(0, 1), AnchorMin = new(0, 1), AnchorMax = new(0, 1), AnchoredPosition = new(32, -1650) },
            new Pill("1240", "items/coin") { Pivot = new(0, 1), AnchorMin = new(0, 1), AnchorMax = new(0, 1), AnchoredPosition = new(600, -1650) },
            new DiscountTag("50%", "OFF") { Pivot = new(0, 1), AnchorMin = new(0, 1), AnchorMax = new(0, 1), AnchoredPosition = new(900, -1640) },
            new Spinner { Box = SKRect.Create(800, 1650, 72, 72) },
            new BottomTabs(("Profile", "icons/profile"), ("Puzzles", "icons/puzzles"), ("Home", "icons/home"), ("Tournaments", "icons/trophy"), ("Store", "icons/shop"))
            {
                Box = SKRect.Create(0, 1764, 1080, 156), Selected = 2,
            },
        ],
    };
}

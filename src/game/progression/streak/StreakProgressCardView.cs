/*
 * Draws the row of streak days with the gift at its end, in one of three forms whose sizes and
 * insets the constructor picks. The card starts out loading; Initialize rebuilds the row from a
 * StreakWeek, ends the loading and reports the view to tracking, and it can be called again with a
 * newer week. AddPlace lays out days and gift alike, while AddHead builds the line of words, coin
 * pill and info button, which the pop-up goes without.
 */
using System.Globalization;
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>Seven days and the gift that they lead to. It has its size from the start, and loads until it is given a
/// week.</summary>
public sealed class StreakProgressCardView : ViewBase
{
    private const int DayCount = StreakBlobModel.MILESTONE_DAYS;
    private const float Side = StreakDay.Side;
    private const float HeadHeight = 56;

    private static readonly TextStyle DateStyle = TextStyles.Caption with
    {
        Size = TextStyles.SmallestSize, Weight = 400, Horizontal = TextAlign.Center,
    };

    private readonly bool hasDates;
    private readonly Surface streakBg = new() { Margins = default };
    private readonly Node streakCard = new();
    private readonly Node dates = new();
    private readonly Spinner streakLoading = new()
    {
        Anchor = new(0.5f), SizeDelta = new(56), Color = Palette.Midi.Deep,
    };
    private readonly Caption streakText = new(
        "Solve every day for a week to win a gift", TextStyles.Caption with { Size = 30, Vertical = TextAlign.Center });
    private readonly Pill coinRewardText = new("", "items/coin") { Color = Colors.Card, Active = false };

    public StreakProgressCardView(Form form = Form.Strip)
    {
        hasDates = form == Form.Popup;
        // Strip and Section both leave a row 928 wide (976 - 2 * 24 and 1016 - 2 * 44), the pop-up
        // one of 840. The larger top of the first two makes room for the head.
        var (width, height, left, top) = form switch
        {
            Form.Strip => (976, 196, 24, 80),
            Form.Section => (1016, 228, 44, 96),
            _ => (888, 176, 24, 24),
        };
        SizeDelta = new(width, height);
        streakBg.Corners = form == Form.Section ? Measures.LargeCardCorner : Measures.RowCorner;
        streakBg.Shadow = form == Form.Section ? Shadows.Raised : null;
        streakCard.Margins = default;
        dates.Box = SKRect.Create(left, top, width - 2 * left, Side);
        streakCard.Add(dates);
        if (!hasDates)
            AddHead(SKRect.Create(left, top - HeadHeight - 10, width - 2 * left, HeadHeight));
        Children = [streakBg, streakCard, streakLoading];
        ShowStreakLoading(true);
    }

    public event Action? OnInfoButtonClicked;

    /// <summary>In today's card, as a section of home, or with dates and without words in a pop-up.</summary>
    public enum Form { Strip, Section, Popup }

    /// <summary>Shows the week, which ends the loading.</summary>
    public void Initialize(StreakWeek week)
    {
        foreach (var old in dates.Children.ToArray())
            old.Destroy();
        for (var place = 0; place < DayCount; place++)
        {
            // Days after today stay unsolved whatever the list holds, and a list that is too short
            // gives default instead of an exception. With Today at 7 each place is past and none
            // is marked as today.
            var day = place <= week.Today ? week.Days.ElementAtOrDefault(place) : default;
            var isToday = place == week.Today;
            // Dates count from today's: with Today 2 on 23 March, place 0 gets 21 Mar and place 6
            // gets 27 Mar.
            AddPlace(
                place, new StreakDay(place + 1, week.Date.DayOfWeek, day.Regular, day.Mini, day.Midi, isToday),
                week.Date.AddDays(place - week.Today).ToString("d MMM", CultureInfo.InvariantCulture),
                DateStyle with { Weight = isToday ? 700 : 400, Color = place > week.Today ? Colors.Soft : Colors.Ink });
        }
        var gift = new Surface
        {
            Color = Palette.Midi.Deep, Corners = 26,
            Children = [new Picture("icons/gift", Colors.Card) { Anchor = new(0.5f), SizeDelta = new(52) }],
        };
        var giftStyle = DateStyle with { Weight = 700, Color = Palette.Midi.Deep };
        // The gift takes the place after the last day. Its caption is the coins, such as 30/100,
        // or the word Gift while they are null.
        AddPlace(DayCount, gift, week.Coins?.ToString() ?? "Gift", giftStyle);
        coinRewardText.Active = week.Coins is not null;
        coinRewardText.Text = $"{week.Coins}";
        ShowStreakLoading(false);
        Track(week);
    }

    public void SetStreakDescription(string text) => streakText.Content = text;

    public void ShowSection(bool show) => Active = show;

    public float GetHeight() => Size.Y;

    public void ShowStreakLoading(bool show)
    {
        streakBg.Color = show ? Colors.Card : Palette.Midi.Ground;
        streakLoading.Active = show;
        streakCard.Active = !show;
    }

    public void HandleInfoButtonClicked() => OnInfoButtonClicked?.Invoke();

    private static void Track(StreakWeek week)
    {
        var today = week.SolvedToday;
        // The last argument has one digit for each puzzle size, 2 for solved and 1 for not:
        // regular and midi without mini give 212. Without a game instance nothing is sent.
        GameMvt.InstanceOrNull?.JTrackManager?.TrackUIView(
            "homescreen", "streak", $"streak_{(week.IsLocked ? "locked" : "unlocked")}_{week.Mode}",
            string.Concat(new[] { today.Regular, today.Mini, today.Midi }.Select(static solved => solved ? 2 : 1)));
        // later: PrgManager.Enabled shows another gift
    }

    private void AddHead(SKRect line)
    {
        var info = new RoundButton("icons/info", HandleInfoButtonClicked)
        {
            Box = SKRect.Create(line.Right - 58, line.MidY - 36, RoundButton.Small, RoundButton.Small),
            IconColor = Palette.Midi.Deep, Color = Palette.Midi.Ground,
        };
        streakText.Box = SKRect.Create(line.Left, line.Top, 640, line.Height);
        coinRewardText.Anchor = new(0, 1);
        coinRewardText.Pivot = new(1, 1);
        // Anchor and pivot hold the pill by its upper right corner, a gap before the info button,
        // so a longer text grows to the left.
        coinRewardText.AnchoredPosition = new(info.Box.Left - Measures.Space1, -line.Top);
        foreach (var part in new Node[] { streakText, coinRewardText, info })
            streakCard.Add(part);
    }

    private void AddPlace(int place, Node mark, string caption, TextStyle style)
    {
        // Chosen so that the gift, at place DayCount, ends flush with the row: its left edge is
        // the row's width less Side.
        var pitch = (dates.Size.X - Side) / DayCount;
        mark.Box = SKRect.Create(place * pitch, 0, Side, Side);
        dates.Add(mark);
        // Captions are centred under their mark and one pitch wide, so neighbours touch but don't
        // overlap.
        if (hasDates)
            mark.Add(new Text(caption, style) { Box = SKRect.Create((Side - pitch) / 2, Side + 14, pitch, 32) });
    }
}

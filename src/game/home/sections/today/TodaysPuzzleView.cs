/*
 * Draws the home card for the day's regular, mini and midi puzzles: a coloured head with title,
 * date and tourney rank, three slots in a row, and a streak card that a lock can replace. It opens
 * nothing itself but raises events for clicks. Initialize sets the day, UpdatePlayButtonAndIcon
 * fills the slots and InitializeStreakInfo the streak. HideStreakDetails fixes the card's height
 * and places the slots; the constructor calls it too, so there is a layout before any data comes.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Core.IO;
using Tqv.Game.Managers;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>Today's three puzzles in the colours of the day, and the streak below them. It has its height from the
/// start, with placeholders where its data will be.</summary>
public sealed class TodaysPuzzleView : Card
{
    private const float HeightWithStreakCard = 680;
    private const float HeightWithoutStreakCard = 500;
    private const float HeadHeight = 150;
    private const int OverTutorial = 2;

    /// <summary>
    /// Ends at 464 + 196 = 660, which leaves 20 of the full height of 680 below it. The streak card
    /// and its lock share this box, so one takes exactly the place of the other.
    /// </summary>
    private static readonly SKRect StreakBox = SKRect.Create(20, 464, 976, 196);

    private readonly Surface head = new()
    {
        Box = SKRect.Create(1016, HeadHeight), Corners = Corners.Top(Measures.LargeCardCorner),
    };
    private readonly Picture puzzleImage = new() { Margins = new(18, 18, 18, 18) };
    private readonly Text puzzleTitle = new("", TextStyles.Title with { Size = 50 })
    {
        Box = SKRect.Create(156, 21, 600, 68),
    };
    private readonly Text date = new("", TextStyles.Body with { Size = 30 }) { Box = SKRect.Create(156, 86, 600, 42) };
    /// <summary>
    /// Stays hidden until SetTourneyRankInfo brings a rank above 0.
    /// </summary>
    private readonly Pill tourneyRank = new("", "icons/trophy")
    {
        Anchor = new(1, 0.5f), AnchoredPosition = new(-28, 0), Color = Colors.Card, IsIconTinted = true, Active = false,
    };
    private readonly StreakProgressCardView streakCard = new() { Box = StreakBox };
    private readonly Node streak = new() { Margins = default };
    private readonly StreakLockView streakLock;
    private readonly PuzzleSlotView[] slots;

    public TodaysPuzzleView()
    {
        Corners = Measures.LargeCardCorner;
        Shadow = Shadows.Raised;
        head.Add(new Surface
        {
            Box = SKRect.Create(28, 23, 104, 104), Color = Colors.Card, Corners = 30, Children = [puzzleImage],
        });
        foreach (var part in new Node[] { puzzleTitle, date, tourneyRank })
            head.Add(part);
        // A slot's index is cast to ShowPuzzleGridType, so the order here must match the numbers
        // of that enum; the third slot raises the click event with the value 2. The lambdas look
        // the events up at the click, so handlers attached after construction are reached. All
        // slots get the lock callback, though only the midi is ever shown as locked.
        slots =
        [
            .. new[] { "Regular", "Mini", "Midi" }.Select((name, size) => new PuzzleSlotView(
                name, () => OnPlayButtonClicked?.Invoke((ShowPuzzleGridType)size), () => OnLockClicked?.Invoke())),
        ];
        streakCard.OnInfoButtonClicked += () => OnInfoButtonClicked?.Invoke();
        streakLock = new(() => OnStreakLockClicked?.Invoke()) { Box = StreakBox, Active = false };
        streak.Add(streakCard);
        streak.Add(streakLock);
        Children = [head, .. slots, streak];
        // The slots get their boxes and the card its height only in this method, so without the
        // call they would have none until the first refresh.
        HideStreakDetails(false);
    }

    public event Action<ShowPuzzleGridType>? OnPlayButtonClicked;

    public event Action? OnInfoButtonClicked;

    /// <summary>The one in place of the midi's button.</summary>
    public event Action? OnLockClicked;

    public event Action? OnStreakLockClicked;

    /// <summary>Shows what is known of a day before anything is loaded.</summary>
    public void Initialize(DayOfWeek day, string dateText)
    {
        var kind = WeekDayHelper.GetKind((int)day);
        head.Color = kind.Palette.Ground;
        puzzleImage.Source = Pictures.Get(kind.Icon);
        puzzleTitle.Content = DailyPuzzleAgent.GetPuzzlePersistenceName(day);
        puzzleTitle.Style = puzzleTitle.Style with { Color = kind.Palette.Deep };
        tourneyRank.TextColor = kind.Palette.Deep;
        date.Content = dateText;
        // Takes the name from puzzleTitle, so it must follow the line that sets the title.
        streakLock.SetDay(puzzleTitle.Content, kind);
        // The head uses the kind of the day alone, while each slot gets the kind for its own size
        // on that day.
        foreach (var (size, slot) in slots.Index())
            slot.Kind = WeekDayHelper.GetKind((int)day, (ShowPuzzleGridType)size);
    }

    /// <summary>From now on the puzzles can be opened. Null stands for one that never was.</summary>
    public void UpdatePlayButtonAndIcon(
        PuzzleProgress? regular, PuzzleProgress? mini, PuzzleProgress? midi, bool isMidiLocked = false)
    {
        // later: while ThemedEvent runs, the regular puzzle has a button with its token
        slots[0].Show(regular, isLocked: false);
        slots[1].Show(mini, isLocked: false);
        slots[2].Show(midi, isMidiLocked);
    }

    public void InitializeStreakInfo(StreakWeek week)
    {
        streakCard.Initialize(week);
        // Just one of the two is active at a time. Both lie inside streak, which HideStreakDetails
        // switches as a whole, so neither method undoes the other's choice.
        streakCard.Active = !week.IsLocked;
        streakLock.Active = week.IsLocked;
    }

    public void HideStreakDetails(bool hide)
    {
        streak.Active = !hide;
        // Hiding the streak takes 180 off the height, from 680 to 500. The slots then move down
        // from 150 + 24 = 174 to 150 + 48 = 198, which spreads the space that is left.
        SizeDelta = SizeDelta with { Y = hide ? HeightWithoutStreakCard : HeightWithStreakCard };
        foreach (var (place, slot) in slots.Index())
            slot.Box = SKRect.Create(
                10 + place * PuzzleSlotView.Width, HeadHeight + (hide ? 48 : 24), PuzzleSlotView.Width,
                PuzzleSlotView.Height);
    }

    /// <summary>As a click on the first puzzle that isn't solved; nothing while there is none.</summary>
    public void PlayNext()
    {
        // FindIndex gives -1 if no slot is waiting, and the pattern then fails. If slot 0 isn't
        // waiting but slot 1 is, size is 1 and the event goes out as if that slot had been
        // clicked, so its handlers make their usual checks.
        if (Array.FindIndex(slots, static slot => slot.IsWaiting) is >= 0 and var size)
            OnPlayButtonClicked?.Invoke((ShowPuzzleGridType)size);
    }

    public void SetTourneyRankInfo(int rank)
    {
        // A rank of 0 or less hides the pill; the text is still set but not seen.
        tourneyRank.Active = rank > 0;
        tourneyRank.Text = $"#{rank} Tourney";
    }

    public void HighlightCard(bool state) => UIHelperManager.EnableCanvas(this, state, OverTutorial);
}

/*
 * Builds and animates the pop-up shown after a solve. The constructor lays out the frame, the tip
 * and two buttons that merely raise events, so where they lead is up to the subscribers.
 * Initialize then fills the head, replaces the level bar and starts Celebrate, a routine that
 * plays the stars and after them a level-up, if there was one. Call it before ActivateForcedFlow,
 * which reads the grid size that it stores.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Managers;
using Tqv.UI.Models;
using Tqv.Utility;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>The result of a solve, for all sizes. Its primary button is the pale one at the left.</summary>
public sealed class PuzzlePostPlayView : ModalDialogViewBase
{
    private const float Width = ResultFrame.Width;
    private const float HeadHeight = 520;
    private const double BeforeStars = 0.25;
    /// <summary>
    /// Counted from the start of the routine, so Celebrate waits 2.5 - 0.25 = 2.25 seconds after
    /// the stars begin.
    /// </summary>
    private const double StarsTake = 2.5;

    /// <summary>
    /// Celebrate builds the key from the star count, 2 giving "02StarCollection". A count outside 1
    /// to 3 has no entry and throws KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<string, Action<Stars>> Animations = new()
    {
        ["01StarCollection"] = static stars => stars.Earn(1),
        ["02StarCollection"] = static stars => stars.Earn(2),
        ["03StarCollection"] = static stars => stars.Earn(3),
    };

    /// <summary>
    /// Starts one row down, which leaves room above it for the level bar that Initialize adds to
    /// the body.
    /// </summary>
    private readonly TipCard tip = new()
    {
        Box = SKRect.Create(0, LevelBar.RowHeight, PuzzlePrePlayView.InnerWidth, TipCard.Height),
    };
    private LevelBar? level;
    private ShowPuzzleGridType gridType;

    public PuzzlePostPlayView() : base(new ResultFrame())
    {
        // later: the cards of the tournament, its boost and the events, in place of the tip
        Frame.Content = new() { SizeDelta = new(0, tip.Box.Bottom), Children = [tip] };
        Frame.Second = new("Share", () => Raise(HandlePrimaryButtonPressed))
        {
            Kind = ActionButton.Look.Secondary, Icon = "icons/share",
        };
        Frame.Main = new("Next", () => Raise(HandleSecondaryButtonPressed)) { IsMain = true };
    }

    public event Action? HandlePrimaryButtonPressed;

    public event Action? HandleSecondaryButtonPressed;

    /// <summary>Fills it and sets it in motion.</summary>
    public void Initialize(PuzzlePostPlayModel model)
    {
        gridType = model.Heading.Date.Size;
        var stars = BuildHead(model);
        // A repeated call would otherwise leave the old bar beneath the new one.
        level?.Destroy();
        Frame.Body.Add(level = new(model.Level, Width, HeadHeight + LevelBar.RowHeight));
        ((ResultFrame)Frame).Begin();
        // The view must be on a stage by now, since Stage is used without a null check.
        Stage!.Loop.Routines.Start(Celebrate(stars, model), level);
    }

    public void SetTrivia(string text) => tip.ShowTip(text);

    /// <summary>The buttons lead home and to today's other puzzle.</summary>
    public void ActivateForcedFlow()
    {
        (Frame.Second!.Caption, Frame.Second.Icon) = ("Home", "icons/home");
        // The buttons still raise the same events, so the subscribers must act on the new meaning
        // themselves.
        Frame.Main!.Caption = gridType == ShowPuzzleGridType.mini ? "Play Themed" : "Play Minis";
    }

    internal static void Sample(PuzzlePostPlayView view, Exhibit exhibit)
    {
        var usual = new LevelProgress(12, 0.72f);
        view.HandlePrimaryButtonPressed += () => exhibit.Tell("share");
        view.HandleSecondaryButtonPressed += () => exhibit.Tell("next");
        Show(487, usual);
        exhibit.Step("one", () => Show(1500, usual));
        exhibit.Step("two", () => Show(754, usual));
        exhibit.Step("three", () => Show(487, usual));
        exhibit.Step("level-up", () => Show(487, new(13, 0.06f, 0.88f)));
        exhibit.Step("mini", () => Show(75, usual, ShowPuzzleGridType.mini));
        exhibit.Step("midi", () => Show(401, usual, ShowPuzzleGridType.midi));
        // 86399 seconds is one second short of a day, which tries a wide time together with long
        // names and a long tip.
        exhibit.Step("long", () => Show(86399, new(1000, 0.99f), isLong: true));
        exhibit.Step("forced flow", view.ActivateForcedFlow);

        void Show(int seconds, LevelProgress level, ShowPuzzleGridType size = default, bool isLong = false)
        {
            var day = isLong ? DayOfWeek.Wednesday : DayOfWeek.Monday;
            view.Initialize(new(PuzzleHeading.Sample(size, day, isLong), seconds, level));
            view.SetTrivia(isLong ? Tips.Longest : Tips.First);
        }
    }

    private static Surface TimePill(int seconds, SKColor clock)
    {
        var style = TextStyles.Title with { Weight = 800, Vertical = TextAlign.Center };
        var time = new Text(TimeUtils.FormatElapsedSeconds(seconds), style) { Margins = new(94, 0, 0, 0) };
        // The 94 on the left holds the clock, 30 + 48 and a gap of 16; the other 40 is room on the
        // right. A text 200 wide gives a pill of 334 that starts at (952 - 334) / 2 = 309.
        var width = new TextLayout(time.Content, style).Size.Width + 134;
        return new()
        {
            Box = SKRect.Create((Width - width) / 2, 404, width, 88), Color = Colors.Card, Corners = Corners.Pill,
            Children = [new Picture("icons/clock", clock) { Box = SKRect.Create(30, 20, 48, 48) }, time],
        };
    }

    private Stars BuildHead(PuzzlePostPlayModel model)
    {
        var (palette, isDay) = (model.Heading.Kind.Palette, model.Heading.Kind.IsDay);
        // A kind that isn't a day gets the deep colour as its ground, so the stars and lines below
        // change to Colors.Card to stand out from it.
        Frame.Palette = isDay ? palette : palette with { Ground = palette.Deep };
        var stars = new Stars(
            isDay ? palette.Deep.WithAlpha(Stars.EmptyAlpha) : Colors.Card.WithAlpha(Stars.EmptyAlphaOnDeep))
        {
            Anchor = new(0.5f, 1), AnchoredPosition = new(0, -158),
        };
        Frame.FillHead(HeadHeight,
            Line(model.Heading.Title, TextStyles.Title, palette.Deep, 46, 70),
            Line(model.Heading.Byline, TextStyles.Caption with { Weight = 400 }, Colors.Ink, 110, 40),
            stars, TimePill(model.Seconds, palette.Deep));
        return stars;

        Text Line(string text, TextStyle style, SKColor color, float top, float height) => new(text, style with
        {
            Color = isDay ? color : Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
            SmallestSize = TextStyles.SmallestSize, Ellipsis = true,
        }) { Box = new(Measures.Space4, top, Width - Measures.Space4, top + height) };
    }

    private IEnumerator<Wait?> Celebrate(Stars stars, PuzzlePostPlayModel model)
    {
        yield return Wait.Seconds(BeforeStars);
        SoundManager.Instance?.Play("popup-stars");
        Animations[$"0{model.StarsEarned}StarCollection"](stars);
        // Without a share from before there is no level-up to show, and the routine ends with the
        // stars.
        if (model.Level.ShareBefore is null)
            yield break;
        yield return Wait.Seconds(StarsTake - BeforeStars);
        // Stepped by hand so that its waits become waits of this routine; the using disposes it
        // even if this routine is disposed midway.
        using var levelUp = level!.LevelUp();
        while (levelUp.MoveNext())
            yield return levelUp.Current;
    }
}

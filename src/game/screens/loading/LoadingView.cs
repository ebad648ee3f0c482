/*
 * Covers the wait while the game loads. One node holds the spinner, bar and tip; a second,
 * inactive at first, holds the heading, explanation and button. Open starts the routine that
 * changes the tip, and Close ends it. SetErrorMessage hides the first node, shows the second and
 * ends the routine too. The button and the Enter key both raise ErrorButtonPressed, so its
 * listener decides what a new try does.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.UI.Models;

namespace Tqv.UI.Views;

/// <summary>A spinner with changing tips, or what went wrong and a button. It fades in and out.</summary>
public sealed class LoadingView : DialogViewBase, IKeyHandler
{
    /// <summary>
    /// Counted from one change to the next, as ChangeText doesn't wait for the fades: texts change
    /// at 3, 6, 9 and 12 seconds.
    /// </summary>
    private const double TextChangeTime = 3;
    /// <summary>
    /// Two units below the heading, whose box ends at 1400 + 52 = 1452. SetErrorMessage measures
    /// the button's place from here as well.
    /// </summary>
    private const float ExplanationTop = 1454;

    private static readonly string[] StatusLines =
        ["Almost there...", "Stacking Puzzles...", "Refreshing content...", "Almost done..."];

    /// <summary>Only those about something that the game has.</summary>
    private static readonly string[] Tips =
    [
        .. new (string Text, bool IsTrue)[]
        {
            ("Use hints to beat difficult clues!", true),
            ("A library of 2000+ hand-crafted puzzles!", HomePanels.Has(PanelId.Puzzles)),
            ("Complete Weekly Challenges to earn hints!", HomeSections.Has("banner")),
            ("Turn on See Wrong at puzzle start!", true),
            ("Compete on the Leaderboard to beat friends!", HomeSections.Has("leaderboard")),
            ("Buy Puzzle Packs to play customised crosswords!", HomePanels.Has(PanelId.Puzzles)),
            ("Play Events to earn rewards!", HomeSections.Has("events")),
            ("Play Today's Puzzle everyday to keep your streak strong!", true),
        }.Where(static tip => tip.IsTrue).Select(static tip => tip.Text),
    ];

    private readonly MorningScene scene = new("mirel/write");
    private readonly Node waiting = new() { Margins = default };
    private readonly Node error = new() { Margins = default, Active = false };
    private readonly ProgressBar bar = new() { Track = Colors.Line, Box = SKRect.Create(306, 1592, 468, 16) };
    /// <summary>
    /// Tips[0] exists whatever panels the game has, since the first tip is unconditional; for the
    /// same reason Draw gets no empty array.
    /// </summary>
    private readonly Text tip = new(Tips[0], TextStyles.Body with { Horizontal = TextAlign.Center })
    {
        Box = SKRect.Create(64, 1632, 952, 44),
    };
    private readonly Text heading = new("", TextStyles.Heading with { Horizontal = TextAlign.Center })
    {
        Box = SKRect.Create(64, 1400, 952, 52),
    };
    private readonly Text explanation = new(
        "", TextStyles.Body with { Color = Colors.Soft, Horizontal = TextAlign.Center, Wrap = true })
    {
        Box = SKRect.Create(64, ExplanationTop, 952, 160),
    };
    private readonly ActionButton errorButton;
    /// <summary>
    /// Stays set even after the routine has run to its end, so a second Open without a Close
    /// doesn't begin the tips anew.
    /// </summary>
    private Routine? rotation;

    public LoadingView()
    {
        Add(scene);
        Page.Add(waiting);
        Page.Add(error);
        foreach (var part in new Node[] { new Spinner { Box = SKRect.Create(496, 1456, 88, 88) }, bar, tip })
            waiting.Add(part);
        errorButton = new("Try again", () => ErrorButtonPressed?.Invoke()) { IsMain = true };
        foreach (var part in new Node[] { heading, explanation, errorButton })
            error.Add(part);
    }

    public event Action? ErrorButtonPressed;

    /// <summary>How much of the way is done, from 0 to 1.</summary>
    public float Progress { set => bar.Value = value; }

    public override void Open(Action? opened)
    {
        // later: PrgManager.Enabled shows another logo, which JTrackManager.TrackUIView() tells
        base.Open(opened);
        // If an error was set before the view opened, the waiting node is inactive and no tips
        // need to run.
        if (rotation is null && waiting.Active)
            rotation = Stage!.Loop.Routines.Start(ChangeText(), this);
    }

    public override void Close(Action? closed)
    {
        StopTexts();
        base.Close(closed);
    }

    public bool OnKey(KeyPress key)
    {
        // Enter counts only while the error shows; otherwise the answer is false and the key stays
        // unused.
        if (key.Key != Key.Enter || !error.Active)
            return false;
        ErrorButtonPressed?.Invoke();
        return true;
    }

    /// <param name="message">Its first line is the heading.</param>
    public void SetErrorMessage(string message)
    {
        // At most two parts: later line breaks stay in the explanation, and a message of one line
        // leaves it empty.
        var lines = message.Split('\n', 2);
        heading.Content = lines[0];
        explanation.Content = lines.ElementAtOrDefault(1) ?? "";
        // Measured after the new content is set, so that the button follows the wrapped text: a
        // height of 88 gives 1454 + 88 + 44 = 1586.
        var top = ExplanationTop + explanation.Layout.Size.Height + 44;
        errorButton.Box = SKRect.Create(64, top, 952, 116);
        scene.Pose = "mirel/think";
        error.Active = true;
        waiting.Active = false;
        StopTexts();
    }

    internal static void Sample(LoadingView view, Exhibit exhibit)
    {
        view.Progress = 0.62f;
        view.ErrorButtonPressed += () => exhibit.Tell("try again");
        exhibit.Step("error", () => view.SetErrorMessage(LoginErrorMessages.ErrorRetry));
        exhibit.Step("long", () => view.SetErrorMessage(LoginErrorMessages.ComplianceErrorAccountDeletePending));
        exhibit.Step("short", () => view.SetErrorMessage(LoginErrorMessages.ErrorUnexpected));
    }

    protected override void Place(float shown) => Opacity = shown;

    private static string Draw(string[] texts) => texts[Random.Shared.Next(texts.Length)];

    private void StopTexts()
    {
        rotation?.Stop();
        rotation = null;
    }

    /// <summary>Two tips, then two lines that promise the end; the last one stays.</summary>
    private IEnumerator<Wait?> ChangeText()
    {
        foreach (var texts in new[] { Tips, Tips, StatusLines, StatusLines })
        {
            yield return Wait.Seconds(TextChangeTime);
            var next = Draw(texts);
            // The text is swapped between the two fades, while the tip is invisible.
            Fade(1, 0, () =>
            {
                tip.Content = next;
                Fade(0, 1, null);
            });
        }
    }

    /// <summary>
    /// Each fade takes half of Motion.TextFade, so out and in make one whole. A fade that is cut
    /// short doesn't run what should follow it.
    /// </summary>
    private void Fade(float from, float to, Action? then) => Stage!.Loop.Tweens.Run(
        tip, from, to, Motion.TextFade / 2, opacity => tip.Opacity = opacity, ended: hasArrived =>
        {
            if (hasArrived)
                then?.Invoke();
        });
}

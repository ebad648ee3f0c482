/*
 * Shows one Thursday card and lets the viewer drive it: a control for the progress, a step that
 * swaps the line for a bar, and a step with texts too long for their places. The steps change the
 * same card, so their effects add up.
 */
using Engine;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

public sealed class PuzzleCardEntry() : GalleryEntry("puzzle-card", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        var card = new PuzzleCard(PuzzleKind.Of(DayOfWeek.Thursday))
        {
            SizeDelta = new(1016, PuzzleCard.Height), Title = ("Theater Thursday", "03/19/2026"),
            Line = "Complete puzzle to earn Tournament points", Action = { Caption = "Play" },
        };
        exhibit.Value("progress", 0, value =>
        {
            card.Progress = value;
            // Exactly 0 gives "Play", 0.45 gives "Resume", and 1 or more gives "Replay".
            card.Action.Caption = value switch { 0 => "Play", < 1 => "Resume", _ => "Replay" };
        });
        exhibit.Step("bar", () =>
        {
            card.Progress = 0.45f;
            card.HasBar = true;
        });
        exhibit.Step("long texts", () =>
        {
            // Once the bar is on, the card shows this date in place of the line.
            card.Title = ("A Thursday with a title that nobody can read at a glance", "03/19/2026");
            card.Line = "Complete the puzzle before midnight to earn twice as many Tournament points as yesterday";
            card.Action.Caption = "Play right now";
        });
        return card;
    }
}

/*
 * Tells the player that home isn't built and offers a button for each door. The constructor lays
 * out picture, heading and an empty line for the player; Show then fills that line and adds the
 * buttons, so it has to follow once.
 */
using Engine;
using Norvo.UI;
using Norvo.UI.Gallery;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

public sealed class NotBuiltView : DialogViewBase
{
    private static readonly TextStyle Middle = TextStyles.Heading with { Horizontal = TextAlign.Center };

    private readonly Text player = new("", TextStyles.Caption with
    {
        Horizontal = TextAlign.Center, Color = Colors.Soft,
    });

    public NotBuiltView()
    {
        Add(new Surface { Margins = default, Color = Colors.Paper });
        Page.Add(new Picture("mirel/write") { Box = SKRect.Create(372, 380, 336, 336) });
        Page.Add(new Text("Home is not built yet", Middle) { Box = SKRect.Create(64, 760, 952, 60) });
        Page.Add(player);
        player.Box = SKRect.Create(64, 820, 952, 40);
    }

    /// <summary>
    /// The page only fades: nothing moves while it opens or closes.
    /// </summary>
    protected override void Place(float shown) => Opacity = shown;

    /// <param name="playerId">Empty while nobody is signed in.</param>
    public void Show(string playerId, IEnumerable<(string Label, Action Open)> doors)
    {
        player.Content = playerId;
        // With its pivot at the top and a height of 0, the column starts at 920 and grows
        // downwards with the number of doors.
        Page.Add(new Column
        {
            Pivot = new(0.5f, 1), Box = SKRect.Create(240, 920, 600, 0), Gap = Measures.Space2,
            Rows = doors.Select(door => new ActionButton(door.Label, door.Open)
            {
                Kind = ActionButton.Look.Secondary, SizeDelta = new(0, ActionButton.Height),
            }),
        });
    }

    internal static void Sample(NotBuiltView view, Exhibit exhibit) =>
        view.Show("Player 1024", [("A door", () => exhibit.Tell("open")), ("Restart", () => exhibit.Tell("restart"))]);
}

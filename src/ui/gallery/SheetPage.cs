/*
 * Lays out sample widgets at fixed places on one gallery page. SheetEntry makes a new SheetPage
 * for each Build, and the page's constructor adds a single scaled node that carries the cards and
 * the tabs. Buttons sets up a grid of looks against states and attaches a Held to each button,
 * which puts the control into the state of its column when it starts. Controls needs no such help,
 * as its widgets only get fixed values.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class SheetEntry() : GalleryEntry("sheet", "widgets")
{
    public override Node Build(Exhibit exhibit) => new SheetPage();
}

/// <summary>All widgets and all of the theme on one sheet, at three quarters of their size.</summary>
public sealed class SheetPage : Surface
{
    private const float Share = 0.75f;

    public SheetPage()
    {
        Margins = default;
        Color = Colors.Paper;
        // Dividing by Share and then scaling by it cancels out: 1080 / 0.75 = 1440 units, shown
        // 1080 wide. Boxes on the sheet are in the larger units, so the right card may end at 868
        // + 540 = 1408. The pivot is the top left corner, so the sheet shrinks towards it.
        var sheet = new Node { Box = SKRect.Create(0, 0, 1080 / Share, 1920 / Share), Pivot = System.Numerics.Vector2.UnitY };
        sheet.Scale = new(Share);
        sheet.AnchoredPosition = default;
        Add(sheet);
        sheet.Add(Buttons());
        sheet.Add(Controls());
        sheet.Add(new SegmentedTabs("Regular", "Mini", "Midi") { Box = SKRect.Create(32, 496, 694, 96) });
    }

    private static Node Buttons()
    {
        var card = new Card { Box = SKRect.Create(32, 32, 810, 436) };
        // The column number is cast to a SelectionState below, so these captions must stand in the
        // order of that enum's values.
        string[] states = ["Normal", "Hover", "Pressed", "Disabled"];
        ActionButton.Look[] looks =
            [ActionButton.Look.Primary, ActionButton.Look.Secondary, ActionButton.Look.Quiet, ActionButton.Look.Danger];
        for (var column = 0; column < states.Length; column++)
        {
            // The columns start at 20, 214.5, 409 and 603.5, so the last ends at 787.5 within the
            // card's 810.
            var left = 20 + column * 194.5f;
            card.Add(new Text(states[column], TextStyles.Caption with
            {
                Color = Colors.Soft, Weight = 400, Horizontal = TextAlign.Center,
            }) { Box = SKRect.Create(left, 18, 184, 40) });
            for (var row = 0; row < looks.Length; row++)
            {
                var button = new ActionButton(looks[row].ToString())
                {
                    Kind = looks[row], Box = SKRect.Create(left, 64 + row * 91, 184, 76),
                };
                card.Add(button);
                button.Attach(new Held((JSelectable.SelectionState)column));
            }
        }
        return card;
    }

    private static Node Controls() => new Card
    {
        Box = SKRect.Create(868, 32, 540, 436),
        Children =
        [
            new Switch { Box = SKRect.Create(28, 32, 112, 60), IsOn = true },
            new Switch { Box = SKRect.Create(198, 32, 112, 60), OffWord = "OFF" },
            new CheckBox { Box = SKRect.Create(368, 38, 48, 48), IsOn = true },
            new CheckBox { Box = SKRect.Create(450, 38, 48, 48) },
            new ValueSlider { Box = SKRect.Create(28, 262, 484, 48), Value = 0.55f },
            new ProgressBar { Box = SKRect.Create(28, 370, 226, 20), Value = 0.6f },
            new ProgressCircle { Box = SKRect.Create(280, 340, 78, 78), Value = 0.62f },
            new Picture("icons/bell", Colors.Ink) { Box = SKRect.Create(384, 352, 52, 52) },
            new CountBadge { Box = SKRect.Create(424, 332, 40, 32), Count = 3 },
        ],
    };

    /// <summary>Keeps a control in the looks of one state.</summary>
    private sealed class Held(JSelectable.SelectionState state) : Component
    {
        protected override void OnStart()
        {
            // The control is looked up on the node that Held is attached to; without one, nothing
            // happens.
            if (Node.Find<JSelectable>() is not { } control)
                return;
            // A disabled control must also refuse input, not just look grey. The transition comes
            // after this and is instant, so no fade shows.
            control.interactable = state != JSelectable.SelectionState.Disabled;
            control.DoStateTransition(state, instant: true);
        }
    }
}

/*
 * Arranges small samples of buttons, controls, a question, rows, type, pictures, colours and icons
 * on one sheet, 1080 wide. Build calls one method for each group; these fill a card or another
 * parent and place it, and what is in it, through At. Boxes are those seen in the parent, and At
 * works out the larger size that a scaled widget needs. Buttons also get a Held component, which
 * puts them in a given state once they start. Places are fixed numbers, so a group that grows
 * needs its neighbours moved.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>The widgets and the theme on one sheet, most of them smaller than they are in the game.</summary>
public sealed class SheetEntry() : GalleryEntry("sheet", "widgets")
{
    private const float ButtonScale = 0.68f;
    private const float TabsScale = 0.8f;
    private const float ToastScale = 0.97f;

    /// <summary>
    /// The base for centred labels; each use changes just size, weight or colour by a copy.
    /// </summary>
    private static readonly TextStyle Middle = TextStyles.Caption with
    {
        Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
    };

    /// <summary>
    /// The bands start at 24, 372, 462, 766, 1120, 1558 and 1784, and the last ends at 1896. Places
    /// in a group count from the corner of its own card, not from the sheet.
    /// </summary>
    public override Node Build(Exhibit exhibit) => new()
    {
        Margins = default,
        Children =
        [
            Buttons(), Controls(),
            At(24, 372, 520, 72, new SegmentedTabs("Regular", "Mini", "Midi"), TabsScale),
            At(564, 372, 492, 72, new Toast("See Wrong turned ON", "powers/see-wrong"), ToastScale),
            Question(), Player(), Puzzle(), Type(), Badgers(), ThemeColors(), Days(), Icons(),
        ],
    };

    /// <summary>Every look of a button in every state.</summary>
    private static Node Buttons()
    {
        var card = At(24, 24, 608, 328, new Card());
        ActionButton.Look[] looks =
            [ActionButton.Look.Primary, ActionButton.Look.Secondary, ActionButton.Look.Quiet, ActionButton.Look.Danger];
        foreach (var state in Enum.GetValues<JSelectable.SelectionState>())
        {
            // The number of the state chooses the column: state 2 starts at 16 + 2 * 146 = 308.
            // The columns follow the values of the enum, so new or renumbered states move them.
            var left = 16 + (int)state * 146;
            var name = state == JSelectable.SelectionState.Highlighted ? "Hover" : $"{state}";
            card.Add(At(left, 12, 138, 30, new Text(name, Middle with { Size = 21, Color = Colors.Soft })));
            // Four looks make rows 68 apart; the last ends at 48 + 3 * 68 + 58 = 310, within the
            // card's 328. Another look needs a taller card.
            for (var row = 0; row < looks.Length; row++)
                card.Add(At(left, 48 + row * 68, 138, 58, new ActionButton($"{looks[row]}")
                {
                    Kind = looks[row], Components = [new Held(state)],
                }, ButtonScale));
        }
        return card;
    }

    /// <summary>
    /// The slider is 4 wider than the card and starts at -2, so it reaches 2 beyond either side.
    /// The badge comes after the bell because it overlaps the bell's upper right corner and has to
    /// lie on top.
    /// </summary>
    private static Node Controls() => At(652, 24, 404, 328, new Card
    {
        Children =
        [
            At(20, 18, Switch.Width, Switch.Height, new Switch { IsOn = true }),
            At(146, 18, Switch.Width, Switch.Height, new Switch { OffWord = "OFF" }),
            At(272, 24, CheckBox.Side, CheckBox.Side, new CheckBox { IsOn = true }),
            At(334, 24, CheckBox.Side, CheckBox.Side, new CheckBox()),
            At(-2, 190, 408, ValueSlider.Height, new ValueSlider { Value = 0.55f }),
            At(20, 275, 170, 16, new ProgressBar { Value = 0.62f }),
            At(208, 254, 58, 58, new ProgressCircle { Value = 0.62f }),
            At(284, 260, 46, 46, new Picture("icons/bell", Colors.Ink)),
            At(312, 248, 32, 32, new CountBadge { Count = 3 }),
        ],
    });

    /// <summary>
    /// The outer surface stands for the darkened backdrop and shows as a rim of 8 around the
    /// question. The opacity is a share of 1, which times 255 becomes the alpha byte.
    /// </summary>
    private static Node Question() => At(24, 462, 474, 284, new Surface
    {
        Color = Colors.Night.WithAlpha((byte)(255 * Colors.BackdropOpacity)), Corners = Measures.CardCorner,
        Children =
        [
            At(8, 8, 458, 268, new Surface
            {
                Color = Colors.Card, Corners = Measures.RowCorner,
                Children =
                [
                    At(0, 28, 458, 40, new Text("Leave the puzzle?", Middle with { Size = 32, Weight = 700 })),
                    At(24, 76, 410, 66, new Text("Your letters are kept. You can go on at any time.", Middle with
                    {
                        Size = 25, Weight = 400, Color = Colors.Soft, Wrap = true,
                    })),
                    At(22, 176, 170, 70, new ActionButton("Leave") { Kind = ActionButton.Look.Secondary }, TabsScale),
                    At(204, 176, 232, 70, new ActionButton("Play on"), TabsScale),
                ],
            }),
        ],
    });

    /// <summary>
    /// At scale 0.9 the row is laid out 520 wide to cover 468. It ends at 488, so the arrow, which
    /// starts at 484, comes after it to be drawn on top.
    /// </summary>
    private static Node Player() => At(518, 462, 538, 92, new Card
    {
        Children =
        [
            At(20, 6, 468, 80, new LeaderboardRow(null, "Tomas", 156, "Level 14"), 0.9f),
            At(484, 28, 36, 36, new Picture("icons/next", Colors.Soft)),
        ],
    });

    /// <summary>
    /// The card is laid out about 640 wide and drawn at 0.84 to cover 538. The button in it has a
    /// scale of its own, so 186 becomes about 162 in the card, before the card's scale.
    /// </summary>
    private static Node Puzzle() => At(518, 572, 538, 174, new PuzzleCard(PuzzleKind.Of(DayOfWeek.Friday))
    {
        Title = ("Field Day Friday", "03/20/2026"), Progress = 0.45f, HasBar = true,
        Action = { Caption = "Resume", Scale = new(0.87f), SizeDelta = new(186, 85) },
    }, 0.84f);

    private static Node Type()
    {
        (string Name, TextStyle Style, float Top)[] styles =
        [
            ("Display", TextStyles.Display, 2), ("Title", TextStyles.Title, 90), ("Heading", TextStyles.Heading, 154),
            ("Button", TextStyles.Button, 202), ("Body", TextStyles.Body, 244), ("Caption", TextStyles.Caption, 282),
        ];
        var card = At(24, 766, 490, 334, new Card());
        foreach (var (name, style, top) in styles)
        {
            // Sample and numbers get the same height, so the numbers, centred in it, stand level
            // with the sample. The tops are written by hand, and a larger style needs those after
            // it moved.
            var height = style.Size * style.LineHeight;
            card.Add(At(24, top, 300, height, new Text(name, style)));
            card.Add(At(324, top, 140, height, new Text($"{style.Size} / {style.Weight}", TextStyles.Caption with
            {
                Size = 23, Weight = 400, Color = Colors.Soft, Horizontal = TextAlign.End, Vertical = TextAlign.Center,
            })));
        }
        return card;
    }

    private static Node Badgers()
    {
        (string Name, string Picture)[] poses = [("Happy", "happy"), ("Thinking", "think"), ("Cheering", "cheer")];
        var card = At(534, 766, 522, 334, new Card { Color = Colors.FirTint });
        for (var index = 0; index < poses.Length; index++)
        {
            var (name, picture) = poses[index];
            // The step is 168 but the pictures are 178 wide, so neighbours overlap by 10. Picture
            // and name share their middle at left + 93.
            var left = index * 168;
            card.Add(At(left + 4, 42, 178, 178, new Picture($"mirel/{picture}")));
            card.Add(At(left + 9, 232, 168, 34, new Text(name, Middle with { Size = 24, Color = Colors.FirDeep })));
        }
        return card;
    }

    private static Node ThemeColors()
    {
        (string Name, SKColor Color)[] colors =
        [
            ("paper", Colors.Paper), ("card", Colors.Card), ("mist", Colors.Mist), ("sand", Colors.Sand),
            ("line", Colors.Line), ("faint", Colors.Faint), ("off", Colors.Off), ("soft", Colors.Soft),
            ("block", Colors.Block), ("ink", Colors.Ink),
            ("fir", Colors.Fir), ("fir-deep", Colors.FirDeep), ("fir-tint", Colors.FirTint), ("sun", Colors.Sun),
            ("sun-deep", Colors.SunDeep), ("sun-tint", Colors.SunTint), ("brick", Colors.Brick),
            ("brick-tint", Colors.BrickTint), ("lake", Colors.Lake), ("night", Colors.Night),
            ("mini", Palette.Mini.Ground), ("mini-deep", Palette.Mini.Deep), ("midi", Palette.Midi.Ground),
            ("midi-deep", Palette.Midi.Deep), ("focus", Colors.Selection.Focus), ("word", Colors.Selection.Word),
            ("link", Colors.Link), ("rule", Colors.Rule), ("amber", Colors.Amber), ("wrong", Colors.WrongLetter),
        ];
        var card = At(24, 1120, 1032, 418, new Card());
        for (var index = 0; index < colors.Length; index++)
        {
            var (name, color) = colors[index];
            // Ten colours to a row; the whole division comes before the product. Index 23 is
            // column 3 of row 2, at left 22 + 301.65 and top 16 + 268 = 284. The 30 colours fill
            // three rows, and a fourth would start at 418, the card's lower edge.
            var (left, top) = (22 + index % 10 * 100.55f, 16 + index / 10 * 134);
            card.Add(At(left, top, 84, 64, new Surface
            {
                Color = color, Corners = Measures.KeyCorner, Outline = 2, OutlineColor = Colors.Ink.WithAlpha(26),
            }));
            // Names are wider than the square, 124 to 84, and start 20 further left, which keeps
            // them centred below it.
            card.Add(At(left - 20, top + 66, 124, 30, new Text(name, Middle with { Size = 21, Weight = 600 })));
            // SKColor writes itself as "#aarrggbb"; cutting three characters drops the sign and
            // the alpha, so "#ff10a0b0" reads "10A0B0".
            card.Add(At(left - 20, top + 92, 124, 26, new Text($"{color}"[3..].ToUpperInvariant(), Middle with
            {
                Size = 19, Weight = 400, Color = Colors.Soft,
            })));
        }
        return card;
    }

    private static Node Days()
    {
        (string Name, PuzzleKind Kind)[] kinds =
        [
            .. Enum.GetValues<DayOfWeek>().Select(day => ($"{day}"[..3], PuzzleKind.Of(day))),
            ("Mini", PuzzleKind.Mini), ("Midi", PuzzleKind.Midi),
        ];
        var card = At(24, 1558, 1032, 206, new Card());
        for (var index = 0; index < kinds.Length; index++)
        {
            var (name, kind) = kinds[index];
            // Seven days, from Sunday on, and two more kinds make nine columns; the last goes from
            // 20 + 8 * 111 = 908 to 1012, in a card of 1032.
            var left = 20 + index * 111;
            card.Add(At(left, 18, 104, 104, new DayIcon(kind)));
            card.Add(At(left, 126, 104, 34, new Text(name, Middle with
            {
                Size = 23, Weight = 700, Color = kind.Palette.Deep,
            })));
            SKColor[] tones = [kind.Palette.Ground, kind.Palette.Mid, kind.Palette.Deep];
            // Three squares of 24 with gaps of 5 take 82, so a start at 11 centres them under the
            // icon of 104.
            for (var tone = 0; tone < tones.Length; tone++)
                card.Add(At(left + 11 + tone * 29, 163, 24, 24, new Surface { Color = tones[tone], Corners = 8 }));
        }
        return card;
    }

    private static Node Icons()
    {
        string[] names =
        [
            "back", "next", "close", "plus", "check", "share", "lock", "clock", "gift", "flame", "search", "settings",
            "replay", "video", "info", "friends", "edit", "trash", "bulb",
        ];
        var card = At(24, 1784, 1032, 112, new Card());
        // The step is fitted to 19 icons: the last ends at 28.6 + 18 * 51.9 + 40 = 1002.8, which
        // leaves about the same margin on the right as on the left. Another name needs a smaller
        // step.
        for (var index = 0; index < names.Length; index++)
            card.Add(At(28.6f + index * 51.9f, 36, 40, 40, new Picture($"icons/{names[index]}", Colors.Ink)));
        return card;
    }

    /// <summary>Puts a node where it covers this box when it is drawn at this scale.</summary>
    private static T At<T>(float left, float top, float width, float height, T node, float scale = 1) where T : Node
    {
        // Pivot and both anchors meet in the parent's top left corner, so SizeDelta is the size
        // itself and not an addition to the parent's. As y points up there, the top is negated.
        // Dividing by the scale makes up for the drawing: 138 at 0.68 is laid out about 203 wide
        // and covers 138 again. The scale must not be 0.
        node.Pivot = node.AnchorMin = node.AnchorMax = Vector2.UnitY;
        node.AnchoredPosition = new(left, -top);
        node.SizeDelta = new Vector2(width, height) / scale;
        node.Scale = new(scale);
        return node;
    }

    /// <summary>Keeps a control in the looks of one state.</summary>
    private sealed class Held(JSelectable.SelectionState state) : Component
    {
        protected override void OnStart()
        {
            // A node without a selectable control is left as it is.
            if (Node.Find<JSelectable>() is not { } control)
                return;
            // Set before the transition, so that the look asked for is the last one applied. Just
            // the disabled state also turns the control off; the others stay usable.
            control.interactable = state != JSelectable.SelectionState.Disabled;
            control.DoStateTransition(state, instant: true);
        }
    }
}

/*
 * Shows samples of colours, type, art and icons above two widgets that answer clicks and a large
 * field of letters. The entry makes a new SamplePage, whose constructor adds the parts at fixed
 * heights. Static methods build the still parts, while the private classes hold what changes or
 * draws itself. Since no part measures another, a change of height in one means moving those below
 * it.
 */
using Engine;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class SampleEntry() : GalleryEntry("sample", "ground")
{
    public override Node Build(Exhibit exhibit) => new SamplePage();
}

/// <summary>A bit of everything that the engine draws: colours, type, icons, art, motion, a button, a field of
/// letters.</summary>
public sealed class SamplePage : Surface
{
    private const float Margin = Measures.Space4;
    private const float Width = 1080 - 2 * Margin;

    public SamplePage()
    {
        Margins = default;
        Color = Colors.Paper;
        // From the cards down, 32 units lie between the bands: the cards end at 176 + 432 = 608,
        // the icons go from 640 to 744, counter and ball from 776 to 888, and the letters start at
        // 920.
        Add(ColorRow(Margin));
        Add(TypeCard(176));
        Add(ArtCard(176));
        Add(IconRow(640));
        Add(new ClickCounter { Box = SKRect.Create(Margin, 776, 480, 112) });
        Add(new Swing { Box = SKRect.Create(560, 776, 488, 112) });
        Add(new LetterField { Box = SKRect.Create(Margin + 28, 920, 960, 960), KeepsDrawing = true });
    }

    private static Node ColorRow(float top)
    {
        SKColor[] colors =
        [
            Colors.Card, Colors.Mist, Colors.Sand, Colors.Rule, Colors.Soft, Colors.Ink, Colors.Fir, Colors.FirTint,
            Colors.Sun, Colors.Brick, Colors.Lake, Colors.Selection.Focus, Colors.Selection.Word,
        ];
        const float gap = Measures.Space2;
        // The squares share what the gaps leave of the width: 13 colours have 12 gaps between
        // them. The size is the row's height as well, so fewer colours make a taller row, which
        // must still end above the cards at 176.
        var size = (Width - (colors.Length - 1) * gap) / colors.Length;
        return new Node
        {
            Box = SKRect.Create(Margin, top, Width, size),
            Children =
            [
                .. colors.Select((color, index) => new Surface
                {
                    Box = SKRect.Create(index * (size + gap), 0, size, size), Color = color,
                    Corners = Measures.KeyCorner, Shadow = Shadows.Card,
                }),
            ],
        };
    }

    private static Node TypeCard(float top)
    {
        (string Name, TextStyle Style)[] styles =
        [
            ("Display", TextStyles.Display), ("Title", TextStyles.Title), ("Heading", TextStyles.Heading),
            ("Button", TextStyles.Button), ("Body", TextStyles.Body), ("Caption", TextStyles.Caption),
        ];
        var card = Card(SKRect.Create(Margin, top, 480, 432));
        var y = 16f;
        foreach (var (name, style) in styles)
        {
            // LineHeight is a factor of the font size, so each line takes the height its style
            // asks for, and 2 more as a gap. The sum has to fit the 432 of the card.
            var height = style.Size * style.LineHeight;
            card.Add(new Text(name, style) { Box = SKRect.Create(32, y, 416, height) });
            y += height + 2;
        }
        return card;
    }

    private static Node ArtCard(float top)
    {
        var card = Card(SKRect.Create(560, top, 488, 432));
        card.Color = Colors.FirTint;
        card.Add(new Picture("mirel/happy") { Box = SKRect.Create(64, 32, 360, 360) });
        return card;
    }

    private static Node IconRow(float top)
    {
        string[] names =
        [
            "back", "close", "check", "lock", "clock", "gift", "flame", "search", "settings", "info", "trash", "bulb",
        ];
        var card = Card(SKRect.Create(Margin, top, Width, 104));
        // Icons of 48 stand 82 apart, so the twelfth starts at 28 + 11 * 82 = 930 and ends at 978.
        // More names need a smaller step.
        for (var index = 0; index < names.Length; index++)
            card.Add(new Picture($"icons/{names[index]}", Colors.Ink)
            {
                Box = SKRect.Create(28 + index * 82, 28, 48, 48),
            });
        return card;
    }

    private static Surface Card(SKRect box) =>
        new() { Box = box, Color = Colors.Card, Corners = Measures.CardCorner, Shadow = Shadows.Card };

    /// <summary>Counts its clicks, by pointer or by keyboard.</summary>
    private sealed class ClickCounter : Surface, IPointerClickHandler, IFocusable, IKeyHandler
    {
        private readonly Text caption = new("Clicked 0 times", TextStyles.Button with
        {
            Color = Colors.Card, Horizontal = TextAlign.Center, Vertical = TextAlign.Center, FixedDigits = true,
        }) { Margins = default };
        private int clicks;

        public ClickCounter()
        {
            Color = Colors.Fir;
            Corners = Corners.Pill;
            Add(caption);
        }

        public bool CanFocus => true;

        public void OnFocus(bool focused, bool byKeyboard)
        {
            // The outline is for focus that came by keyboard; focus by pointer, or its loss, sets
            // it back to 0.
            Outline = focused && byKeyboard ? 8 : 0;
            OutlineColor = Colors.Selection.Focus;
        }

        public void OnPointerClick(PointerEvent pointer) => Click();

        public bool OnKey(KeyPress key)
        {
            // Any other key is answered with false, as not used here.
            if (key.Key is not (Key.Enter or Key.Space))
                return false;
            Click();
            return true;
        }

        /// <summary>
        /// Counts before it writes, so the first click shows 1 after the 0 of the start.
        /// </summary>
        private void Click() => caption.Content = $"Clicked {++clicks} times";
    }

    /// <summary>A ball that runs to and fro, three times after each click: nothing moves by itself for ever.</summary>
    private sealed class Swing : Surface, IPointerClickHandler
    {
        private readonly Surface ball = new()
        {
            Box = SKRect.Create(16, 16, 80, 80), Color = Colors.Sun, Corners = Corners.Pill, Shadow = Shadows.Card,
        };

        public Swing()
        {
            Color = Colors.Mist;
            Corners = Corners.Pill;
            Add(ball);
        }

        public void OnPointerClick(PointerEvent pointer) => Run(3);

        /// <summary>
        /// Each run goes to the mirrored place and starts the next when it has arrived, with one
        /// time less. From 56, the ball's middle, it goes to 488 - 56 = 432 and then back; after
        /// three runs it rests on the other side, and the next click starts there. A run that ends
        /// early passes 0, which stops the chain, as does a missing stage.
        /// </summary>
        private void Run(int times)
        {
            if (times == 0 || Stage is null)
                return;
            var start = ball.AnchoredPosition.X;
            Stage.Loop.Tweens.Run(this, start, Size.X - start, 0.5, x => ball.AnchoredPosition = new(x, -56),
                Curves.EaseInOut, ended: arrived => Run(arrived ? times - 1 : 0));
        }
    }

    /// <summary>225 squares with letters, as large a field as a crossword has.</summary>
    private sealed class LetterField : Node
    {
        /// <summary>
        /// Side times Square is 960, the size of the box that the page gives this node; change them
        /// together.
        /// </summary>
        private const int Side = 15;
        private const float Square = 64;
        private const string Letters = "VELLORANISACROSSWORDFOREVERYDAY";

        /// <summary>
        /// One layout for each distinct letter, 14 in all, made once and drawn in many squares, so
        /// that a frame lays out no text.
        /// </summary>
        private readonly TextLayout[] letters =
        [
            .. Letters.Distinct().Select(letter => new TextLayout(letter.ToString(), new TextStyle
            {
                Size = 42, Weight = 700, Color = SKColors.Black,
                Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
            }, Square, Square)),
        ];

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            for (var row = 0; row < Side; row++)
            for (var column = 0; column < Side; column++)
            {
                var box = SKRect.Create(column * Square, row * Square, Square, Square);
                // A fixed pattern instead of a real puzzle: row 1, column 5 gives 7 + 15 = 22, a
                // multiple of 11, and is black. The others take the letters in turn by their
                // running number.
                var isBlack = (row * 7 + column * 3) % 11 == 0;
                canvas.FillRound(box, 0, isBlack ? Colors.Block : Colors.Card);
                canvas.OutlineRound(box, 0, 1, Colors.Rule);
                if (!isBlack)
                    letters[(row * Side + column) % letters.Length].Draw(canvas, box.Location);
            }
            // Comes last, so that the thin lines of the squares don't cover the frame.
            canvas.OutlineRound(SKRect.Create(size), 0, 4, Colors.Block);
        }
    }
}

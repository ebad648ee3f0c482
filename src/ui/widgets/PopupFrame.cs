using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A pop-up: a dark backdrop over the whole window, and on it a white body with a head, content and actions.
/// Head and actions always stay in sight. Enter presses the main action, Escape the close button or, without one, the
/// second action.</summary>
public class PopupFrame : Node, IKeyHandler
{
    /// <summary>Between the edges and what stands on the body.</summary>
    protected const float Side = 32;

    /// <summary>Wherever Mirel looks over an edge, this row of her drawing lies on it.</summary>
    protected const float MirelRow = 212;

    private const float ActionGap = 20;
    private const float SecondShare = 0.4f;
    private const float TitleRoom = 44;

    /// <summary>Free above and below the body in any window.</summary>
    private const float WindowRoom = 48;

    private readonly float width;
    private readonly Surface card = new()
    {
        Margins = default, Color = Colors.Card, Corners = Measures.PopupCorner, Shadow = Shadows.Popup,
        BlocksPointer = true,
    };
    private readonly Head head = new();
    private readonly Text title = new("", TextStyles.Title with { Horizontal = TextAlign.Center, Wrap = true });
    private readonly ScrollArea view = new();
    private readonly RoundButton close;
    private Node? headContent;
    private ActionButton? main;
    private ActionButton? second;
    private Action? closed;

    public PopupFrame(float width = 952)
    {
        this.width = width;
        Margins = default;
        close = new("icons/close", () => closed?.Invoke())
        {
            Anchor = Vector2.One, AnchoredPosition = new(-24, -24),
            SizeDelta = new(RoundButton.Small), Active = false,
        };
        foreach (var part in new Node[] { head, title, view, close })
            card.Add(part);
        Body.Add(card);
        Add(Backdrop);
        Add(Body);
        Attach(new KeyScope { IsPopup = true });
        Attach(new Arranger(Arrange));
    }

    /// <summary>Covers everything beneath, also what lies beside the page.</summary>
    public Surface Backdrop { get; } = new()
    {
        Margins = default, Color = Colors.Night, Opacity = Colors.BackdropOpacity, BlocksPointer = true,
    };

    /// <summary>All that grows and shrinks when the pop-up comes and goes.</summary>
    public Node Body { get; } = new() { Anchor = new(0.5f) };

    /// <summary>Gives the head a ground with hills.</summary>
    public Palette? Palette
    {
        set
        {
            head.Palette = value;
            title.Style = title.Style with { Color = value?.Deep ?? Colors.Ink };
        }
    }

    public float HillsHeight { init => head.HillsHeight = value; }

    public string Title { get => title.Content; set => Set(() => title.Content = value); }

    /// <summary>Below the title in the head; its height counts, its width is given.</summary>
    public Node? HeadContent { get => headContent; set => Set(() => Exchange(ref headContent, value, head)); }

    /// <summary>Its height counts, its width is given. Scrolls when it is too high for the window.</summary>
    public Node? Content { get => view.Content; set => Set(() => view.Content = value); }

    public ActionButton? Main { get => main; set => Set(() => Exchange(ref main, value, card)); }

    public ActionButton? Second { get => second; set => Set(() => Exchange(ref second, value, card)); }

    /// <summary>How far something looks over the upper edge of the body.</summary>
    protected float RoomAbove { get; init; }

    /// <summary>What the close button does; without it there is none.</summary>
    public Action? Closed
    {
        get => closed;
        set
        {
            closed = value;
            close.Active = value is not null;
        }
    }

    /// <summary>Gives the head this height and these parts, which are placed from the body's top left corner.</summary>
    public void FillHead(float height, params Node[] parts) => HeadContent = new()
    {
        SizeDelta = new(0, height - Side - Measures.Space3),
        Children = [new() { Box = SKRect.Create(-Side, -Side, width, height), Children = parts }],
    };

    public virtual bool OnKey(KeyPress key)
    {
        var pressed = key.Key switch
        {
            Key.Enter => main?.Button,
            Key.Escape => closed is null ? second?.Button ?? main?.Button : close.Button,
            _ => null,
        };
        if (pressed is { interactable: true })
            pressed.OnPointerUpEvent.Invoke();
        return pressed is not null;
    }

    private static void Exchange<T>(ref T? place, T? value, Node parent) where T : Node
    {
        place?.Destroy();
        place = value;
        if (value is not null)
            parent.Add(value);
    }

    private void Set(Action change)
    {
        change();
        Arrange();
    }

    private void Arrange()
    {
        if (Size.Y <= 0)
            return;
        var inner = width - 2 * Side;
        var y = 0f;
        if (title.Content.Length > 0)
        {
            var titleWidth = inner - (closed is null ? 0 : 2 * (RoundButton.Small + Measures.Space2));
            var height = new TextLayout(title.Runs, title.Style, titleWidth).Size.Height;
            title.Box = SKRect.Create((width - titleWidth) / 2, TitleRoom, titleWidth, height);
            y = TitleRoom + height + Measures.Space1;
        }
        if (headContent is not null)
        {
            headContent.Box = SKRect.Create(Side, Math.Max(y, Side), inner, headContent.Size.Y);
            y = headContent.Box.Bottom + Measures.Space3;
        }
        head.Box = SKRect.Create(0, 0, width, y);

        var foot = main is null ? Side : ActionButton.MainHeight + 2 * Side;
        var wanted = Content?.Size.Y ?? 0;
        var shown = Math.Min(wanted, Size.Y - 2 * WindowRoom - RoomAbove - y - foot);
        // The scrollbar stands in the free room at the side.
        view.Box = SKRect.Create(Side, y, inner + Side, shown);
        Body.SizeDelta = new(width, y + shown + foot);
        Body.AnchoredPosition = new(0, -RoomAbove / 2);
        ArrangeActions(y + shown + Side, inner);
    }

    private void ArrangeActions(float top, float inner)
    {
        var secondWidth = second is null ? 0 : (inner - ActionGap) * SecondShare;
        var left = second is null ? Side : Side + secondWidth + ActionGap;
        second?.Box = SKRect.Create(Side, top, secondWidth, ActionButton.MainHeight);
        main?.Box = SKRect.Create(left, top, Side + inner - left, ActionButton.MainHeight);
    }

    /// <summary>The upper part of the body, with hills along its lower edge.</summary>
    private sealed class Head : Node
    {
        private readonly PictureSource hills = Pictures.Get("scenes/hills");
        private Palette? palette;

        public Palette? Palette { set => SetLook(ref palette, value); }

        public float HillsHeight { get; set; } = 176;

        protected override void Draw(SKCanvas canvas, SKSize size)
        {
            if (palette is null)
                return;
            canvas.FillRound(SKRect.Create(size), Corners.Top(Measures.PopupCorner), palette.Ground);
            var height = Math.Min(HillsHeight, size.Height);
            hills.Draw(canvas, SKRect.Create(0, size.Height - height, size.Width, height), palette.Mid);
        }
    }
}

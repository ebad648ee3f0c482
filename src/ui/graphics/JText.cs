using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;

namespace Norvo.GameEngine.UI;

/// <summary>A text in the rectangle of its node.</summary>
public class JText : JGraphic, ILayoutElement
{
    private string? shownText;
    private TextStyle shownStyle = new();
    private TextRun[]? runs;
    private TextLayout? layout;
    private SKSize layoutSize;
    private SKSize? freeSize;
    private (float Width, float Height)? wrappedHeight;

    public JText() => color = shownStyle.Color;

    public JText(string? text, TextStyle style)
    {
        this.style = style;
        this.text = text;
    }

    /// <summary>Raised after every new text.</summary>
    public event Action? OnTextChanged;

    public string? text
    {
        get => shownText;
        set
        {
            if (!SetPropertyUtility.SetClass(ref shownText, value))
                return;
            Refresh();
            OnTextChanged?.Invoke();
        }
    }

    /// <summary>Its colour is that of the text: setting one sets the other.</summary>
    public TextStyle style
    {
        get => shownStyle with { Color = (SKColor)color };
        set
        {
            color = value.Color;
            if (SetPropertyUtility.SetClass(ref shownStyle, value))
                Refresh();
        }
    }

    public float fontSize { get => shownStyle.Size; set => style = style with { Size = value }; }

    /// <summary>In its full size, on one line where it has no line breaks of its own.</summary>
    public float preferredWidth => (freeSize ??= Measure(float.PositiveInfinity)).Width;

    /// <summary>In its full size and at its present width.</summary>
    public float preferredHeight
    {
        get
        {
            var width = preferredWidth;
            if (!shownStyle.Wrap || Node.Size.X >= width)
                return freeSize!.Value.Height;
            if (wrappedHeight is not { } known || known.Width != Node.Size.X)
                wrappedHeight = known = (Node.Size.X, Measure(Node.Size.X).Height);
            return known.Height;
        }
    }

    /// <summary>How it stands in its node.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = new SKSize(Node.Size.X, Node.Size.Y);
            if (layout is null || layoutSize != size)
                layout = new(Runs, shownStyle, size.Width, size.Height);
            layoutSize = size;
            return layout;
        }
    }

    int ILayoutElement.LayoutPriority => 0;

    LayoutSize ILayoutElement.Width => new(0, preferredWidth, -1);

    LayoutSize ILayoutElement.Height => new(0, preferredHeight, -1);

    private TextRun[] Runs => runs ??= [shownText ?? ""];

    void ILayoutElement.MeasureWidth() { }

    void ILayoutElement.MeasureHeight() { }

    protected override void Draw(SKCanvas canvas, SKSize size) => Layout.Draw(canvas, default, (SKColor)color.Times(tint));

    private SKSize Measure(float width) =>
        string.IsNullOrEmpty(shownText)
            ? default
            : new TextLayout(Runs, shownStyle with { SmallestSize = null, Ellipsis = false }, width).Size;

    private void Refresh()
    {
        runs = null;
        layout = null;
        freeSize = null;
        wrappedHeight = null;
        RedrawAndLayOut();
    }
}

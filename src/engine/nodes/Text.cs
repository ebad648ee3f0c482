using SkiaSharp;

namespace Engine;

/// <summary>A text in the rectangle of its node.</summary>
public class Text : Node
{
    private IReadOnlyList<TextRun> runs = [];
    private TextStyle style = new();
    private TextLayout? layout;
    private SKSize layoutSize;

    public Text() { }

    public Text(string content, TextStyle style)
    {
        Content = content;
        this.style = style;
    }

    /// <summary>All of it in one style.</summary>
    public string Content
    {
        get => string.Concat(runs.Select(run => run.Text));
        set
        {
            if (runs is not [var only] || only != value)
                Runs = [value];
        }
    }

    /// <summary>Parts that may have a colour, a weight or a size of their own.</summary>
    public IReadOnlyList<TextRun> Runs { get => runs; set => Set(ref runs, value); }

    public TextStyle Style { get => style; set => Set(ref style, value); }

    /// <summary>How it stands in the node's present size.</summary>
    public TextLayout Layout
    {
        get
        {
            var size = new SKSize(Size.X, Size.Y);
            if (layout is null || layoutSize != size)
                layout = LayOut(size);
            layoutSize = size;
            return layout;
        }
    }

    protected virtual TextLayout LayOut(SKSize size) => new(runs, style, size.Width, size.Height);

    protected override void Draw(SKCanvas canvas, SKSize size) => Layout.Draw(canvas, default);

    private void Set<T>(ref T field, T value)
    {
        layout = null;
        SetLook(ref field, value);
    }
}

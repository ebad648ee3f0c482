using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;
using Norvo.UI.Widgets;

namespace Norvo.UI.Gallery;

/// <summary>What the open entry told last, the newest line at the top.</summary>
internal sealed class EventLog : Card
{
    private const int MostLines = 100;

    private readonly JLayoutElement height = new();
    private readonly Text text = new("", TextStyles.Caption with { Weight = 400, Wrap = true });
    private readonly List<TextRun> lines = [];
    private string? last;

    public EventLog()
    {
        Add(new Text("Events", TextStyles.Caption with { Color = Colors.Soft }) { Margins = new(32, 24, 24, 24) });
        text.Attach(height);
        Add(new ScrollArea
        {
            Margins = new(32, 72, 0, 24),
            Content = new Column { Padding = new(0, (int)Scrollbar.Width, 0, 0), Rows = [text] },
        });
    }

    public void Clear()
    {
        lines.Clear();
        Show();
    }

    /// <param name="value">A new value takes the place of the last one, for a slider brings a hundred.</param>
    public void Write(string what, string value = "", bool isError = false)
    {
        if (value.Length > 0 && what == last)
            lines.RemoveAt(0);
        last = what;
        lines.Insert(0, new($"{what} {value}\n") { Color = isError ? Colors.Brick : null });
        if (lines.Count > MostLines)
            lines.RemoveAt(MostLines);
        Show();
    }

    private void Show()
    {
        text.Runs = [.. lines];
        height.minHeight = new TextLayout(text.Runs, text.Style, text.Size.X).Size.Height;
    }
}

using System.Numerics;
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>A browser for everything visible: all entries at the left, one of them alone in a window of its own in the
/// middle, what can be done to it and what it tells at the right. Keys go to the open entry. Letters that it has no use
/// for narrow down the list, where the arrows and Enter choose. Control and F6 lead to the buttons around the entry,
/// F6 leads back.</summary>
public sealed class GalleryPage : Surface, IKeyHandler, ITextHandler
{
    private const float Gap = Measures.Space3;
    private const float SideWidth = 560;
    private const float SlowSpeed = 0.2f;

    private readonly EntryList list;
    private readonly StageRoom room = new();
    private readonly ExhibitPanel panel;
    private readonly EventLog log = new();
    private readonly ViewBar bar = new();
    private GalleryEntry open;
    private StageView? view;

    /// <param name="first">The entry to open at first.</param>
    public GalleryPage(IReadOnlyList<GalleryEntry> entries, GalleryEntry first)
    {
        Margins = default;
        Color = Colors.Paper;
        open = first;
        list = new(entries, Open);
        panel = new(() => Open(open));
        bar.Changed += ShowView;
        Children = [room, list, panel, log, bar];
        Attach(new KeyScope());
        Attach(new Arranger(Arrange));
        Attach(new ConsoleReader(log));
        Open(first);
    }

    public bool OnKey(KeyPress key)
    {
        if (key is { Key: Key.F6, Control: true })
            return false;
        return (list.Filter.Length > 0 && Browse(key))
            || (Stage!.Keyboard.ShownFocus is null && view!.Inner.Keyboard.Press(key))
            || Browse(key);
    }

    public bool OnText(string text)
    {
        if (Stage!.Keyboard.ShownFocus is not null || !view!.Inner.Keyboard.Type(text))
            list.Filter += text;
        return true;
    }

    private bool Browse(KeyPress key)
    {
        var entry = key.Key switch
        {
            Key.Enter => list.Beside(0),
            Key.Up => list.Beside(-1),
            Key.Down => list.Beside(1),
            _ => null,
        };
        if (key.Key == Key.Backspace && list.Filter.Length > 0)
            list.Filter = list.Filter[..^1];
        else if (key.Key is Key.Enter or Key.Escape)
            list.Filter = "";
        if (entry is not null)
            Open(entry);
        return key.Key is Key.Enter or Key.Escape or Key.Backspace or Key.Up or Key.Down;
    }

    /// <summary>Builds the entry anew.</summary>
    private void Open(GalleryEntry entry)
    {
        open = entry;
        log.Clear();
        view = room.Open();
        var listener = new EventListener(view.Inner, log);
        var faults = new HashSet<string>();
        view.Changed += stage =>
        {
            listener.Update();
            if (stage.Loop.Tweens.Count == 0)
                foreach (var fault in TextFaults.On(stage).Where(faults.Add))
                    log.Write(fault, isError: true);
        };
        var exhibit = new Exhibit(entry, view.Inner);
        exhibit.Told += line => log.Write(line);
        panel.Show(exhibit);
        list.Mark(entry);
        ShowView();
    }

    private void Arrange()
    {
        var barHeight = bar.Arrange(Size.X - 2 * Gap);
        var inside = SKRect.Create(Gap, Gap, Size.X - 2 * Gap, Size.Y - 3 * Gap - barHeight);
        bar.Box = SKRect.Create(Gap, inside.Bottom + Gap, inside.Width, barHeight);
        if (Size.X > 1.3f * Size.Y)
            ArrangeBeside(inside);
        else
            ArrangeBelow(inside);
        ShowView();
    }

    private void ArrangeBeside(SKRect box)
    {
        list.Box = SKRect.Create(box.Left, box.Top, SideWidth, box.Height);
        var half = (box.Height - Gap) / 2;
        panel.Box = SKRect.Create(box.Right - SideWidth, box.Top, SideWidth, half);
        log.Box = SKRect.Create(box.Right - SideWidth, box.Bottom - half, SideWidth, half);
        room.Box = new(list.Box.Right + Gap, box.Top, panel.Box.Left - Gap, box.Bottom);
    }

    private void ArrangeBelow(SKRect box)
    {
        var third = (box.Height - 2 * Gap) / 3;
        var half = (box.Width - Gap) / 2;
        room.Box = new(box.Left, box.Top, box.Right, box.Top + third * 1.5f);
        var top = room.Box.Bottom + Gap;
        list.Box = new(box.Left, top, box.Left + half, box.Bottom);
        panel.Box = new(box.Right - half, top, box.Right, box.Bottom - third / 2 - Gap);
        log.Box = new(box.Right - half, box.Bottom - third / 2, box.Right, box.Bottom);
    }

    /// <summary>At scale 1 the entry's window is as large as it really is, or as fits.</summary>
    private void ShowView()
    {
        if (Stage is null || view is null || room.Size.X <= 0)
            return;
        var pixelsPerUnit = Stage.Default.ScaleFactor;
        var free = room.Size * pixelsPerUnit / bar.Shape;
        var pixels = bar.Shape * Math.Min(1, Math.Min(free.X, free.Y)) * bar.DisplayScale;
        view.Show(new(MathF.Floor(pixels.X), MathF.Floor(pixels.Y)), pixelsPerUnit);
        view.Inner.Background = bar.Ground;
        view.Speed = bar.IsSlow ? SlowSpeed : 1;
        view.HasOutlines = bar.HasOutlines;
        view.LightsChanges = bar.LightsChanges;
    }

    /// <summary>Shows errors where a developer looks at the moment.</summary>
    private sealed class ConsoleReader(EventLog log) : Component
    {
        protected override void OnEnabled() => EngineConsole.Written += Read;

        protected override void OnDisabled() => EngineConsole.Written -= Read;

        private void Read(ConsoleEntry entry)
        {
            if (entry.Kind is ConsoleEntryKind.Error or ConsoleEntryKind.Exception or ConsoleEntryKind.Assert)
                Node.Stage?.Loop.Run(() => log.Write(entry.Text, isError: true));
        }
    }
}

/*
 * Shows gallery entries as tab rows under group headings and keeps track of which one is marked.
 * The constructor builds all rows once; after that the Filter setter only switches rows and
 * headings on or off. A click on a row calls the open callback, while Mark selects a row from code
 * without calling it. Beside finds neighbours among the rows that the filter leaves. An entry has
 * to be marked before the list starts on a stage, because the Starter then scrolls to the selected
 * row.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

/// <summary>All entries in their groups, and a line that narrows them down to those with the typed letters.</summary>
internal sealed class EntryList : Card
{
    private const float RowHeight = 60;
    private const float FilterHeight = 72;
    private const float Inside = Measures.Space3;

    private readonly Text filterLine = new("", TextStyles.Body with { Vertical = TextAlign.Center, Ellipsis = true })
    {
        Margins = new(72, 0, 24, 0),
    };
    /// <summary>
    /// The top margin clears the filter line: its inset, its height of 72 and a gap of 16. It has
    /// to change along with the Surface added in the constructor.
    /// </summary>
    private readonly ScrollArea list = new() { Margins = new(Inside, Inside + FilterHeight + 16, 0, Inside) };
    private readonly List<Row> rows = [];
    private string filter = "";

    /// <param name="open">Called with an entry that was chosen, also if it is the same again.</param>
    public EntryList(IEnumerable<GalleryEntry> entries, Action<GalleryEntry> open)
    {
        var tabs = Attach(new JTabGroup());
        var nodes = new List<Node>();
        // Groups come in the order of their first entry, and entries of one group are gathered
        // even if they lie apart in the source.
        foreach (var group in entries.GroupBy(entry => entry.Group))
        {
            var heading = new Text(group.Key, TextStyles.Caption with { Color = Colors.Soft, Vertical = TextAlign.End })
            {
                SizeDelta = new(0, RowHeight),
            };
            // Made into an array at once, because it is read twice below; a lazy query would build
            // a second set of rows, and the filter would switch nodes that aren't shown.
            Row[] below = [.. group.Select(entry => new Row(entry, heading, tabs, open))];
            rows.AddRange(below);
            nodes.AddRange([heading, .. below]);
        }
        list.Content = new Column { Padding = new(0, (int)Inside, 0, 0), Rows = nodes };
        Add(new Surface
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), OffsetMin = new(Inside, -Inside - FilterHeight),
            OffsetMax = new(-Inside, -Inside), Color = Colors.Paper, Corners = Corners.Pill,
            Children = [new Picture("icons/search", Colors.Soft) { Box = SKRect.Create(20, 16, 40, 40) }, filterLine],
        });
        Add(list);
        // Mark can't scroll before the list is on a stage, so the scrolling is made up for at the
        // start.
        Attach(new Starter(ShowSelected));
        // Goes through the setter so that the hint and its colour are there from the start.
        Filter = "";
    }

    public string Filter
    {
        get => filter;
        set
        {
            filter = value;
            filterLine.Content = value.Length > 0 ? value : "Type to filter";
            filterLine.Style = filterLine.Style with { Color = value.Length > 0 ? Colors.Ink : Colors.Soft };
            // A match in the group name shows all rows of that group, whatever their own names.
            foreach (var row in rows)
                row.Active = row.Entry.Name.Contains(value, StringComparison.OrdinalIgnoreCase)
                    || row.Entry.Group.Contains(value, StringComparison.OrdinalIgnoreCase);
            // Has to follow the loop above, as a heading is shown only if one of its rows still
            // is.
            foreach (var group in rows.GroupBy(row => row.Heading))
                group.Key.Active = group.Any(row => row.Active);
        }
    }

    private Row? Selected => rows.Find(row => row.Tab.IsSelected);

    /// <summary>Marks an entry without opening it.</summary>
    public void Mark(GalleryEntry entry)
    {
        // The entry must be one of those given to the constructor, or there is no row to select.
        rows.Find(row => row.Entry == entry)!.Tab.IsSelected = true;
        if (Stage is not null)
            ShowSelected();
    }

    /// <summary>The shown entry that lies so many rows from the marked one, or the first.</summary>
    public GalleryEntry? Beside(int step)
    {
        var shown = rows.FindAll(row => row.Active);
        // With A, B and C shown and B marked, step 1 gives C, -1 gives A and 0 gives B itself;
        // step 2 lands on index 3 and gives null. If nothing is marked, or the filter hides the
        // marked row, the first shown entry is taken whatever the step.
        var at = Selected is { Active: true } selected ? shown.IndexOf(selected) + step : 0;
        return at >= 0 && at < shown.Count ? shown[at].Entry : null;
    }

    private void ShowSelected() => ((IScrollView)list.View).BringIntoSight(Selected!);

    private sealed class Starter(Action start) : Component
    {
        protected override void OnStart() => start();
    }

    private sealed class Row : Node
    {
        public Row(GalleryEntry entry, Node heading, JTabGroup tabs, Action<GalleryEntry> open)
        {
            (Entry, Heading) = (entry, heading);
            SizeDelta = new(0, RowHeight);
            var selected = new Node
            {
                Margins = default, Components = [new Ground { color = Colors.FirTint }],
                Children = [CaptionOf(TextStyles.Body with { Color = Colors.FirDeep, Weight = 700 })],
            };
            var other = CaptionOf(TextStyles.Body);
            var ground = Attach(new Ground { IsClear = true });
            Tab = Attach(new JTab
            {
                SelectedState = selected, DefaultState = other, group = tabs,
                Transitions = [new() { targetGraphic = ground }],
            });
            // Listens to the pointer and not to the selection: Mark can then select without
            // opening, and a click on the selected row opens it again.
            Tab.OnPointerUpEvent.AddListener(() => open(entry));
            Children = [selected, other];

            // Both states share these margins, so the name starts at the same place when they
            // switch.
            Caption CaptionOf(TextStyle style) =>
                new(entry.Name, style with { Vertical = TextAlign.Center }) { Margins = new(20, 0, 20, 0) };
        }

        public GalleryEntry Entry { get; }

        public Node Heading { get; }

        public JTab Tab { get; }
    }
}

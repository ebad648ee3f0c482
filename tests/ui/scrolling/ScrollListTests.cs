using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;
using SkiaSharp;

namespace Norvo.UI.Tests;

public class ScrollListTests
{
    private const float RowHeight = 100;
    private const float ViewHeight = 500;

    private readonly Loop loop = new();
    private readonly Stage stage;
    private readonly JScrollView view = new();
    private int rowObjects;

    public ScrollListTests()
    {
        stage = new(loop, new(1080, 1920));
        view = NewView();
        view.Initialize(Node.Template(() => NewRow(new Row())).Find<Row>()!, _ => rowObjects++);
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    [InlineData(3)]
    [InlineData(4)]
    public void RowsAndWindowMatchUnderRandomEdits(int seed)
    {
        var random = new Random(seed);
        var expected = new List<int>();
        var next = 0;
        for (var step = 0; step < 3000; step++)
        {
            var entry = new Entry(next++);
            var anchor = expected.Count > 0 ? new Entry(expected[random.Next(expected.Count)]) : entry;
            var at = expected.IndexOf(anchor.Id);
            switch (random.Next(14))
            {
                case 0 or 1:
                    view.AddElement(entry);
                    expected.Add(entry.Id);
                    break;
                case 2:
                    view.AddElementAtStart(entry);
                    expected.Insert(0, entry.Id);
                    break;
                case 3 or 4 when at >= 0:
                    view.InsertElement(anchor, entry);
                    expected.Insert(at, entry.Id);
                    break;
                case 5 or 6 when at >= 0:
                    view.InsertElementAfter(anchor, entry);
                    expected.Insert(at + 1, entry.Id);
                    break;
                case 7 or 8 when at >= 0:
                    view.RemoveElement(anchor);
                    expected.RemoveAt(at);
                    break;
                case 9 when at >= 0:
                    var gone = expected.Skip(at).Take(random.Next(12)).ToArray();
                    view.RemoveElements(gone.Select(id => new Entry(id)));
                    expected.RemoveAll(gone.Contains);
                    break;
                case 10 when at >= 0:
                    view.UpdateElement(anchor);
                    break;
                case 11 when random.Next(5) == 0:
                    view.Sort(Comparer<JScrollViewElementData>.Create((one, other) => ((Entry)one).Id.CompareTo(((Entry)other).Id)),
                        (JScrollView.SortMethod)random.Next(3));
                    expected.Sort();
                    break;
                case 12:
                    view.velocity = new(0, random.Next(-6000, 6000));
                    break;
                case 13 when at >= 0:
                    view.GoToElement(anchor, 0);
                    break;
            }
            if (random.Next(3) > 0)
                loop.Tick(Loop.SecondsPerTick);

            Assert.Equal(expected, view.Data.Select(each => ((Entry)each).Id));
            AssertRowsMatch(expected);
        }
        Assert.InRange(rowObjects, 1, 40);
    }

    /// <summary>The rows show a run of the list, in order and without a gap, and are the content's children.</summary>
    private void AssertRowsMatch(List<int> expected)
    {
        var rows = view.GetVisibleElements();
        var ids = rows.Select(row => ((Row)row).Shown).ToArray();
        var start = ids.Length == 0 ? 0 : expected.IndexOf(ids[0]);
        Assert.Equal(expected.Skip(start).Take(ids.Length), ids);
        Assert.Equal(expected.Count == 0, ids.Length == 0);
        Assert.Equal(rows.Select(row => row.Node), view.content!.Children);
    }

    private JScrollView NewView()
    {
        var group = new JVerticalLayoutGroup { childForceExpandHeight = false };
        var content = new Node
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1),
            Components = [group, new JContentSizeFitter { LayoutGroup = group }],
        };
        var view = new JScrollView { content = content };
        stage.Default.Page.Add(new()
        {
            Box = SKRect.Create(0, 0, 400, ViewHeight), ClipCorner = 0, Children = [content], Components = [view],
        });
        return view;
    }

    private static Node NewRow(Row row) => new() { Components = [new JLayoutElement { minHeight = RowHeight }, row] };

    private sealed class Entry(int id) : JScrollViewElementData
    {
        public int Id => id;

        public override bool Equals(JScrollViewElementData? other) => other is Entry entry && entry.Id == id;
    }

    private sealed class Row : JScrollViewElement
    {
        public int Shown { get; private set; }

        public override void Render() => Shown = ((Entry)Data!).Id;
    }
}

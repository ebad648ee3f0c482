/*
 * Checks a scrolling list that makes rows only for the entries near its view and reuses them as it
 * moves. Open builds the content and the view and counts each row object made, and Fill adds
 * entries whose ids equal their places, opening a plain list first if there is none. Each Row
 * remembers what it last rendered, so the checks compare what is really shown with the list that
 * is expected. Positions are measured from the start of the view along its scrolling axis, which
 * lets the same checks serve both directions.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;
using SkiaSharp;

namespace Norvo.UI.Tests;

/// <summary>Lists of rows 100 long in a view of 500 x 500.</summary>
public class ScrollListTests
{
    private const float RowLength = 100;
    private const float ViewLength = 500;

    /// <summary>
    /// Ids are small and not negative, so the subtraction cannot overflow.
    /// </summary>
    private static readonly Comparer<JScrollViewElementData> ById =
        Comparer<JScrollViewElementData>.Create((one, other) => IdOf(one) - IdOf(other));

    private readonly Loop loop = new();
    private readonly Stage stage;
    /// <summary>
    /// Open replaces this view; until then it is not initialised, which tells Fill that it has to
    /// open one.
    /// </summary>
    private JScrollView view = new();
    /// <summary>
    /// Counted by the callback given to Initialize. The upper bounds in the tests fail if rows are
    /// made anew instead of reused.
    /// </summary>
    private int rowObjects;

    public ScrollListTests() => stage = new(loop, new(1080, 1920));

    [Theory]
    [InlineData(1, false, JScrollView.Axis.Vertical)]
    [InlineData(2, true, JScrollView.Axis.Vertical)]
    [InlineData(3, false, JScrollView.Axis.Horizontal)]
    [InlineData(4, true, JScrollView.Axis.Horizontal)]
    public void RowsAndWindowMatchUnderRandomEdits(int seed, bool hasKinds, JScrollView.Axis axis)
    {
        Open(null, hasKinds ? new TwoKinds() : null, axis);
        // The seed makes a failing run repeatable. Each edit goes to the view and to a plain list
        // of ids, and after each step the two must agree.
        var random = new Random(seed);
        var expected = new List<int>();
        var next = 0;
        for (var step = 0; step < 3000; step++)
        {
            // The number is used up even if this step adds nothing, so ids have gaps but do not
            // repeat.
            var entry = new Entry(next++);
            // The anchor is a new object with the id of a listed entry, so the view has to find it
            // by equality and not by reference. In an empty list it is the unlisted entry: its
            // index is -1, and the cases that need an anchor are skipped.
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
                    // Takes up to 11 neighbours, perhaps none. The array is needed because the
                    // query would otherwise read the list while RemoveAll changes it.
                    var gone = expected.Skip(at).Take(random.Next(12)).ToArray();
                    view.RemoveElements(gone.Select(id => new Entry(id)));
                    expected.RemoveAll(gone.Contains);
                    break;
                case 10 when at >= 0:
                    view.UpdateElement(anchor);
                    break;
                case 11 when random.Next(5) == 0:
                    // Ids rise with age, so sorting the expected list by value gives the order of
                    // ById.
                    view.Sort(ById, (JScrollView.SortMethod)random.Next(3));
                    expected.Sort();
                    break;
                case 12:
                    // One number fills both components, so the speed works along either axis.
                    view.velocity = new(random.Next(-60_000, 60_000));
                    break;
                case 13 when at >= 0:
                    view.GoToElement(anchor, 0);
                    break;
            }
            // One step in three, on average, goes without a tick, so several edits can pile up
            // between two of them. The rows must match even then, but only after a tick must they
            // fill the view.
            if (random.Next(3) > 0)
            {
                loop.Tick(Loop.SecondsPerTick);
                AssertViewIsFull();
            }
            Assert.Equal(expected, view.Data.Select(IdOf));
            AssertRowsMatch(expected);
        }
        // Thousands of entries come and go, yet a few dozen rows have to do for them.
        Assert.InRange(rowObjects, 1, 60);
    }

    [Fact]
    public void OnlyEntriesNearTheViewHaveRows()
    {
        Fill(1000);
        foreach (var way in new[] { 0, 730, 10_000, -9000, 5 })
        {
            view.SetContentAnchoredPosition(view.content!.AnchoredPosition + new Vector2(0, way));
            loop.Run(1);
            stage.AssertAtRest();
            // Rows reach between 300 and 500 beyond the start of the view, or less if entry 0 is
            // already there, and between 200 and 500 beyond its end.
            var (first, last) = (view.GetVisibleElements()[0], view.GetVisibleElements()[^1]);
            Assert.InRange(-Start(first), IdOf(first.Data!) == 0 ? 0 : 300, 500);
            Assert.InRange(Start(last) + RowLength - ViewLength, 200, 500);
        }
        // The view and 500 on either side are 1500 long, which is 15 rows.
        Assert.InRange(rowObjects, 10, 20);
    }

    [Fact]
    public void WhatIsInSightStaysWhereItIs()
    {
        Fill(100);
        view.GoToElement(new Entry(50), 0);
        loop.Run(0.5);
        var seen = RowOf(50);
        // All these edits change the length above entry 50, which lies at the start of the view.
        // The two additions push it down by 200, the removal takes 200 away, and the sort moves
        // entries 1000 and 1001 from above it to the end. The order matters, since the sort would
        // have nothing to move without the additions.
        foreach (var edit in new Action[]
        {
            () => view.AddElementAtStart(new Entry(1000)),
            () => view.InsertElement(new Entry(49), new Entry(1001)),
            () => view.RemoveElements([new Entry(48), new Entry(47)]),
            () => view.Sort(ById, JScrollView.SortMethod.SortInPlace),
        })
        {
            edit();
            loop.Run(0.5);
            Assert.Equal(0, Start(seen), 0.01);
        }
    }

    [Fact]
    public void AListGoesToItsEntries()
    {
        Fill(1000);
        view.JumpToEnd();
        loop.Run(0.1);
        // The last row ends with the view, so it starts at 500 - 100.
        Assert.Equal(400, Start(RowOf(999)));

        // Entry 500 is far from the rows at the end. It already lies at the start after 0.1
        // seconds, although 1 is passed.
        view.GoToElement(new Entry(500), 1);
        loop.Run(0.1);
        Assert.Equal(0, Start(RowOf(500)));
        var saved = view.SaveScrollPosition();

        // Entry 503 is in sight, 300 further on, so this time the list glides: halfway through the
        // half second it must be on its way.
        view.GoToElement(RowOf(503).Data!, 0.5f);
        loop.Run(0.25);
        Assert.InRange(Start(RowOf(503)), 1, 299);
        loop.Run(0.5);
        Assert.Equal(0, Start(RowOf(503)), 0.01);

        view.JumpToStart();
        // The place is restored inside the call, with rows for it, before the loop runs again.
        Assert.True(view.LoadScrollPosition(saved, setPosition: true));
        Assert.Equal(0, Start(RowOf(500)), 0.1);
        // A saved place cannot be loaded once the entry it refers to is gone.
        view.RemoveElement(saved!.EndElement);
        Assert.False(view.LoadScrollPosition(saved, setPosition: true));
    }

    /// <summary>
    /// A quick swipe goes one row on, even for 260, which is nearest to row 3. After 0.6 seconds it
    /// is a slow drag, and the nearest row wins: 1.4 rows give 1 and 2.6 give 3. A quick way of 40
    /// is too short and returns.
    /// </summary>
    [Theory]
    [InlineData(140, 0.1, 1)]
    [InlineData(260, 0.1, 1)]
    [InlineData(140, 0.6, 1)]
    [InlineData(260, 0.6, 3)]
    [InlineData(40, 0.1, 0)]
    public void ASwipeGoesOneRowOnAndASlowDragToTheNearest(float way, double seconds, int target)
    {
        var told = new List<int>();
        Fill(100);
        view.movementType = JScrollView.MovementType.Snap;
        view.OnSnapped += entry => told.Add(IdOf(entry));

        stage.Pointer.Move(new(200, 1500));
        stage.Pointer.Down(PointerButton.Left);
        // These 11 units only make the press a drag; way counts from here.
        stage.Pointer.Move(new(200, 1511));
        stage.Pointer.Move(new(200, 1511 + way));
        loop.Run(seconds);
        stage.Pointer.Up(PointerButton.Left);
        loop.Run(3);

        // The end is told exactly once, also when the list returns to the row it came from.
        Assert.Equal([target], told);
        Assert.Equal(0, Start(RowOf(target)), 0.1);
    }

    [Fact]
    public void AGridIsFilledByWholeRows()
    {
        Open(new JGridLayoutGroup
        {
            cellSize = new(100), constraint = JGridLayoutGroup.Constraint.FixedColumnCount, constraintCount = 4,
        });
        // 998 is no multiple of 4, so the last line of the grid has only two cells.
        Fill(998);
        for (var step = 0; step < 40; step++)
        {
            view.velocity = new(0, step < 25 ? 8000 : -8000);
            loop.Run(0.1);
            AssertViewIsFull();
            // An entry's column follows from its id. If the view dropped or added rows at the
            // start in any number but a multiple of 4, all cells after them would slip sideways.
            Assert.All(view.GetVisibleElements(), row => Assert.Equal(IdOf(row.Data!) % 4 * 100, row.Node.Box.Left));
        }
        Assert.InRange(rowObjects, 20, 80);
    }

    [Fact]
    public void TheFocusDoesNotComeBackWithAnotherEntry()
    {
        Fill(1000);
        stage.Keyboard.Press(new(Key.Tab));
        for (var page = 1; page < 9; page++)
        {
            stage.Keyboard.Press(new(Key.PageDown));
            loop.Run(1);
            var row = view.GetVisibleElements()[0];
            // A page is 450 long, nine tenths of the view. The entry's place in the list less its
            // place in the view gives how far the list has moved.
            Assert.Equal(450 * page, IdOf(row.Data!) * RowLength - Start(row), 0.1);
        }
        // The focused row's entry is far out of sight by now and its row object may show another
        // one, which must not inherit the focus.
        Assert.DoesNotContain(view.GetVisibleElements(), row => row.Node == stage.Keyboard.Focus);
    }

    private static int IdOf(JScrollViewElementData entry) => ((Entry)entry).Id;

    private static Node NewRow<T>() where T : Row, new() => new()
    {
        // The row is 100 long both ways, so it serves either axis, and its button lets it take the
        // focus.
        Components = [new JLayoutElement { minWidth = RowLength, minHeight = RowLength }, new T(), new JButton()],
    };

    private void Open(LayoutGroup? group, IJScrollViewDelegate? kinds = null, JScrollView.Axis axis = default)
    {
        var isVertical = axis == JScrollView.Axis.Vertical;
        // Expanding along the scrolling axis is switched off, since rows must stay 100 long even
        // when few of them fill the view.
        group ??= isVertical
            ? new JVerticalLayoutGroup { childForceExpandHeight = false }
            : new JHorizontalLayoutGroup { childForceExpandWidth = false };
        // The content hangs from the upper left corner. A vertical list stretches over the width
        // of the view, while a horizontal one takes its width from its rows.
        var content = new Node
        {
            AnchorMin = new(0, 1), AnchorMax = isVertical ? new(1, 1) : new(0, 1), Pivot = new(0, 1),
            Components =
            [
                group,
                new JContentSizeFitter
                {
                    LayoutGroup = group,
                    horizontalFit =
                        isVertical ? JContentSizeFitter.JFitMode.Expand : JContentSizeFitter.JFitMode.MinSize,
                },
            ],
        };
        view = new() { content = content, BufferAxis = axis, horizontal = !isVertical, vertical = isVertical };
        stage.Default.Page.Add(new()
        {
            Box = SKRect.Create(0, 0, ViewLength, ViewLength), ClipCorner = 0,
            Children = [content], Components = [view],
        });
        if (kinds is null)
            view.Initialize(Node.Template(NewRow<Row>).Find<Row>()!, _ => rowObjects++);
        else
            view.Initialize(kinds, _ => rowObjects++);
    }

    private void Fill(int count)
    {
        if (!view.IsInitialized)
            Open(null);
        for (var id = 0; id < count; id++)
            view.AddElement(new Entry(id));
        loop.Run(0.5);
    }

    /// <summary>
    /// Single throws if the entry has no row or more than one, so a lookup is a check as well.
    /// </summary>
    private JScrollViewElement RowOf(int id) => view.GetVisibleElements().Single(row => IdOf(row.Data!) == id);

    /// <summary>Where a row begins, seen from the start of the view.</summary>
    private float Start(JScrollViewElement row) =>
        row.Node.BoxIn(view.Node) is var box && view.BufferAxis == JScrollView.Axis.Vertical ? box.Top : box.Left;

    /// <summary>The rows show a run of the list, in order and without a gap, and are the content's children.</summary>
    private void AssertRowsMatch(List<int> expected)
    {
        var rows = view.GetVisibleElements();
        var ids = rows.Select(row => ((Row)row).Shown).ToArray();
        // If the first id is not in the list the index is -1, Skip then skips nothing, and the
        // comparison below fails as it should.
        var start = ids.Length == 0 ? 0 : expected.IndexOf(ids[0]);
        Assert.Equal(expected.Skip(start).Take(ids.Length), ids);
        Assert.Equal(expected.Count == 0, ids.Length == 0);
        Assert.Equal(rows.Select(row => row.Node), view.content!.Children);
    }

    /// <summary>However fast the list moves, nobody sees that there are not rows for all of it.</summary>
    private void AssertViewIsFull()
    {
        // The pattern needs two rows; with fewer there is nothing to check.
        if (view.GetVisibleElements() is not [var first, .., var last])
            return;
        var (start, end) = (Start(first), Start(last) + RowLength);
        // Empty room is allowed only where the list itself begins or ends.
        Assert.True(start < 0.01 || first.Data == view.Data.First!.Value, "There is a gap at the start.");
        Assert.True(end > ViewLength - 0.01 || last.Data == view.Data.Last!.Value, "There is a gap at the end.");
    }

    private sealed class Entry(int id) : JScrollViewElementData
    {
        public int Id => id;

        /// <summary>
        /// Equality goes by id alone, so tests can name an entry by making a new one.
        /// </summary>
        public override bool Equals(JScrollViewElementData? other) => other is Entry entry && entry.Id == id;
    }

    private class Row : JScrollViewElement
    {
        /// <summary>
        /// Set only when the row renders. A reused row that got new data without rendering would
        /// still show the old id and be found out.
        /// </summary>
        public int Shown { get; private set; }

        public override void Render()
        {
            Shown = IdOf(Data!);
            // Odd rows may show only odd ids and even rows only even ones, so a row reused for the
            // wrong kind fails here. A plain Row takes both.
            Assert.Equal(this is OddRow, Shown % 2 == 1 && GetType() != typeof(Row));
        }
    }

    private sealed class OddRow : Row;

    private sealed class EvenRow : Row;

    private sealed class TwoKinds : IJScrollViewDelegate
    {
        private readonly Row odd = Node.Template(NewRow<OddRow>).Find<Row>()!;
        private readonly Row even = Node.Template(NewRow<EvenRow>).Find<Row>()!;

        /// <summary>
        /// Hands out one of the same two templates for each entry, chosen by whether its id is odd.
        /// </summary>
        public JScrollViewElement GetScrollViewElement(JScrollViewElementData entry) =>
            IdOf(entry) % 2 == 1 ? odd : even;
    }
}

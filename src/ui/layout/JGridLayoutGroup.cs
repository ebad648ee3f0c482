/*
 * Measures and places the children in cells of one size. A flexible grid takes its rows from the
 * columns that fit the node's present width, so the width has to be settled before MeasureHeight.
 * SetLayoutHorizontal only sizes the children; SetLayoutVertical places them on both axes, stores
 * Size and the cell counts, and hands the size to a layout element that asks for it. LinesFor,
 * CellsThatFit and Extent turn children into lines, room into cells and cells into lengths.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI.Extensions;

namespace Norvo.GameEngine.UI.Layout;

/// <summary>Arranges the children in equal cells.</summary>
public class JGridLayoutGroup : LayoutGroup
{
    public enum Corner { UpperLeft, UpperRight, LowerLeft, LowerRight }

    /// <summary>
    /// Hides Engine.Axis inside this class, which is why calls to the base class spell out the full
    /// name.
    /// </summary>
    public enum Axis { Horizontal, Vertical }

    public enum Constraint { Flexible, FixedColumnCount, FixedRowCount }

    /// <summary>
    /// Added to the room before rounding down and taken off before rounding up, so that a tiny
    /// float error neither loses a cell nor adds a line.
    /// </summary>
    private const float Rounding = 0.001f;
    private const float SameLine = 0.01f;

    private Corner corner;
    private Axis axis;
    private Vector2 cell = new(100);
    private Vector2 gap;
    private Constraint limit;
    private int limitCount = 2;

    /// <summary>Where the first child stands.</summary>
    public Corner startCorner { get => corner; set => Set(ref corner, value); }

    /// <summary>The direction in which the children follow each other.</summary>
    public Axis startAxis { get => axis; set => Set(ref axis, value); }

    public Vector2 cellSize { get => cell; set => Set(ref cell, value); }

    public Vector2 spacing { get => gap; set => Set(ref gap, value); }

    public Constraint constraint { get => limit; set => Set(ref limit, value); }

    /// <summary>
    /// At least 1, because LinesFor divides by it.
    /// </summary>
    public int constraintCount { get => limitCount; set => Set(ref limitCount, Math.Max(1, value)); }

    /// <summary>Of the whole grid, as last placed.</summary>
    public Vector2 Size { get; private set; }

    /// <summary>Cells in a row, as last placed.</summary>
    public int HorizontalElements { get; set; }

    public int VerticalElements { get; set; }

    private int Count => LayoutChildren.Count;

    public override void MeasureWidth()
    {
        base.MeasureWidth();
        // A flexible grid can shrink to one column but prefers a square: 10 children ask for 4
        // columns, the root of 10 rounded up.
        var (minimum, preferred) = constraint switch
        {
            Constraint.FixedColumnCount => (constraintCount, constraintCount),
            Constraint.FixedRowCount => (LinesFor(constraintCount), LinesFor(constraintCount)),
            _ => (1, (int)MathF.Ceiling(MathF.Sqrt(Count))),
        };
        SetLayoutInput(Engine.Axis.Horizontal, new(Extent(0, minimum), Extent(0, preferred), -1));
    }

    public override void MeasureHeight()
    {
        var rows = constraint switch
        {
            Constraint.FixedRowCount => constraintCount,
            Constraint.FixedColumnCount => LinesFor(constraintCount),
            _ => (int)MathF.Ceiling(Count / (float)CellsThatFit(0)),
        };
        var height = Extent(1, rows);
        SetLayoutInput(Engine.Axis.Vertical, new(height, height, -1));
    }

    public override void SetLayoutHorizontal()
    {
        foreach (var child in LayoutChildren)
        {
            child.SetAnchors(Anchors.TopLeft);
            child.SizeDelta = cellSize;
        }
    }

    public override void SetLayoutVertical()
    {
        var (columns, rows) = constraint switch
        {
            Constraint.FixedRowCount => (LinesFor(constraintCount), constraintCount),
            Constraint.FixedColumnCount => (constraintCount, LinesFor(constraintCount)),
            _ => (CellsThatFit(0), CellsThatFit(1)),
        };
        // Has to come before the next step, which reads where the last child ended up.
        Place(columns, rows);

        var bottom = Count == 0 ? 0 : Math.Abs(LayoutChildren[^1].GetBottom().Y);
        // The distance to the last child's lower edge holds the upper padding already: it counts twice.
        Size = new(Extent(0, columns), bottom + Padding.Top + Padding.Bottom);
        (HorizontalElements, VerticalElements) = (columns, rows);
        if (Node.Find<JLayoutElement>() is not { } element)
            return;
        if (element.useJGridWidth)
            element.minWidth = Size.X;
        if (element.useJGridHeight)
            element.minHeight = Size.Y;
    }

    /// <summary>How many children stand in the first row (vertical) or column (horizontal).</summary>
    public int GetNumberOfElementsAtStart(Axis axis) => CountBeside(Node.Children.FirstOrDefault(), axis);

    public int GetNumberOfElementsAtEnd(Axis axis) => CountBeside(Node.Children.LastOrDefault(), axis);

    private void Place(int columns, int rows)
    {
        var isRowWise = startAxis == Axis.Horizontal;
        var perLine = isRowWise ? columns : rows;
        var lines = (int)MathF.Ceiling(Count / (float)perLine);
        // Only cells that are filled count for the alignment: 2 children in a row with room for 4
        // are aligned as a block 2 cells wide.
        var usedColumns = Used(columns, isRowWise ? Count : lines);
        var usedRows = Used(rows, isRowWise ? lines : Count);
        var start = new Vector2(
            StartOffset(Engine.Axis.Horizontal, usedColumns * cellSize.X + (usedColumns - 1) * spacing.X),
            StartOffset(Engine.Axis.Vertical, usedRows * cellSize.Y + (usedRows - 1) * spacing.Y));

        for (var index = 0; index < Count; index++)
        {
            var (line, inLine) = Math.DivRem(index, perLine);
            var (column, row) = isRowWise ? (inLine, line) : (line, inLine);
            if (startCorner is Corner.UpperRight or Corner.LowerRight)
                column = usedColumns - 1 - column;
            if (startCorner is Corner.LowerLeft or Corner.LowerRight)
                row = usedRows - 1 - row;
            var place = start + (cellSize + spacing) * new Vector2(column, row);
            PlaceChild(LayoutChildren[index], Engine.Axis.Horizontal, place.X, cellSize.X);
            PlaceChild(LayoutChildren[index], Engine.Axis.Vertical, place.Y, cellSize.Y);
        }
    }

    /// <summary>Rows for so many columns, or the other way round.</summary>
    private int LinesFor(int perLine) => (int)MathF.Ceiling(Count / (float)perLine - Rounding);

    private int CellsThatFit(int direction)
    {
        // The last cell has no gap after it, so one gap is added to the room: 320 wide with cells
        // of 100 and gaps of 10 gives 330 / 110 = 3. A step of 0 or less cannot be divided by and
        // sets no limit; otherwise at least one cell counts, even in a node that is too small.
        var step = cellSize[direction] + spacing[direction];
        var edges = Padding.Along((Engine.Axis)direction);
        return step <= 0
            ? int.MaxValue
            : Math.Max(1, (int)MathF.Floor((Node.Size[direction] - edges + spacing[direction] + Rounding) / step));
    }

    /// <summary>
    /// The counterpart of CellsThatFit: 3 cells of 100 with gaps of 10 take 330 - 10 = 320, plus
    /// padding.
    /// </summary>
    private float Extent(int direction, int cells) =>
        Padding.Along((Engine.Axis)direction) + (cellSize[direction] + spacing[direction]) * cells - spacing[direction];

    private static int Used(int cells, int needed) => cells < 1 ? 1 : Math.Min(cells, needed);

    /// <summary>
    /// Counts the reference itself too, and goes by present positions, so the children must have
    /// been placed before.
    /// </summary>
    private int CountBeside(Node? reference, Axis axis) => reference is null
        ? 0
        : Node.Children.Count(child => Math.Abs(axis == Axis.Vertical
            ? child.Position.Y - reference.Position.Y
            : child.Position.X - reference.Position.X) < SameLine);
}

using System.Numerics;
using Engine;
using Norvo.UI;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;
using static Tqv.Core.PuzzleManager;

namespace Tqv.UI.Views;

/// <summary>The crossword's grid. It paints what the puzzle controller says, and tells which square was pressed.
/// </summary>
public sealed partial class GridView : ViewBase, IPointerDownHandler
{
    private const float LineWidth = 2;

    private readonly Node squares = new() { Margins = default, IsDeaf = true };
    private readonly Surface border = new() { Margins = default, OutlineColor = Colors.Block };

    private GridCellView?[,] grid = new GridCellView?[0, 0];
    private ShowPuzzleGridType gridType;

    /// <summary>Where the columns and the rows begin, and where the last ones end.</summary>
    private float[] columnEdges = [];

    private float[] rowEdges = [];

    /// <summary>Those that have a colour of the selection.</summary>
    private GridCell[] highlighted = [];

    public GridView() => Children = [squares, border];

    /// <summary>A white square was pressed: its row and its column.</summary>
    public event Action<int, int>? SelectionChanged;

    public SquareLook Look { get; private set; } = null!;

    /// <summary>Side of a square; each may differ from it by a pixel.</summary>
    public float BoxSize { get; private set; }

    private float Corner => 3 * border.Outline;

    private int Rows => grid.GetLength(0);

    private int Columns => grid.GetLength(1);

    private IEnumerable<GridCellView> Built => grid.OfType<GridCellView>();

    /// <summary>Null while it is not built.</summary>
    public GridCellView? this[GridCell cell] =>
        cell.Row < Rows && cell.Column < Columns ? grid[cell.Row, cell.Column] : null;

    /// <summary>Begins an empty grid; <see cref="Fit"/> and <see cref="Draw(PuzzleController)"/> follow.</summary>
    public void Initialize(int puzzleHeight, int puzzleWidth, ShowPuzzleGridType gridType)
    {
        Close();
        this.gridType = gridType;
        grid = new GridCellView?[puzzleHeight, puzzleWidth];
    }

    /// <summary>Takes the middle of an area, as large as it fits. Every edge lies on a whole pixel, so that all lines
    /// are equally thick.</summary>
    public void Fit(SKRect area, bool isWide)
    {
        if (grid.Length == 0)
            return;
        BoxSize = Math.Min(area.Width / Columns, area.Height / Rows);
        var screen = Parent!.ToScreen;
        var (left, top) = (area.MidX - BoxSize * Columns / 2, area.MidY - BoxSize * Rows / 2);
        (left, columnEdges) = EdgesOf(left, Columns, screen.ScaleX, screen.TransX);
        (top, rowEdges) = EdgesOf(top, Rows, screen.ScaleY, screen.TransY);
        Box = SKRect.Create(left, top, columnEdges[^1], rowEdges[^1]);
        var line = MathF.Max(1, MathF.Round(LineWidth * screen.ScaleX)) / screen.ScaleX;
        Look = SquareLook.ForGrid(gridType, BoxSize, line, isWide);
        border.Outline = Look.Border;
        border.Corners = Corner;
        for (var row = 0; row < Rows; row++)
        for (var column = 0; column < Columns; column++)
            if (grid[row, column] is { } square)
                (square.Box, square.Look) = (BoxOf(row, column), Look);
    }

    /// <summary>Builds the squares, a row for each step.</summary>
    public IEnumerable<Node> Draw(PuzzleController puzzleController)
    {
        var puzzle = puzzleController.Puzzle;
        for (var row = 0; row < Rows; row++)
        {
            for (var column = 0; column < Columns; column++)
                squares.Add(grid[row, column] = CreateSquare(puzzle, row, column));
            yield return squares;
        }
        HighlightCells(puzzleController);
    }

    /// <param name="showsSelection">Not on a solved grid, which keeps the day's colour.</param>
    public void HandleAppearanceChanged(
        AppearanceChangeEventArgs e, PuzzleController puzzleController, bool showsSelection)
    {
        ShowCellResponse(e.CellStateChanges);
        if (showsSelection)
            HighlightCells(puzzleController);
    }

    /// <summary>Empties squares into which letters are about to fly.</summary>
    public void ResetCellResponse(IEnumerable<GridCell> cells)
    {
        foreach (var square in GetSelectedRectList(cells))
            square.SetText("");
    }

    public void ShowCellResponse(IEnumerable<GridCell> cells)
    {
        foreach (var square in GetSelectedRectList(cells))
            square.Refresh();
    }

    public List<GridCellView> GetSelectedRectList(IEnumerable<GridCell> cells) =>
        [.. cells.Select(cell => this[cell]).OfType<GridCellView>()];

    /// <summary>Its middle in pixels of the screen, y upwards.</summary>
    public Vector2 GetCellPosition(GridCell cell) => this[cell]?.Center ?? default;

    /// <summary>Lifts squares over a tutorial's veil.</summary>
    public void HighlightGridCells(IEnumerable<GridCell> cells, bool state)
    {
        foreach (var square in GetSelectedRectList(cells))
            UIHelperManager.EnableCanvas(square, state, GameBoardView.LiftOrder);
    }

    public void HandleCellSelected(int row, int col) => SelectionChanged?.Invoke(row, col);

    /// <summary>Nothing but a selection can be meant, so it doesn't wait for the button to come up.</summary>
    public void OnPointerDown(PointerEvent pointer)
    {
        var point = FromScreen(pointer.Position);
        var row = Array.FindIndex(rowEdges, edge => edge > point.Y) - 1;
        var column = Array.FindIndex(columnEdges, edge => edge > point.X) - 1;
        if (pointer.Button == PointerButton.Left && row >= 0 && column >= 0 && grid[row, column]?.Cell is not null)
            HandleCellSelected(row, column);
    }

    public void Close()
    {
        foreach (var square in Built)
            square.Destroy();
        grid = new GridCellView?[0, 0];
        (columnEdges, rowEdges, highlighted) = ([], [], []);
    }

    /// <summary>The lines are what the squares leave free of this ground.</summary>
    protected override void Draw(SKCanvas canvas, SKSize size)
    {
        var box = SKRect.Create(size);
        var inner = SKRect.Inflate(box, -border.Outline, -border.Outline);
        canvas.Save();
        canvas.ClipRect(inner, SKClipOperation.Difference);
        canvas.DrawShadow(box, Corner, Shadows.Card);
        canvas.Restore();
        canvas.FillPlain(SKRect.Inflate(inner, 1, 1), Colors.Rule);
    }

    private (float Start, float[] Edges) EdgesOf(float start, int count, float scale, float shift)
    {
        var first = MathF.Round(start * scale + shift);
        return ((first - shift) / scale,
            [.. Enumerable.Range(0, count + 1).Select(index => MathF.Round(index * BoxSize * scale) / scale)]);
    }

    private SKRect BoxOf(int row, int column) =>
        new(columnEdges[column], rowEdges[row], columnEdges[column + 1], rowEdges[row + 1]);

    private GridCellView CreateSquare(Puzzle puzzle, int row, int column)
    {
        var cell = puzzle.Grid[row, column];
        var (isTop, isBottom, isLeft, isRight) = (row == 0, row == Rows - 1, column == 0, column == Columns - 1);
        var square = new GridCellView(cell, cell is null ? 0 : puzzle.GetClueNumber(cell), Look)
        {
            Box = BoxOf(row, column),
            Corners = new(
                Round(isTop && isLeft), Round(isTop && isRight), Round(isBottom && isRight), Round(isBottom && isLeft)),
            Lines = (
                cell is not null && !isRight && puzzle.Grid[row, column + 1] is not null,
                cell is not null && !isBottom && puzzle.Grid[row + 1, column] is not null),
        };
        square.Refresh();
        return square;

        // A little rounder than the border, or its light edge would show outside of it.
        float Round(bool isCorner) => isCorner ? Corner + border.Outline : 0;
    }

    /// <summary>Gives each square its colour once, so that only those which change are drawn anew.</summary>
    private void HighlightCells(PuzzleController puzzleController)
    {
        var selected = puzzleController.SelectedCell;
        var word = puzzleController.SelectedEntry?.Cells ?? [selected];
        foreach (var cell in highlighted.Except(word))
            this[cell]?.Ground = Colors.Card;
        foreach (var cell in highlighted = word)
            this[cell]?.Ground = cell == selected ? Colors.Selection.Focus : Colors.Selection.Word;
    }
}

using System.Numerics;
using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Game.Core.Controllers;
using Tqv.Game.Core.Models;

namespace Tqv.UI.Views;

/// <summary>What the lists of both layouts share: rows that scroll and mirror the selection.</summary>
public abstract class ClueList : ViewBase
{
    private const double GlideSeconds = 0.15;
    private const float FadeHeight = 44;

    private readonly Dictionary<GridEntry, ListItemEntry> rows = [];
    private readonly Node content = new();
    private readonly float side;
    private readonly float gap;
    private float width;
    private float bottom;
    private ListItemEntry? selected;
    private Tween? glide;
    private float glideTarget;

    /// <param name="side">Room at the left and the right of the rows.</param>
    /// <param name="gap">Between two rows.</param>
    /// <param name="ground">What the last row in sight fades into.</param>
    protected ClueList(float side, float gap, SKColor ground)
    {
        (this.side, this.gap) = (side, gap);
        Area.Content = content;
        Area.Add(new Fade(ground) { AnchorMax = Vector2.UnitX, Pivot = default, SizeDelta = new(0, FadeHeight) });
        Area.Attach(new Arranger(Arrange));
    }

    /// <summary>A row was clicked, perhaps on the box of a cell.</summary>
    public event Action<GridEntry, GridCell?>? SelectionChanged;

    /// <summary>The derived list places it.</summary>
    protected ScrollArea Area { get; } = new();

    public ListItemEntry? this[GridEntry? entry] => entry is null ? null : rows.GetValueOrDefault(entry);

    /// <summary>Builds the rows, one for each step.</summary>
    public IEnumerable<Node> InitializeView(PuzzleController puzzleController)
    {
        Close();
        foreach (var node in CreateRows(puzzleController.Puzzle))
        {
            if (node is ListItemEntry row)
            {
                row.CellPressed += (entry, cell) => SelectionChanged?.Invoke(entry, cell);
                rows[row.Entry] = row;
            }
            content.Add(node);
            Append(node);
            yield return node;
        }
        UpdateClueListSelections(puzzleController);
        ScrollToSelection(glides: false);
    }

    public void HandleAppearanceChanged(AppearanceChangeEventArgs e, PuzzleController puzzleController)
    {
        foreach (var cell in e.CellStateChanges)
        {
            this[cell.GetEntry(GridDirection.Across)]?.UpdateGridCells();
            this[cell.GetEntry(GridDirection.Down)]?.UpdateGridCells();
        }
        UpdateClueListSelections(puzzleController);
        ScrollToSelection(glides: IsVisible);
    }

    /// <summary>Brings the selected row to the top, as far as the list is long enough.</summary>
    public void ScrollToSelection(bool glides)
    {
        if (selected is null)
            return;
        var target = Math.Clamp(selected.Box.Top, 0, Math.Max(0, content.Size.Y - Area.Size.Y));
        if (glides && glide is { IsRunning: true } && target == glideTarget)
            return;
        glide?.Cancel();
        glideTarget = target;
        Area.View.StopMovement();
        if (glides && Math.Abs(content.AnchoredPosition.Y - target) > 1)
            glide = Stage!.Loop.Tweens.Run(
                content, content.AnchoredPosition.Y, target, GlideSeconds, ScrollTo, Curves.EaseOutQuad);
        else
            ScrollTo(target);
    }

    public void Close()
    {
        foreach (var node in content.Children.ToArray())
            node.Destroy();
        rows.Clear();
        (selected, bottom) = (null, 0);
    }

    /// <summary>Rows, and what stands between them with a height of its own.</summary>
    protected abstract IEnumerable<Node> CreateRows(Puzzle puzzle);

    private void ScrollTo(float top) => content.AnchoredPosition = new(0, top);

    /// <summary>A list without the selected word shows the one that crosses it.</summary>
    private void UpdateClueListSelections(PuzzleController puzzleController)
    {
        var own = this[puzzleController.SelectedEntry];
        var row = own ?? this[puzzleController.OppositeEntry];
        if (row != selected)
            selected?.DeSelectEntry();
        (selected = row)?.SelectEntry(puzzleController.SelectedCell, oppositeEntry: own is null);
    }

    private void Append(Node node)
    {
        width = Area.Size.X - 2 * side;
        var height = node is ListItemEntry row ? row.Arrange(width) : node.Size.Y;
        node.Box = SKRect.Create(side, bottom, width, height);
        bottom += height + gap;
        content.SizeDelta = new(0, bottom + FadeHeight - Measures.Space2);
    }

    private void Arrange()
    {
        if (Math.Abs(width - (Area.Size.X - 2 * side)) > 0.5f)
        {
            bottom = 0;
            foreach (var node in content.Children)
                Append(node);
        }
        ScrollToSelection(glides: false);
    }

    private sealed class Fade(SKColor ground) : Node
    {
        protected override void Draw(SKCanvas canvas, SKSize size) =>
            canvas.FillGradient(SKRect.Create(size), ground.WithAlpha(0), ground);
    }
}

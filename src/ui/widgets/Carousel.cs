/*
 * Lays the pages on a strip that is as many windows wide as there are pages, and lets the scroll
 * view and the snap move that strip behind the window. The constructor wires these together while
 * the strip is still empty; the init of Pages then sizes the strip and adds each page with its
 * dot.
 */
using System.Numerics;
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Components;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Pages side by side, one of them in sight, with dots below them. Each page is as large as the carousel
/// without the dots.</summary>
public sealed class Carousel : Node
{
    public const float DotsHeight = 48;

    private const float DotSize = 16;

    /// <summary>
    /// Has no width until Pages sets AnchorMax. The pivot at the left makes it grow to the right
    /// from the first page.
    /// </summary>
    private readonly Node strip = new() { AnchorMax = new(0, 1), Pivot = new(0, 0.5f) };
    private readonly Node dots = new() { Anchor = new(0.5f, 0) };
    private readonly Node window;
    private readonly JNestedScrollViewOptimized view;

    public Carousel()
    {
        view = new() { content = strip, horizontal = true, vertical = false };
        Snap = new() { UseHardSwipe = true, FastSwipeThreshold = 60, Pagination = dots };
        window = new()
        {
            Margins = new(0, 0, 0, DotsHeight), ClipCorner = 0, Children = [strip], Components = [view, Snap],
        };
        Add(window);
        Add(dots);
    }

    /// <summary>Lets the pages beside the present one show, too.</summary>
    public bool ShowsNeighbours { init => window.ClipCorner = value ? null : 0; }

    public HorizontalScrollSnap Snap { get; }

    /// <summary>The view around the carousel: it moves when one drags upwards here.</summary>
    public JScrollView Outer { set => view.SetParent(value); }

    public IReadOnlyList<Node> Pages
    {
        init
        {
            // Anchors may go beyond 1: with three pages the strip is three windows wide, and page
            // 1 spans 1/3 to 2/3 of it, just one window. An empty list leaves no width and skips
            // the loop, so nothing is divided by 0.
            strip.AnchorMax = new(value.Count, 1);
            // Each dot gets twice its size: three dots need 96, with their centres at 16, 48 and
            // 80.
            dots.SizeDelta = new(value.Count * 2 * DotSize, DotsHeight);
            for (var index = 0; index < value.Count; index++)
            {
                var page = value[index];
                page.AnchorMin = new((float)index / value.Count, 0);
                page.AnchorMax = new((index + 1f) / value.Count, 1);
                strip.Add(page);
                dots.Add(Dot(index));
            }
        }
    }

    private static Node Dot(int index)
    {
        var (active, inactive) = (Disc(Colors.Fir), Disc(Colors.Line));
        return new()
        {
            AnchorMin = new(0, 0.5f), AnchorMax = new(0, 0.5f), SizeDelta = new(DotSize),
            AnchoredPosition = new((index * 2 + 1) * DotSize, 0), Children = [active, inactive],
            Components = [new PaginationDot { activeState = active, inActiveState = inactive }],
        };

        static Surface Disc(SKColor color) => new() { Margins = default, Color = color, Corners = Corners.Pill };
    }
}

using System.Numerics;
using SkiaSharp;

namespace Engine;

/// <summary>How a node comes onto the screen. A frame first surveys the branches in which something changed: each
/// changed node reports the pixels that it had and those that it has now. Then only these are drawn.</summary>
public partial class Node
{
    /// <summary>It, or something below it, may draw something else than before.</summary>
    private bool isRestyled = true;

    /// <summary>It draws the same, but at another place, with another opacity or not at all.</summary>
    private bool isMoved;

    private bool hasChangeBelow;

    /// <summary>In this frame it has another place than in the last: see <see cref="Pixels"/>.</summary>
    private bool isOnItsWay;

    /// <summary>Of what it draws itself, as <see cref="Draw"/> sees it.</summary>
    private SKRect extent;

    /// <summary>The pixels of the last picture that it and all below it touched.</summary>
    private SKRect drawnBox;

    private SKMatrix? drawnPlace;
    private SKMatrix drawnToScreen;
    private SKPicture? drawing;
    private Vector2 drawingScale;
    private bool isDrawingSharp;

    private bool IsShown => active && opacity > 0 && scale.X != 0 && scale.Y != 0;

    private SKRect? ReachBox => Reach is { } reach ? new(-reach, -reach, Size.X + reach, Size.Y + reach) : null;

    /// <summary>Has it and all below it drawn anew. Whatever <see cref="Draw"/> reads must call this when it changes:
    /// nothing else of the picture is touched.</summary>
    public void Invalidate()
    {
        isRestyled = true;
        MarkChangeBelow();
    }

    /// <summary>Draws the node itself, below its components and children; the origin is its top left corner. It is
    /// called any number of times for a frame, so it changes nothing, and leaves the canvas as it was.</summary>
    protected virtual void Draw(SKCanvas canvas, SKSize size) { }

    /// <summary>Reports what has changed in it and below it, and answers the pixels that they touch now.</summary>
    /// <param name="outer">From its parent to the screen.</param>
    /// <param name="sight">The pixels that the nodes above don't cut off.</param>
    /// <param name="isReported">A node above reports for all below it.</param>
    /// <param name="isAboveRestyled">A node above was invalidated.</param>
    internal SKRect Survey(in SKMatrix outer, SKRect sight, bool isReported, bool isAboveRestyled)
    {
        isRestyled |= isAboveRestyled;
        // The parent of a lifted node moves without telling it.
        var hasChanged = isReported || isRestyled || isMoved || IsLifted && outer.Around(ToParent) != drawnToScreen;
        if (!hasChanged && !hasChangeBelow)
            return drawnBox;
        isMoved = hasChangeBelow = false;
        var before = drawnBox;
        drawnBox = IsShown ? SurveyContent(outer, sight, hasChanged) : default;
        if (hasChanged && !isReported)
        {
            Stage!.Damage.Add(before);
            Stage.Damage.Add(drawnBox);
        }
        return drawnBox;
    }

    /// <summary>Draws what touches these pixels; with null all of it. It sets the canvas's matrix and doesn't put it
    /// back: saving and restoring would cost a square of the grid as much as its letter.</summary>
    /// <param name="outer">From its parent to the canvas.</param>
    internal void Render(SKCanvas canvas, in SKMatrix outer, SKRect? area)
    {
        if (!IsShown || area is { } wanted && !drawnBox.IntersectsWith(wanted))
            return;
        var wasMoving = Pixels.IsMoving;
        Pixels.IsMoving |= isOnItsWay;
        var matrix = outer.Around(ToParent);
        canvas.SetMatrix(matrix);
        if (opacity < 1)
        {
            using var paint = new SKPaint { ColorF = new(0, 0, 0, opacity) };
            // Without limits it takes a picture as large as all that is drawn.
            if (ReachBox is { } limits)
                canvas.SaveLayer(limits, paint);
            else if (area is not null && drawnToScreen.TryInvert(out var fromScreen))
                canvas.SaveLayer(fromScreen.MapRect(drawnBox), paint);
            else
                canvas.SaveLayer(paint);
        }
        if (keepsDrawing)
            Replay(canvas);
        else
            RenderContent(canvas, matrix, area);
        if (opacity < 1)
            canvas.Restore();
        Pixels.IsMoving = wasMoving;
    }

    /// <summary>After a frame in which it was on its way: if it stays there, the next one has it sharp.</summary>
    internal void Arrive()
    {
        isOnItsWay = false;
        MarkMoved();
    }

    /// <summary>Reports its pixels at once, for no survey will find it where it was.</summary>
    internal void Vanish()
    {
        Stage?.Damage.Add(drawnBox);
        drawnBox = default;
    }

    private protected virtual SKRect SurveyLifted(in SKMatrix toScreen, SKRect sight, bool isReported) => default;

    private protected virtual void RenderLifted(SKCanvas canvas, in SKMatrix matrix, SKRect? area) { }

    private void MarkMoved()
    {
        isMoved = true;
        Parent?.MarkChangeBelow();
    }

    private void MarkChangeBelow()
    {
        for (var node = this; node is not null; node = node.Parent)
        {
            node.hasChangeBelow = true;
            node.drawing?.Dispose();
            node.drawing = null;
        }
        Stage?.RequestFrame();
    }

    private SKRect SurveyContent(in SKMatrix outer, SKRect sight, bool hasChanged)
    {
        var place = ToParent;
        var toScreen = drawnToScreen = outer.Around(place);
        if (ReachBox is { } reach && !toScreen.Map(reach).IntersectsWith(sight))
            return default;
        if (drawnPlace is { } last && Pixels.AreDifferent(outer, last, place))
        {
            isOnItsWay = true;
            Stage!.OnTheirWay.Add(this);
        }
        drawnPlace = place;

        var wasRestyled = isRestyled;
        isRestyled = false;
        if (wasRestyled)
            extent = components.Count == 0 && GetType() == typeof(Node) ? default : Extent.Of(DrawOwn);
        var box = Extent.OnScreen(extent, toScreen, sight);
        if (clipCorner is not null)
            sight = Extent.OnScreen(SKRect.Create(Size.X, Size.Y), toScreen, sight);
        foreach (var child in ChildrenInOrder())
        {
            if (child.IsLifted)
                child.isRestyled |= wasRestyled;
            else
                box = Extent.Join(box, child.Survey(toScreen, sight, hasChanged, wasRestyled));
        }
        return Extent.Join(box, SurveyLifted(toScreen, sight, hasChanged));
    }

    /// <summary>Plays the drawing, which is in pixels: edges are sharp at one scale only. While it moves it is
    /// stretched.</summary>
    private void Replay(SKCanvas canvas)
    {
        var matrix = canvas.TotalMatrix;
        var scale = new Vector2(
            new Vector2(matrix.ScaleX, matrix.SkewY).Length(), new Vector2(matrix.SkewX, matrix.ScaleY).Length());
        if (drawing is null || !Pixels.IsMoving && (drawingScale != scale || !isDrawingSharp))
        {
            drawing?.Dispose();
            drawing = Record(scale);
            drawingScale = scale;
            isDrawingSharp = !Pixels.IsMoving;
        }
        var corner = canvas.OnPixels(SKRect.Empty).Location;
        canvas.Translate(corner.X, corner.Y);
        canvas.Scale(1 / drawingScale.X, 1 / drawingScale.Y);
        canvas.DrawPicture(drawing);
    }

    private SKPicture Record(Vector2 scale)
    {
        using var recorder = new SKPictureRecorder();
        // Only a hint: shadows and art may reach over the edge.
        const float reach = 4000;
        var canvas = recorder.BeginRecording(new(-reach, -reach, Size.X * scale.X + reach, Size.Y * scale.Y + reach));
        canvas.Scale(scale.X, scale.Y);
        RenderContent(canvas, canvas.TotalMatrix, null);
        return recorder.EndRecording();
    }

    private void RenderContent(SKCanvas canvas, in SKMatrix matrix, SKRect? area)
    {
        DrawOwn(canvas);
        if (clipCorner is { } corner)
        {
            canvas.Save();
            canvas.ClipRound(SKRect.Create(Size.X, Size.Y), corner);
        }
        foreach (var child in ChildrenInOrder())
            if (!child.IsLifted)
                child.Render(canvas, matrix, area);
        RenderLifted(canvas, matrix, area);
        if (clipCorner is not null)
            canvas.Restore();
    }

    private void DrawOwn(SKCanvas canvas)
    {
        var box = new SKSize(Size.X, Size.Y);
        Draw(canvas, box);
        foreach (var component in components)
            if (component.IsWorking)
                component.Draw(canvas, box);
    }
}

using Engine;

namespace Norvo.GameEngine.UI.Layout;

/// <summary>Tells layout groups how large its node wants to be, with limits, or takes that from what the node shows.
/// A negative size says nothing.</summary>
public class JLayoutElement : Component, ILayoutElement, ILayoutIgnorer
{
    private bool isIgnored;
    private float width = -1;
    private float height = -1;
    private float lowestWidth = -1;
    private float lowestHeight = -1;
    private float highestWidth = -1;
    private float highestHeight = -1;
    private float wishedWidth = -1;
    private float wishedHeight = -1;
    private float shareOfWidth = -1;
    private float shareOfHeight = -1;
    private int priority = 1;
    private bool followsTextWidth;
    private bool followsTextHeight;

    public bool ignoreLayout { get => isIgnored; set => Set(ref isIgnored, value); }

    public float minWidth
    {
        get => Limited(ref width, lowestWidth, highestWidth);
        set => Set(ref width, Limit(value, lowestWidth, highestWidth));
    }

    public float minHeight
    {
        get => Limited(ref height, lowestHeight, highestHeight);
        set => Set(ref height, Limit(value, lowestHeight, highestHeight));
    }

    /// <summary>Lowest value that <see cref="minWidth"/> may take.</summary>
    public float minWidthLimit
    {
        get => lowestWidth;
        set
        {
            if (value > width)
                minWidth = value;
            Set(ref lowestWidth, value);
        }
    }

    public float minHeightLimit
    {
        get => lowestHeight;
        set
        {
            if (value > height)
                minHeight = value;
            Set(ref lowestHeight, value);
        }
    }

    /// <summary>Highest value that <see cref="minWidth"/> may take; it wins over the lowest. Negative: no limit.
    /// </summary>
    public float maxWidthLimit
    {
        get => highestWidth;
        set
        {
            if (value < width)
                minWidth = value;
            Set(ref highestWidth, value);
        }
    }

    public float maxHeightLimit
    {
        get => highestHeight;
        set
        {
            if (value < height)
                minHeight = value;
            Set(ref highestHeight, value);
        }
    }

    public float preferredWidth { get => wishedWidth; set => Set(ref wishedWidth, value); }

    public float preferredHeight { get => wishedHeight; set => Set(ref wishedHeight, value); }

    public float flexibleWidth { get => shareOfWidth; set => Set(ref shareOfWidth, value); }

    public float flexibleHeight { get => shareOfHeight; set => Set(ref shareOfHeight, value); }

    public int layoutPriority { get => priority; set => Set(ref priority, value); }

    /// <summary>A <see cref="JAspectRatioFitter"/> on the node writes the smallest height.</summary>
    public bool useAspectRatioFitterSize { get; set; }

    /// <summary>A <see cref="JGridLayoutGroup"/> on the node writes the smallest width.</summary>
    public bool useJGridWidth { get; set; }

    public bool useJGridHeight { get; set; }

    /// <summary>A <see cref="JText"/> on the node decides the smallest width.</summary>
    public bool useJTextWidth { get => followsTextWidth; set => Set(ref followsTextWidth, value); }

    /// <summary>A <see cref="JText"/> on the node decides the smallest height.</summary>
    public bool useJTextHeight { get => followsTextHeight; set => Set(ref followsTextHeight, value); }

    /// <summary>Without effect as long as no node plays animated pictures.</summary>
    public bool useJGifWidth { get; set; }

    /// <inheritdoc cref="useJGifWidth"/>
    public bool useJGifHeight { get; set; }

    int ILayoutElement.LayoutPriority => priority;

    bool ILayoutIgnorer.IgnoresLayout => isIgnored;

    LayoutSize ILayoutElement.Width => new(minWidth, preferredWidth, flexibleWidth);

    LayoutSize ILayoutElement.Height => new(minHeight, preferredHeight, flexibleHeight);

    public void MeasureWidth()
    {
        if (!useJTextWidth || Node.Find<JText>() is not { } text)
            return;
        var old = minWidth;
        minWidth = text.preferredWidth;
        if (minWidth != old)
            Node.Parent?.Find<JContentSizeFitter>()?.ForceUpdate(Axis.Horizontal);
    }

    public void MeasureHeight()
    {
        if (!useJTextHeight || Node.Find<JText>() is not { } text)
            return;
        var old = minHeight;
        minHeight = text.preferredHeight;
        if (minHeight != old)
            Node.Parent?.Find<JContentSizeFitter>()?.ForceUpdate(Axis.Vertical);
    }

    protected override void OnEnabled() => SetDirty();

    protected override void OnDisabled() => Node.Stage?.Layout.Mark(Node);

    protected override void OnParentChanged() => SetDirty();

    protected override void OnRectangleChanged() => SetDirty();

    /// <summary>The upper limit wins, or two limits that cross would mark the layout for ever.</summary>
    private static float Limit(float value, float lowest, float highest)
    {
        value = Math.Max(value, lowest);
        return highest >= 0 ? Math.Min(value, highest) : value;
    }

    private float Limited(ref float size, float lowest, float highest)
    {
        Set(ref size, Limit(size, lowest, highest));
        return size;
    }

    private void Set<T>(ref T field, T value)
    {
        if (EqualityComparer<T>.Default.Equals(field, value))
            return;
        field = value;
        SetDirty();
    }

    private void SetDirty()
    {
        if (IsWorking)
            Node.Stage!.Layout.Mark(Node);
    }
}

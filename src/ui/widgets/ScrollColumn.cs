using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Layout;

namespace Norvo.UI.Widgets;

/// <summary>Rows below each other, as many as one likes: what does not fit scrolls.</summary>
public sealed class ScrollColumn : Node
{
    private readonly JVerticalLayoutGroup group = new() { childForceExpandHeight = false };
    private readonly Node content;

    public ScrollColumn()
    {
        ClipCorner = 0;
        content = new()
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), Pivot = new(0.5f, 1),
            Components = [group, new JContentSizeFitter { LayoutGroup = group }],
        };
        var bar = new Scrollbar();
        Add(content);
        Add(new() { AnchorMin = new(1, 0), AnchorMax = new(1, 1), Pivot = new(1, 0.5f), SizeDelta = new(Scrollbar.Width, 0), Components = [bar] });
        View = Attach(new JScrollView { content = content, verticalScrollbar = bar });
    }

    public JScrollView View { get; }

    /// <summary>All as wide as the column. A row keeps its height unless a layout element decides it.</summary>
    public IEnumerable<Node> Rows
    {
        init
        {
            foreach (var row in value)
            {
                if (row.Find<JLayoutElement>() is null)
                    row.Attach(new JLayoutElement { minHeight = row.Size.Y });
                content.Add(row);
            }
        }
    }

    public Padding Padding { get => group.Padding; set => group.Padding = value; }

    /// <summary>Between two rows.</summary>
    public float Gap { get => group.spacing; set => group.spacing = value; }
}

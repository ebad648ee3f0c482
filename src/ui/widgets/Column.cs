using Engine;
using Norvo.GameEngine.UI.Layout;

namespace Norvo.UI.Widgets;

/// <summary>Rows below each other, as wide as the column, which is as high as they are. Hidden ones take no
/// room.</summary>
public sealed class Column : Node
{
    /// <summary>No shadow of a row is longer.</summary>
    private const float RowReach = 100;

    private readonly JVerticalLayoutGroup group = new() { childForceExpandHeight = false };

    public Column()
    {
        Attach(group);
        Attach(new JContentSizeFitter { LayoutGroup = group });
    }

    /// <summary>A row keeps its height unless a layout element decides it. New rows end the old ones.</summary>
    public IEnumerable<Node> Rows
    {
        set
        {
            foreach (var row in Children.ToArray())
                row.Destroy();
            foreach (var row in value)
            {
                if (row.Find<JLayoutElement>() is null)
                    row.Attach(new JLayoutElement { minHeight = row.Size.Y });
                row.Reach = RowReach;
                Add(row);
            }
        }
    }

    public Padding Padding { get => group.Padding; set => group.Padding = value; }

    /// <summary>Between two rows.</summary>
    public float Gap { get => group.spacing; set => group.spacing = value; }
}

using Engine;
using Norvo.GameEngine.UI;

namespace Norvo.UI.Widgets;

/// <summary>The player's coins at the top of a screen. With a plus it leads to more of them.</summary>
public sealed class CoinPill : Pill
{
    private const float PlusSize = 40;

    private readonly JButton button = new();
    private readonly Surface plus = new()
    {
        Anchor = new(1, 0.5f), AnchoredPosition = new(-16, 0), SizeDelta = new(PlusSize),
        Color = Colors.FirTint, Corners = Corners.Pill,
        Children = [new Picture("icons/plus", Colors.Fir) { Margins = new(6, 6, 6, 6) }],
    };

    /// <param name="pressed">Null for one without a plus.</param>
    public CoinPill(Action? pressed) : base("", "items/coin", height: 72)
    {
        Add(plus);
        Attach(button).OnPointerUpEvent.AddListener(() => pressed?.Invoke());
        HasPlus = pressed is not null;
    }

    public bool HasPlus
    {
        get => plus.Active;
        set
        {
            plus.Active = button.Enabled = value;
            // Lays it out anew.
            Text = Text;
        }
    }

    protected override float RoomBehind => HasPlus ? PlusSize + 2 * Measures.Space2 : Measures.Space3;
}

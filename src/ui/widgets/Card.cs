using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A white surface with round corners and a soft shadow.</summary>
public class Card : Surface
{
    public Card()
    {
        Color = Colors.Card;
        Corners = Measures.CardCorner;
        Shadow = Shadows.Card;
    }
}

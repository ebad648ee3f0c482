namespace Norvo.GameEngine.UI;

/// <summary>What one row of a list shows. Two of them are equal when they stand for the same thing, such as the same
/// player, whatever else has changed about it.</summary>
public abstract class JScrollViewElementData : IEquatable<JScrollViewElementData>
{
    public abstract bool Equals(JScrollViewElementData? other);
}

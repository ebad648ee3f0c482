namespace Norvo.GameEngine.UI;

/// <summary>Where a list stood: the first and the last entry that had rows, and how far these were moved.</summary>
public sealed record JScrollPosition(
    JScrollViewElementData StartElement, JScrollViewElementData EndElement, float Position);

using Engine;

namespace Norvo.UI.Gallery;

/// <summary>Something visible that can be opened alone: in the gallery, as a picture, in a test. It lies beside what it
/// shows and has a line in the <see cref="GalleryTable"/>.</summary>
public abstract class GalleryEntry(string name, string group)
{
    public string Name { get; } = name;

    public string Group { get; } = group;

    /// <summary>Builds it anew, and tells the exhibit what can be done to it. What has no anchors stands in the middle
    /// of the page; pop-ups cover the whole window.</summary>
    public abstract Node Build(Exhibit exhibit);
}

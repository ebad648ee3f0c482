namespace Norvo.GameEngine.UI.Skinning;

/// <summary>A named set of styles of one kind. Graphics remember the names of the style that they were given and of its
/// skin, but draw with values of their own.</summary>
public abstract class JGUISkinAbstract
{
    public string? Name { get; set; }

    /// <summary>Begins with an empty set.</summary>
    public abstract void Initialize();

    public static void MoveElementUp<T>(T element, List<T> map) => Move(element, map, -1);

    public static void MoveElementDown<T>(T element, List<T> map) => Move(element, map, 1);

    private static void Move<T>(T element, List<T> map, int step)
    {
        var index = map.IndexOf(element);
        if (index < 0 || index + step < 0 || index + step >= map.Count)
            return;
        map.RemoveAt(index);
        map.Insert(index + step, element);
    }
}

public abstract class SkinElement
{
    public string? Name { get; set; }
}

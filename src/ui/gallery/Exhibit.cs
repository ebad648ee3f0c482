using Engine;

namespace Norvo.UI.Gallery;

/// <summary>An entry of the gallery that was opened on a stage: what can be done to it, and what it tells.</summary>
public sealed class Exhibit
{
    private readonly List<ExhibitStep> steps = [];
    private readonly List<ExhibitValue> values = [];

    public Exhibit(GalleryEntry entry, Stage stage)
    {
        Entry = entry;
        Stage = stage;
        var node = entry.Build(this);
        if (node.AnchorMin == default && node.AnchorMax == default)
            node.AnchorMin = node.AnchorMax = new(0.5f);
        (node.Find<KeyScope>() is { IsPopup: true } ? stage.Overlay : stage.Default.Page).Add(node);
    }

    /// <summary>Raised for each line that it has to tell.</summary>
    public event Action<string>? Told;

    public GalleryEntry Entry { get; }

    public Stage Stage { get; }

    public IReadOnlyList<ExhibitStep> Steps => steps;

    public IReadOnlyList<ExhibitValue> Values => values;

    /// <summary>The steps, and both ends of each value.</summary>
    public IEnumerable<ExhibitStep> AllSteps => steps.Concat(
        from value in values
        from end in new[] { value.From, value.To }
        select new ExhibitStep(FormattableString.Invariant($"{value.Name} {end}"), () => value.Set(end)));

    /// <summary>Adds something that can be done to it, under a name such as "three solved".</summary>
    public void Step(string name, Action run) => steps.Add(new(name, run));

    /// <summary>Adds a number that can be changed, and sets it to its first value.</summary>
    public void Value(string name, float start, Action<float> set, float from = 0, float to = 1, bool isWhole = false)
    {
        values.Add(new(name, start, from, to, isWhole, set));
        set(start);
    }

    /// <summary>Adds something that can be on or off, and sets it to its first value.</summary>
    public void Value(string name, bool start, Action<bool> set)
    {
        values.Add(new(name, start ? 1 : 0, 0, 1, true, value => set(value > 0)) { IsSwitch = true });
        set(start);
    }

    public void Tell(string line) => Told?.Invoke(line);
}

/// <summary>A named action. On the command line hyphens take the place of its spaces.</summary>
public sealed record ExhibitStep(string Name, Action Run)
{
    public string Word => Name.Replace(' ', '-');
}

/// <summary>A number between two others that can be set from outside.</summary>
public sealed record ExhibitValue(string Name, float Start, float From, float To, bool IsWhole, Action<float> Set)
{
    /// <summary>It is 0 or 1, for off and on.</summary>
    public bool IsSwitch { get; init; }
}

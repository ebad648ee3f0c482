namespace Bench;

/// <summary>A named set of figures, run by <c>./bench NAME</c>.</summary>
public sealed record Measurement(string Name, Func<IEnumerable<Figure>> Run);

/// <summary>One line of the table. <paramref name="Reference"/> is the same work done in the plainest way there is,
/// measured in the same run: machines are noisy, so only the ratio says much.</summary>
public sealed record Figure(string Name, double Value, string Unit, double? Reference = null)
{
    /// <summary>What the game promises: of the ratio if there is one, else of the value.</summary>
    public double? Limit { get; init; }

    public Figure Of(string what) => this with { Name = $"{what}, {Name}" };
}

namespace Norvo.Mvt.Services.Track;

/// <summary>What a report is about, from the widest term to the narrowest.</summary>
public sealed record Taxonomy(string? Kingdom, string? Phylum, string? Class, string? Family, string? Genus)
{
    public override string ToString() => string.Join(", ", new[]
    {
        Label(nameof(Kingdom), Kingdom), Label(nameof(Phylum), Phylum), Label(nameof(Class), Class),
        Label(nameof(Family), Family), Label(nameof(Genus), Genus),
    }.OfType<string>());

    private static string? Label(string name, string? value) => value is null ? null : $"{name} = {value}";
}

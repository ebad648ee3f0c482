namespace Norvo.Mvt.Services.Track;

/// <summary>What a report is about, from the widest term to the narrowest.</summary>
public sealed record Taxonomy(string? Kingdom, string? Phylum, string? Class, string? Family, string? Genus);

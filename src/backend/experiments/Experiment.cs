using System.Text.Json;
using System.Text.Json.Serialization;

namespace LocalBackend.Experiments;

/// <summary>What a file says of one experiment.</summary>
/// <remarks>With "init" instead of "set" the values that a file leaves out would be null.</remarks>
internal sealed class Experiment
{
    public string Variant { get; set; } = "on";

    public bool Off { get; set; }

    public Dictionary<string, JsonElement> Variables { get; set; } = [];
}

/// <summary>How the files are read: strictly, for a misspelt word would silently do nothing.</summary>
[JsonSourceGenerationOptions(
    PropertyNamingPolicy = JsonKnownNamingPolicy.CamelCase,
    ReadCommentHandling = JsonCommentHandling.Skip,
    AllowTrailingCommas = true,
    AllowDuplicateProperties = false,
    UnmappedMemberHandling = JsonUnmappedMemberHandling.Disallow,
    RespectNullableAnnotations = true)]
[JsonSerializable(typeof(Dictionary<string, Experiment>))]
internal sealed partial class ExperimentJson : JsonSerializerContext;

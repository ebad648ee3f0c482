/*
 * Carries an error of the identity service between JSON and a record with an enum category. The
 * category is written through NameOf and read through FindCategory, which tries the service's own
 * names first and the PBR errors second.
 */
using Norvo.Core.JLogger;
using Norvo.Core.JsonUtil;
using Norvo.Mvt.Services.Common;

namespace Norvo.Mvt.Services.Identity;

/// <param name="Code">The number that the service has for it; 1 when a check failed on the device, else 0.</param>
/// <param name="Detail">As JSON when the service sent more than a text.</param>
public sealed record IdentityServiceError(
    int Code, IdentityServiceErrorCategory Category, string? Message = null, string? Detail = null)
    : JsonRecord<IdentityServiceError>
{
    public IdentityServiceError() : this(0, default) { }

    protected override IdentityServiceError Exchange(JsonMembers json) => this with
    {
        Code = json.Number("code", Code),
        Category = json.Exchange(
            "category", Category, output => output.Put("category", NameOf(Category)),
            reader => FindCategory(reader.ReadString()?.ToString())),
        Message = json.Text("message", Message),
        Detail = json.Exchange("detail", Detail, output => output.Put("detail", Detail), ReadDetail),
    };

    /// <summary>
    /// Searches the table by value, so of several names for one category the first found is
    /// written. Without a match the default pair has a null key, which becomes "unknown".
    /// </summary>
    private static string NameOf(IdentityServiceErrorCategory category) =>
        IdentityServiceUtils.IdentityServiceErrors.FirstOrDefault(each => each.Value == category).Key ?? "unknown";

    private static IdentityServiceErrorCategory FindCategory(string? name)
    {
        // Missing and empty names give the same category; only the log tells them apart.
        if (string.IsNullOrEmpty(name))
        {
            Log<IdentityService>.Warn($"{(name is null ? "Missing" : "Empty")} IdentityServiceError category");
            return IdentityServiceErrorCategory.RequestParseException;
        }
        if (IdentityServiceUtils.IdentityServiceErrors.TryGetValue(name, out var category))
            return category;
        var refusal = PbrErrorUtils.GetPbrError(name);
        if (refusal == PbrError.None)
            Log<IdentityService>.Warn("Unmapped IdentityServiceError type: {0}", name);
        // An unmapped name arrives here as PbrError.None, so it is logged and still gets a
        // category.
        return IdentityServiceUtils.ToIdentityServiceError(refusal);
    }

    /// <summary>
    /// Text comes back without its quotes; anything else is parsed and serialized again to fit in
    /// one string.
    /// </summary>
    private static string? ReadDetail(JsonReader reader) => reader.Peek() == JsonToken.Text
        ? reader.ReadString().ToString()
        : Json.Serialize(Json.Deserialize(reader.ReadSerialized()));
}

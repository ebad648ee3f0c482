/*
 * Names the operation "copy" and writes From as "from" through the WriteFrom override.
 */
namespace Norvo.Core.JsonUtil;

public sealed class JsonPatchOperationCopy(string? from, string? path) : JsonPatchOperation("copy", path)
{
    public string? From { get; } = from;

    private protected override void WriteFrom(JsonFragment fragment) => fragment.Put("from", From);
}

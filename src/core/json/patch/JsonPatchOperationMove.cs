/*
 * Names the operation "move" and writes From as "from" through the WriteFrom override.
 */
namespace Norvo.Core.JsonUtil;

public sealed class JsonPatchOperationMove(string? from, string? path) : JsonPatchOperation("move", path)
{
    public string? From { get; } = from;

    private protected override void WriteFrom(JsonFragment fragment) => fragment.Put("from", From);
}

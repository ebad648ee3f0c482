/*
 * Names the operation "add" and hands Value to the fragment as "value" through WriteValue.
 */
namespace Norvo.Core.JsonUtil;

public sealed class JsonPatchOperationAdd(string? path, JsonFragment? value) : JsonPatchOperation("add", path)
{
    public JsonFragment? Value { get; } = value;

    private protected override void WriteValue(JsonFragment fragment) => fragment.Put("value", Value!);
}

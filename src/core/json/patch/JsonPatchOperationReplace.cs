/*
 * Names the operation "replace" and hands Value to the fragment as "value" through WriteValue.
 */
namespace Norvo.Core.JsonUtil;

public sealed class JsonPatchOperationReplace(string? path, JsonFragment? value) : JsonPatchOperation("replace", path)
{
    public JsonFragment? Value { get; } = value;

    private protected override void WriteValue(JsonFragment fragment) => fragment.Put("value", Value!);
}

/*
 * Names the operation "test" and hands Value to the fragment as "value" through WriteValue.
 */
namespace Norvo.Core.JsonUtil;

public sealed class JsonPatchOperationTest(string? path, JsonFragment? value) : JsonPatchOperation("test", path)
{
    public JsonFragment? Value { get; } = value;

    private protected override void WriteValue(JsonFragment fragment) => fragment.Put("value", Value!);
}

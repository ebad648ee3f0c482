namespace Norvo.Core.JsonUtil;

/// <summary>One step of a JSON Patch (RFC 6902). It is carried, written and read here, never applied.</summary>
public abstract class JsonPatchOperation
{
    private readonly string op;

    private protected JsonPatchOperation(string op, string? path) => (this.op, Path) = (op, path);

    /// <summary>The place in the document, as a JSON Pointer.</summary>
    public string? Path { get; }

    public JsonFragment ToJson()
    {
        var fragment = new JsonFragment();
        ToJson(fragment);
        return fragment;
    }

    /// <summary>Add, replace and test must have a value.</summary>
    public void ToJson(JsonFragment fragment)
    {
        fragment.ObjectBegin();
        fragment.Put("op", op);
        WriteFrom(fragment);
        fragment.Put("path", Path);
        WriteValue(fragment);
        fragment.ObjectEnd();
    }

    /// <summary>None for null. The members may stand in any order, and unknown ones are skipped.</summary>
    public static JsonPatchOperation? Parse(JsonReader reader)
    {
        if (!reader.ReadObjectStart())
            return null;
        string? op = null, from = null, path = null;
        JsonFragment? value = null;
        while (reader.ReadKey() is { } key)
        {
            if (key == "op")
                op = reader.ReadString()?.ToString();
            else if (key == "from")
                from = reader.ReadString()?.ToString();
            else if (key == "path")
                path = reader.ReadString()?.ToString() ?? throw new Exception("The path of a patch operation is null.");
            else if (key == "value")
                value = new JsonFragment(reader.ReadSerialized());
            else
                reader.IgnoreObject();
        }

        return op switch
        {
            "add" => new JsonPatchOperationAdd(path, value),
            "remove" => new JsonPatchOperationRemove(path),
            "replace" => new JsonPatchOperationReplace(path, value),
            "copy" => new JsonPatchOperationCopy(from, path),
            "move" => new JsonPatchOperationMove(from, path),
            "test" => new JsonPatchOperationTest(path, value),
            _ => throw new Exception($"Unexpected operation type: {op}"),
        };
    }

    private protected virtual void WriteFrom(JsonFragment fragment) { }

    private protected virtual void WriteValue(JsonFragment fragment) { }
}

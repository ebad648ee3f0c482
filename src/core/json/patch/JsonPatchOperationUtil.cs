/*
 * Writes patch operations as a JSON array in the order given, and reads a list back with
 * JsonPatchOperation.Parse for each entry.
 */
namespace Norvo.Core.JsonUtil;

/// <summary>Lists of patch operations, the form in which servers send and take them.</summary>
public static class JsonPatchOperationUtil
{
    public static JsonFragment ToJson(IEnumerable<JsonPatchOperation>? operations)
    {
        var fragment = new JsonFragment();
        ToJson(operations, fragment);
        return fragment;
    }

    /// <summary>
    /// Entries must not be null, though a list from Parse may hold nulls.
    /// </summary>
    public static void ToJson(IEnumerable<JsonPatchOperation>? operations, JsonFragment fragment)
    {
        // Null is written as a JSON null, an empty sequence as an empty array.
        if (operations is null)
        {
            fragment.WriteNull();
            return;
        }
        fragment.ArrayBegin();
        foreach (var operation in operations)
            operation.ToJson(fragment);
        fragment.ArrayEnd();
    }

    /// <summary>None for null.</summary>
    public static List<JsonPatchOperation?>? Parse(string text) =>
        JsonReaderUtils.ParseList(new JsonReader(text), JsonPatchOperation.Parse);
}

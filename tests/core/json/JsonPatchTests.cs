/*
 * Reads JSON patch operations and writes them again, and checks which operations are refused.
 */
using Norvo.Core.JsonUtil;

namespace Norvo.Core.Tests.JsonUtil;

public class JsonPatchTests
{
    /// <summary>
    /// The comparison is by exact text, so the samples have no spaces and use the writer's member
    /// order. The long number has more digits than a double can keep, so it would change if it were
    /// read as one.
    /// </summary>
    [Theory]
    [InlineData("[]")]
    [InlineData("""[{"op":"remove","path":"/x"}]""")]
    [InlineData("""[{"op":"copy","from":"/a","path":"/b"},{"op":"move","from":"/a","path":"/b"}]""")]
    [InlineData("""[{"op":"add","path":"/id","value":1234567890123456789}]""")]
    [InlineData("""[{"op":"add","path":"/x","value":null},{"op":"test","path":"/x","value":["é",{}]}]""")]
    public void A_list_of_operations_is_read_and_written_again(string json) =>
        Assert.Equal(json, JsonPatchOperationUtil.ToJson(JsonPatchOperationUtil.Parse(json)!).ToString());

    [Fact]
    public void Members_stand_in_any_order_among_others()
    {
        // The unknown member is skipped with its nested value, and the output has the fixed order
        // op, path, value.
        var operation = JsonPatchOperation.Parse(
            new JsonReader("{\"value\": 1, \"comment\": [{}], \"path\": \"/x\", \"op\": \"replace\"}"));
        Assert.Equal("{\"op\":\"replace\",\"path\":\"/x\",\"value\":1}", operation!.ToJson().ToString());
    }

    /// <summary>
    /// The op is missing, has a capital letter, or comes with a null path. Throws accepts exactly
    /// Exception, not a derived type.
    /// </summary>
    [Theory]
    [InlineData("{\"path\":\"/x\"}")]
    [InlineData("{\"op\":\"Add\",\"path\":\"/x\",\"value\":1}")]
    [InlineData("{\"op\":\"remove\",\"path\":null}")]
    public void Unknown_operations_are_refused(string json) =>
        Assert.Throws<Exception>(() => JsonPatchOperation.Parse(new JsonReader(json)));
}

/*
 * Checks JsonFragment, which builds JSON from single calls and from pieces of ready text. Both
 * ways share one state: which objects and arrays are open, whether a key waits for its value, and
 * whether a comma is due. Calls that do not fit this state throw InvalidOperationException, and
 * text that is not JSON throws ArgumentException.
 */
using Norvo.Core.JsonUtil;

namespace Norvo.Core.Tests.JsonUtil;

public class JsonWriterTests
{
    [Theory]
    [InlineData(false, "{\"a\":1,\"c\":[1,2.5,\"x\",null],\"d\":{}}")]
    [InlineData(true,
        "{\n\t\"a\":1,\n\t\"c\":[\n\t\t1,\n\t\t2.5,\n\t\t\"x\",\n\t\tnull\n\t],\n\t\"d\":{\n\t\t\n\t}\n}")]
    public void Writes_what_it_is_told(bool pretty, string expected)
    {
        var json = new JsonFragment(pretty);
        json.ObjectBegin();
        json.Put("a", 1);
        json.ObjectKey("c");
        json.ArrayBegin();
        json.Write(1L);
        json.Write(2.5f);
        json.Write("x");
        // The cast picks the overload for strings, which writes a null string as the word null.
        json.Write((string?)null);
        json.ArrayEnd();
        json.ObjectKey("d");
        json.ObjectBegin();
        json.ObjectEnd();
        json.ObjectEnd();
        Assert.Equal(expected, json.ToString());
        // The finished text is read in again and must come out unchanged in the same style, so
        // both ways of writing agree.
        Assert.Equal(expected, new JsonFragment(expected, pretty).ToString());
        Assert.Equal(new JsonFragment(expected), new JsonFragment(expected));
    }

    [Fact]
    public void Only_control_characters_are_escaped()
    {
        var json = new JsonFragment();
        json.Write("é/\"\\\n\u000b\u007f\u009f\u00a0");
        // 7F and 9F are control characters and get capital hex digits; A0, just behind that range,
        // stays as it is, like the letter é and the slash.
        Assert.Equal("\"é/\\\"\\\\\\n\\u000B\\u007F\\u009F\u00a0\"", json.ToString());
    }

    [Fact]
    public void Refuses_what_would_not_fit()
    {
        var json = new JsonFragment();
        // Nothing is open yet, so there is nothing to end. Inside the object a value without a key
        // is refused, and so is the end of an array.
        Assert.Throws<InvalidOperationException>(json.ObjectEnd);
        json.ObjectBegin();
        Assert.Throws<InvalidOperationException>(() => json.Write(1));
        Assert.Throws<InvalidOperationException>(json.ArrayEnd);
    }

    [Theory]
    [InlineData("")]
    [InlineData(" \n")]
    public void A_record_without_data_does_not_spoil_the_batch(string nothing)
    {
        var batch = new JsonFragment();
        batch.ArrayBegin();
        // In an array a record without data leaves no trace, not even a comma. Behind a key
        // something has to follow, so there it becomes null.
        batch.Write(new JsonFragment(nothing));
        batch.Write(new JsonFragment("{\"a\": 1}"));
        batch.WriteSerialized(nothing);
        batch.ObjectBegin();
        batch.Put("empty", new JsonFragment(nothing));
        batch.PutSerialized("full", "[1]");
        batch.ObjectEnd();
        batch.ArrayEnd();
        Assert.Equal("[{\"a\":1},{\"empty\":null,\"full\":[1]}]", batch.ToString());
    }

    [Fact]
    public void Pieces_of_json_and_own_calls_may_alternate()
    {
        var json = new JsonFragment();
        // The piece ends inside the array, and the writer remembers that: Write(2) puts the comma
        // before its value. The next piece ends after a key, so ObjectBegin supplies that key's
        // value.
        json.WriteSerialized("{ \"a\" : [ 1");
        json.Write(2);
        json.WriteSerialized("], \"b\":");
        json.ObjectBegin();
        json.WriteSerialized("\"c\":0");
        json.Put("d", true);
        json.ObjectEnd();
        json.ObjectEnd();
        Assert.Equal("{\"a\":[1,2],\"b\":{\"c\":0,\"d\":true}}", json.ToString());
    }

    /// <summary>
    /// Indexes count from zero: in [1,] the bracket that comes too early is at 3. Only the start of
    /// a message is compared, since it goes on with an excerpt of the text.
    /// </summary>
    [Theory]
    [InlineData("[1,]", "Serialized JSON string will unexpectedly terminate an array at index 3.")]
    [InlineData("[1}", "Serialized JSON string will unexpectedly terminate an object at index 2.")]
    [InlineData("1 true", "Unexpected token in serialized JSON string at index 2.")]
    [InlineData("1. 2", "Unexpected number start 2 in serialized json string at index 3.")]
    [InlineData("1.2.3", "Serialized json string has an unexpected decimal at index 3.")]
    [InlineData("[1]\"a\"", "Unexpected string start in serialized json string at index 3.")]
    [InlineData("[\"a\":1]", "Unexpected colon not after a string terminator for an object key at index 4.")]
    [InlineData("\"\\u00g0\"", "Unexpected character g where hex digit expected in serialized JSON string at index 5.")]
    [InlineData("\"\\x\"", "Unexpected escape sequence \\x in JSON string at index 1.")]
    [InlineData("\"a\n\"", "Unescaped control character 10 found in JSON string at index 2.")]
    [InlineData("\"half\\\"", "String unterminated in serialized JSON string.")]
    [InlineData("1,", "Ending comma in serialized JSON string.")]
    [InlineData("{a:1}", "Unexpected character 'a' in serialized JSON string at index 1.")]
    public void Broken_json_is_refused(string json, string message) =>
        Assert.StartsWith(message, Assert.Throws<ArgumentException>(() => new JsonFragment(json)).Message);

    [Fact]
    public void Errors_do_not_carry_the_secrets_of_the_text()
    {
        // The fault is the second comma. The excerpt begins 32 characters before it, 30 of them x,
        // so the filler of 40 keeps the token out of the message.
        var json = $"{{\"token\":\"secret\",\"text\":\"{new string('x', 40)}\",,";
        Assert.EndsWith($"String: {new string('x', 30)}\",^,",
            Assert.Throws<ArgumentException>(() => new JsonFragment(json)).Message);
    }
}

/*
 * Times the game's JSON code on one generated text: a walk that keeps nothing, reading into a
 * tree, and writing it again. Reading and writing run in turn with the platform's serializer.
 */
using System.Text.Json;
using System.Text.Json.Nodes;
using Norvo.Core.JsonUtil;

namespace Bench;

/// <summary>About 1 MB of JSON as a server sends it. The reference is what the platform needs for the same.</summary>
internal static class JsonFigures
{
    public static IEnumerable<Figure> Run()
    {
        var tree = Enumerable.Range(0, 6000).Select(Player).ToList();
        var text = Json.Serialize(tree)!;

        Action walk = () => new JsonReader(text).IgnoreObject();
        yield return new Figure("a walk over 1 MB of JSON", Measure.Milliseconds(walk), "ms");
        // Ten calls instead of the usual thousand, as each one walks the entire text.
        yield return new Figure("a walk over 1 MB of JSON", Measure.AllocatedBytes(walk, 10), "bytes");

        var reading = Measure.MillisecondsOfBoth(() => Json.Deserialize(text), () => Count(JsonNode.Parse(text)));
        yield return new Figure("the same text read as a tree", reading.First, "ms", reading.Second);

        var writing = Measure.MillisecondsOfBoth(() => Json.Serialize(tree), () => JsonSerializer.Serialize(tree));
        yield return new Figure("the tree written again", writing.First, "ms", writing.Second);
    }

    /// <summary>
    /// Mixes the kinds of values, with quotes to escape and a letter beyond ASCII. Number 3 has the
    /// score 1.11 and is no friend.
    /// </summary>
    private static Dictionary<string, object?> Player(int number) => new()
    {
        ["id"] = 1_000_000_000_000 + number,
        ["name"] = $"Zoë \"{number}\"",
        ["created_at"] = 1_771_234_567L,
        ["score"] = number * 0.37,
        ["friend"] = number % 2 == 0,
        ["words"] = new List<object?> { "sea", "a longer answer with blanks", null, 17L },
    };

    /// <summary>The platform makes its nodes only when somebody looks at them.</summary>
    private static int Count(JsonNode? node) => node switch
    {
        JsonObject members => members.Sum(member => Count(member.Value)),
        JsonArray elements => elements.Sum(Count),
        _ => 1,
    };
}

using Norvo.Core.JLogger;

namespace Norvo.Core.Tests.Logging;

public class MessageTemplateTests
{
    public static TheoryData<string, object?[], string> Templates => new()
    {
        { "no values {{}}", [], "no values {}" },
        { "{1} before {0}", [1, "two"], "two before 1" },
        { "{0,5}|{1,-5}|{2:X4}|{3,6:0.0}", [42, 42, 255, 1.25], "   42|42   |00FF|   1.3" },
        { "{first} and {second}, {{so}} }", [1, 2], "1 and 2, {so} }" },
        { "{@0} {$1}", ["a", "b"], "a b" },
        { "{{{0}}}", [7], "{7}" },
        { "{0}, {1}, {2}", [null, new Unprintable(), () => "late"], "(null), (exceptionThrown), late" },
        { "{0} {1}", [new[] { 1, 2 }, new Dictionary<string, object?> { ["a"] = 1, ["b"] = null }],
            "[ { 1 } { 2 } ] [ { a=1 }, { b=(null) } ]" },
        { "{0}{1}", [new List<int>(), new Dictionary<int, int>()], "[ ][  ]" },
    };

    [Theory]
    [MemberData(nameof(Templates))]
    public void ValuesTakeTheirPlaces(string template, object?[] values, string expected)
    {
        Exception? exception = null;

        Assert.Equal(expected, MessageTemplateProcessor.Default.Process(template, values, ref exception));
    }

    [Theory]
    [InlineData("{0} {1}")]
    [InlineData("{1}")]
    [InlineData("{0")]
    [InlineData("{0} {")]
    [InlineData("{0} }")]
    public void AFaultyTemplateIsRefused(string template)
    {
        Exception? exception = null;

        Assert.ThrowsAny<Exception>(
            () => MessageTemplateProcessor.Default.Process(template, ["only value"], ref exception));
    }

    [Fact]
    public void AnExceptionAfterTheValuesBecomesThatOfTheEntry()
    {
        var (first, second) = (new IOException("first"), new IOException("second"));
        Exception? exception = null;

        var text = MessageTemplateProcessor.Default.Process("{0} failed", ["Saving", first, second], ref exception);

        Assert.Same(first, exception);
        Assert.Equal($"Saving failed\nDetected exception in incorrectly formatted log:\n{second}", text);
    }

    [Fact]
    public void CollectionsWithoutEndEnd()
    {
        var itself = new List<object>();
        itself.AddRange([1, itself, itself]);
        object deep = 1;
        for (var level = 0; level < 100_000; level++)
            deep = new[] { deep };

        Assert.Equal("[ { 1 } { ... } { ... } ]", PrintUtil.ConvertToString(itself));
        Assert.Contains("...", PrintUtil.ConvertToString(deep));
    }

    private sealed class Unprintable
    {
        public override string ToString() => throw new InvalidOperationException();
    }
}

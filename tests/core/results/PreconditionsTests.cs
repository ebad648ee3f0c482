using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Tests.Results;

[Collection(ProcessWide.Name)]
public sealed class PreconditionsTests : IDisposable
{
    private const string NotNull = "Precondition Failed! Object is null when it's supposed to be not null.";

    private readonly CapturedLog log = new();

    public void Dispose()
    {
        Preconditions.DisablePreconditionFailCallback();
        log.Dispose();
    }

    [Theory]
    [InlineData(null, $"{NotNull}")]
    [InlineData("", $"{NotNull}")]
    [InlineData("Id={0}, Name={1}", $"{NotNull} Id=7, Name=x")]
    [InlineData("no {{place}}", $"{NotNull} no {{place}}")]
    [InlineData("{ stray", $"{NotNull} {{ stray")]
    [InlineData("stray }", $"{NotNull} stray }}")]
    [InlineData("{5}", $"{NotNull} {{5}}")]
    public void AFailedCheckIsLoggedAndAnsweredInTheSameWords(string? message, string expected)
    {
        var result = Preconditions.NotNull(null, message, 7, "x");

        Assert.False(result);
        Assert.Equal(expected, result.ErrorMessage);
        Assert.Equal([$"Error: {expected}"], log.Lines);
    }

    [Fact]
    public void ACallbackHearsOfFailuresAndMayFailItself()
    {
        var heard = new List<string>();
        Preconditions.EnablePreconditionFailCallback(text =>
        {
            heard.Add(text);
            throw new InvalidOperationException();
        });

        Assert.True(Preconditions.NotNullOrEmpty(" "));
        Assert.False(Preconditions.NullStruct<int>(0));

        Assert.Equal(["Precondition Failed! Nullable struct is not null when it's supposed to be null."], heard);
    }

    [Fact]
    public void FailuresAreCollectedUpToALimit()
    {
        var checks = default(MultiPreconditions);
        Assert.Equal("", checks.ErrorMessage);
        Assert.True(checks.AsPreconditionsResult());

        for (var number = 1; number <= 20; number++)
            checks.NotNull(null, "#{0}", number);

        var lines = checks.ErrorMessage.Split('\n');
        Assert.False(checks.IsSuccessful);
        Assert.Equal(17, lines.Length);
        Assert.Equal($"{NotNull} #1;", lines[0]);
        Assert.Equal($"{NotNull} #16", lines[15]);
        Assert.Equal("4 additional error messages not included", lines[16]);
        Assert.Equal(20, log.Lines.Count);
    }

    [Theory]
    [InlineData(8192, 8192, 'x')]
    [InlineData(8193, 8192, '.')]
    public void ALongFailureIsCut(int length, int expectedLength, char expectedEnd)
    {
        var checks = default(MultiPreconditions);

        checks.CheckForFailure(new PreconditionsResult(new string('x', length)));

        Assert.Equal(expectedLength, checks.ErrorMessage.Length);
        Assert.Equal(expectedEnd, checks.ErrorMessage[^1]);
    }
}

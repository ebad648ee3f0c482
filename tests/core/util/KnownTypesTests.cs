/*
 * Checks how KnownTypes names types and that a type can be created by name once it has been added
 * there. The register is static, so an addition outlasts the test that made it.
 */
using Norvo.Core.JLogger;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class KnownTypesTests
{
    /// <summary>
    /// Type arguments are dropped, and nested classes are joined with dots.
    /// </summary>
    [Theory]
    [InlineData(typeof(Log<int>), "Norvo.Core.JLogger.Log")]
    [InlineData(typeof(Nested<string>.Inner), "Norvo.Core.Tests.Util.KnownTypesTests.Nested.Inner")]
    public void ANameHasNamespaceAndClassAndNothingElse(Type type, string expected) =>
        Assert.Equal(expected, KnownTypes.NameOf(type));

    [Fact]
    public void OnlyKnownTypesAreFoundAndMade()
    {
        const string name = "Norvo.Core.Tests.Util.KnownTypesTests.Part";
        // Holds only as long as no other test adds Part.
        Assert.False(JLoggerReflectionHelper.TryResolve<Part>(name, out _, 5));

        KnownTypes.Add(typeof(Part));

        Assert.True(JLoggerReflectionHelper.TryResolve<Part>(name, out var part, 5));
        Assert.Equal(5, part.Number);
        // Arguments that fit no constructor give false, not an exception.
        Assert.False(JLoggerReflectionHelper.TryResolve<Part>(name, out _, "five"));
    }

    private static class Nested<T>
    {
        public sealed class Inner;
    }

    private sealed class Part(int number)
    {
        public int Number => number;
    }
}

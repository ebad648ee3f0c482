/*
 * Checks how ReflectionHelper finds types, properties and static methods by name, limited to the
 * types in KnownTypes. Lookups answer with true or false instead of throwing. Since a failed
 * lookup is remembered, a type has to be registered before anyone asks for it, and the nested
 * classes here serve as the types to find.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class ReflectionHelperTests
{
    private static readonly string Name = KnownTypes.NameOf(typeof(Part));

    /// <summary>
    /// Runs before the first test, so that no lookup of Part can come before its registration.
    /// </summary>
    static ReflectionHelperTests() => KnownTypes.Add(typeof(Part));

    [Fact]
    public void Makes_known_types()
    {
        Assert.True(ReflectionHelper.TryResolve<IComparable<int>>(Name, out var part, 5));
        Assert.Equal(5, part.CompareTo(0));
        // Three ways to fail: no constructor takes a string, the constructor throws for -1, and a
        // Part is no string.
        Assert.False(ReflectionHelper.TryResolve<Part>(Name, out _, "no constructor"));
        Assert.False(ReflectionHelper.TryResolve<Part>(Name, out _, -1));
        Assert.False(ReflectionHelper.TryResolve<string>(Name, out _, 5));
    }

    [Fact]
    public void Finds_properties_and_methods()
    {
        Assert.True(ReflectionHelper.TryGetProperty<string>(Name, "Text", out var text));
        Assert.Equal("text", text);
        // The property is found although its type doesn't match; the value is then the default, 0.
        Assert.True(ReflectionHelper.TryGetProperty<int>(Name, "Text", out var number));
        Assert.Equal(0, number);
        Assert.False(ReflectionHelper.TryGetProperty<int>(Name, "Missing", out _));
        Assert.True(ReflectionHelper.TryResolveStaticMethod(Name, "Twice", out var method));
        Assert.Equal(6, method.Invoke(null, [3]));
        Assert.False(ReflectionHelper.TryResolveStaticMethod("Missing", "Twice", out _));
    }

    [Fact]
    public void Finds_only_what_is_known_at_the_first_question()
    {
        var name = KnownTypes.NameOf(typeof(Late));
        Assert.False(ReflectionHelper.TryResolveType("System.String", out _));
        Assert.False(ReflectionHelper.TryResolveType(name, out _));
        KnownTypes.Add(typeof(Late));
        // Late is known by now, but the earlier miss still stands. No other test may ask for or
        // add this type.
        Assert.False(ReflectionHelper.TryResolveType(name, out _));
    }

    private sealed class Part(int value) : IComparable<int>
    {
        private readonly int value = value >= 0 ? value : throw new ArgumentOutOfRangeException(nameof(value));

        public static string Text => "text";

        public static int Twice(int value) => 2 * value;

        /// <summary>
        /// Multiplying by the value makes it visible through the interface: 5 compared with 0 gives
        /// 1 * 5 = 5.
        /// </summary>
        public int CompareTo(int other) => value.CompareTo(other) * value;
    }

    private sealed class Late;
}

using System.Globalization;

namespace Tqv.Game.Core.Models;

/// <summary>Tells two copies of a puzzle apart, a line for each difference, and prints one of them.</summary>
internal static class Differences
{
    public static void Add(List<string> diffs, string name, object? first, object? second)
    {
        if (!Equals(first, second))
            diffs.Add(string.Create(CultureInfo.InvariantCulture, $"{name}: {first} --> {second}"));
    }

    /// <summary>Compares two lists of the same names.</summary>
    public static void Add(
        List<string> diffs, (string Name, object? Value)[] first, (string Name, object? Value)[] second)
    {
        foreach (var ((name, value1), (_, value2)) in first.Zip(second))
            Add(diffs, name, value1, value2);
    }

    public static void Dump(TextWriter writer, string indent, (string Name, object? Value)[] fields)
    {
        foreach (var (name, value) in fields)
            writer.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{indent}{name}:\t{value}"));
    }
}

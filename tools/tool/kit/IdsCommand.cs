/*
 * Lists the predefined values of two identifier types with their numbers. PredefinedOf collects
 * them by reflection, and Print sorts and writes them.
 */
using System.Reflection;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class IdsCommand
{
    public static readonly ToolCommand Command = new("ids", "", "the numbers of all networks and clients", _ =>
    {
        Print("networks", PredefinedOf<Snid>().Select(each => ((int)each, each.ToString())));
        Print("clients", PredefinedOf<ClientId>().Select(each => ((int)each, each.ToString())));
        return 0;
    });

    /// <summary>
    /// Each public static field of T must itself hold a T, or the cast throws. Distinct merges
    /// fields with equal values.
    /// </summary>
    private static IEnumerable<T> PredefinedOf<T>() =>
        typeof(T).GetFields(BindingFlags.Public | BindingFlags.Static)
            .Select(field => (T)field.GetValue(null)!)
            .Distinct();

    private static void Print(string title, IEnumerable<(int Number, string? Name)> ids)
    {
        Console.WriteLine(title);
        // Tuples sort by number first, then by name.
        foreach (var (number, name) in ids.Order())
            Console.WriteLine($"{number,5} {name}");
    }
}

namespace LocalBackend.Puzzles.Making;

/// <summary>Chance that falls the same way on every machine and in every version.</summary>
internal sealed class Dice(ulong seed)
{
    private ulong state = seed;

    /// <summary>The same text has the same number everywhere.</summary>
    public static ulong NumberOf(string text)
    {
        var number = 14695981039346656037;
        foreach (var character in text)
            number = (number ^ character) * 1099511628211;
        return Mix(number);
    }

    /// <summary>A number from 0 to <paramref name="limit"/> - 1.</summary>
    public int Next(int limit)
    {
        state += 0x9E3779B97F4A7C15;
        return (int)((Mix(state) >> 32) * (ulong)limit >> 32);
    }

    public void Shuffle<T>(Span<T> items)
    {
        for (var last = items.Length - 1; last > 0; last--)
        {
            var other = Next(last + 1);
            (items[last], items[other]) = (items[other], items[last]);
        }
    }

    private static ulong Mix(ulong number)
    {
        number = (number ^ number >> 30) * 0xBF58476D1CE4E5B9;
        number = (number ^ number >> 27) * 0x94D049BB133111EB;
        return number ^ number >> 31;
    }
}

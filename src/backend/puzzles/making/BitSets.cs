/*
 * Packs a set of numbers from 0 up into 64-bit blocks: number n is bit n % 64 of block n / 64, so
 * 70 is bit 6 of block 1. The caller owns the span, whose size in blocks comes from LengthFor, and
 * must keep numbers within it.
 */
using System.Numerics;

namespace LocalBackend.Puzzles.Making;

/// <summary>Sets of small numbers, kept as bits in spans.</summary>
internal static class BitSets
{
    public static int LengthFor(int numbers) => (numbers + 63) / 64;

    /// <summary>
    /// Shifting a ulong uses only the low six bits of the count, so &gt;&gt; 70 acts as &gt;&gt; 6
    /// and no remainder has to be taken.
    /// </summary>
    public static bool Has(ReadOnlySpan<ulong> set, int number) => (set[number >> 6] >> number & 1) != 0;

    public static void Add(Span<ulong> set, int number) => set[number >> 6] |= 1UL << number;

    public static void Remove(Span<ulong> set, int number) => set[number >> 6] &= ~(1UL << number);

    public static int Count(ReadOnlySpan<ulong> set)
    {
        var count = 0;
        foreach (var bits in set)
            count += BitOperations.PopCount(bits);
        return count;
    }

    /// <summary>
    /// Runs over the blocks of set, so other must have at least as many.
    /// </summary>
    public static int CountOfBoth(ReadOnlySpan<ulong> set, ReadOnlySpan<ulong> other)
    {
        var count = 0;
        for (var index = 0; index < set.Length; index++)
            count += BitOperations.PopCount(set[index] & other[index]);
        return count;
    }

    public static bool Overlap(ReadOnlySpan<ulong> set, ReadOnlySpan<ulong> other)
    {
        for (var index = 0; index < set.Length; index++)
        {
            if ((set[index] & other[index]) != 0)
                return true;
        }
        return false;
    }

    public static int First(ReadOnlySpan<ulong> set)
    {
        for (var index = 0; index < set.Length; index++)
        {
            if (set[index] != 0)
                return index * 64 + BitOperations.TrailingZeroCount(set[index]);
        }
        return -1;
    }
}

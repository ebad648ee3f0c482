/*
 * Wraps an id so that null, "", "0" and "1" all end up as a null Value, the same as in a default
 * Snuid.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Mvt.Services.Common;

/// <summary>A person's id on a social network, or null.</summary>
public readonly record struct Snuid : IComparable<Snuid>
{
    public Snuid(string? snuid)
    {
        MultiPreconditions preconditions = default;
        preconditions.NotNullOrEmpty(snuid);
        preconditions.True(snuid != "0", "'0' is invalid Snuid");
        preconditions.True(snuid != "1", "'1' is invalid Snuid");
        // A refused id leaves null behind, so callers look at Value. Only the exact texts are
        // refused: "00" passes.
        Value = preconditions.IsSuccessful ? snuid : null;
    }

    public string? Value { get; }

    /// <summary>
    /// Ordinal like the equality of the record, with null before any text.
    /// </summary>
    public int CompareTo(Snuid other) => string.CompareOrdinal(Value, other.Value);

    public override string ToString() => Value ?? "not set";

    public static bool operator <(Snuid left, Snuid right) => left.CompareTo(right) < 0;
    public static bool operator >(Snuid left, Snuid right) => left.CompareTo(right) > 0;
    public static bool operator <=(Snuid left, Snuid right) => left.CompareTo(right) <= 0;
    public static bool operator >=(Snuid left, Snuid right) => left.CompareTo(right) >= 0;
}

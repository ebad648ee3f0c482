namespace Norvo.Mvt.Services.Common;

/// <summary>The account of a person, the same in all apps. Whatever is no positive number gives 0, which is nobody, and
/// a failed check in the log.</summary>
public readonly record struct Juid : IComparable<Juid>
{
    private const string Rule = "juid > 0";

    public Juid(long juid) => Value = AccountNumber.Check(juid, Rule);

    public Juid(string? juid) => Value = AccountNumber.Parse(juid, Rule);

    public long Value { get; }

    public int CompareTo(Juid other) => Value.CompareTo(other.Value);

    public override string ToString() => AccountNumber.Write(Value);

    public static bool operator <(Juid left, Juid right) => left.Value < right.Value;
    public static bool operator >(Juid left, Juid right) => left.Value > right.Value;
    public static bool operator <=(Juid left, Juid right) => left.Value <= right.Value;
    public static bool operator >=(Juid left, Juid right) => left.Value >= right.Value;
}

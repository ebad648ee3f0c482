namespace Norvo.Mvt.Services.Common;

/// <summary>A player in one app. Whatever is no positive number gives 0, which is nobody, and a failed check in the
/// log.</summary>
public readonly record struct Pid : IComparable<Pid>
{
    private const string Rule = "pid > 0";

    public Pid(long pid) => Value = AccountNumber.Check(pid, Rule);

    public Pid(string? pid) => Value = AccountNumber.Parse(pid, Rule);

    public long Value { get; }

    public static Pid FromJuid(Juid juid) => new(juid.Value);

    public Juid ToJuid() => new(Value);

    public int CompareTo(Pid other) => Value.CompareTo(other.Value);

    public override string ToString() => AccountNumber.Write(Value);

    public static bool operator <(Pid left, Pid right) => left.Value < right.Value;
    public static bool operator >(Pid left, Pid right) => left.Value > right.Value;
    public static bool operator <=(Pid left, Pid right) => left.Value <= right.Value;
    public static bool operator >=(Pid left, Pid right) => left.Value >= right.Value;
}

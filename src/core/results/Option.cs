/*
 * Wraps a reference that may be absent in a struct, so that callers chain Map, FlatMap and Filter
 * instead of testing for null. IsSet alone decides whether a value is there, and the default
 * struct is the empty option. Equality, hash code and ValueComparer look only at Value.
 */
using System.Collections;
using System.Diagnostics.CodeAnalysis;

namespace Norvo.Core.Util;

/// <summary>
/// Lets code ask for emptiness without knowing the type argument.
/// </summary>
public interface IOption : IEnumerable
{
    bool IsEmpty { get; }
}

/// <summary>A reference that is there or not. Equality compares the values alone, so an empty option equals one that
/// holds null.</summary>
public readonly struct Option<T> : IOption, IEnumerable<T>, IEquatable<Option<T>>
    where T : class
{
    private Option(bool isSet, T? value)
    {
        IsSet = isSet;
        Value = value;
    }

    public static ValueEqualityComparer ValueComparer { get; } = new();

    /// <summary>
    /// Tells the compiler's null analysis that Value is usable after this test; nothing checks that
    /// at run time.
    /// </summary>
    [MemberNotNullWhen(true, nameof(Value), nameof(ValueOrDefault))]
    public bool IsSet { get; }

    public T? Value { get; }

    [MemberNotNullWhen(false, nameof(Value), nameof(ValueOrDefault))]
    public bool IsEmpty => !IsSet;

    public T? ValueOrDefault => Value;

    public static Option<T> Some(T value) => new(true, value);

    public static Option<T> None() => default;

    /// <summary>
    /// Turns null into the empty option, whereas Some stores what it gets without a test.
    /// </summary>
    public static Option<T> Create(T? value) => value is null ? None() : Some(value);

    public T ValueOrElse(T fallback) => IsSet ? Value : fallback;

    /// <summary>
    /// The mapper runs only on a set option, and its result is wrapped untested. FlatMap together
    /// with Create suits a mapper that may return null.
    /// </summary>
    public Option<TU> Map<TU>(Func<T, TU> mapper)
        where TU : class => IsSet ? Option<TU>.Some(mapper(Value)) : Option<TU>.None();

    public Option<TU> FlatMap<TU>(Func<T, Option<TU>> mapper)
        where TU : class => IsSet ? mapper(Value) : Option<TU>.None();

    /// <summary>
    /// A null dictionary and a missing key both give an empty option.
    /// </summary>
    public Option<TU> FlatLookup<TU>(IReadOnlyDictionary<T, TU>? dictionary)
        where TU : class =>
        IsSet && dictionary is not null && dictionary.TryGetValue(Value, out var found)
            ? Option<TU>.Some(found)
            : Option<TU>.None();

    public Option<T> Filter(Func<T, bool> predicate) => Exists(predicate) ? this : None();

    public bool Exists(Func<T, bool> predicate) => IsSet && predicate(Value);

    public bool Contains(Func<T, bool> predicate) => Exists(predicate);

    public bool Contains(T? expectedValue) => IsSet && Equals(Value, expectedValue);

    /// <summary>
    /// Yields one element or none, so an option works in foreach and LINQ.
    /// </summary>
    public IEnumerator<T> GetEnumerator()
    {
        if (IsSet)
            yield return Value;
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public override string ToString() => IsSet ? FormattableString.Invariant($"Some({Value})") : "None";

    public bool Equals(Option<T> other) => EqualityComparer<T>.Default.Equals(Value, other.Value);

    public override bool Equals(object? obj) => obj is Option<T> other && Equals(other);

    /// <summary>
    /// Zero for a null Value keeps equal options on equal hash codes.
    /// </summary>
    public override int GetHashCode() => Value?.GetHashCode() ?? 0;

    /// <summary>
    /// The left side has to be a boxed option of the same type: null or a bare T compares as
    /// unequal, even to an empty option.
    /// </summary>
    public static bool operator ==(object? left, Option<T> right) => left is Option<T> option && option.Equals(right);

    public static bool operator !=(object? left, Option<T> right) => !(left == right);

    public sealed class ValueEqualityComparer : IEqualityComparer<Option<T>>
    {
        public bool Equals(Option<T> x, Option<T> y) => x.Equals(y);

        public int GetHashCode(Option<T> obj) => obj.GetHashCode();
    }
}

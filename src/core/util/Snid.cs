/*
 * Pairs a network's number with a name, and keeps a register, shared by the whole process, of the
 * name each number got first. The constructor enters its name there if the number is new, yet the
 * value itself keeps the name it was given. GetOrCreateSnid asks the register first, so its
 * callers get the established name. Equality, hash code, order and conversion look at the number
 * alone.
 */
using System.Collections.Concurrent;
using Norvo.Core.ErrorHandling;
using Norvo.Core.JLogger;

namespace Norvo.Core.Util;

/// <summary>The network that an account belongs to. The number alone counts; the name is for people.</summary>
public readonly struct Snid : IEquatable<Snid>, IComparable<Snid>
{
    /// <summary>
    /// Must stay above the networks: static fields are initialised in textual order, and the
    /// constructor of each network writes to this register.
    /// </summary>
    private static readonly ConcurrentDictionary<int, string?> Names = new();

    public static readonly Snid Facebook = new(1, "Facebook");
    public static readonly Snid Twitter = new(13, "Twitter");
    public static readonly Snid Norvo = new(18, "Norvo");
    public static readonly Snid Email = new(19, "Email");
    public static readonly Snid GooglePlus = new(21, "GooglePlus");
    public static readonly Snid GoogleGames = new(39, "GoogleGames");
    public static readonly Snid Anonymous = new(24, "Anonymous");
    public static readonly Snid WindowsPhone = new(33, "WindowsPhone");
    public static readonly Snid AppleGameCenter = new(36, "AppleGameCenter");
    public static readonly Snid Steam = new(37, "Steam");
    public static readonly Snid AmazonGameCircle = new(38, "AmazonGameCircle");
    public static readonly Snid EmailLogin = new(40, "EmailLogin");
    /// <summary>
    /// A second name for number 40, so it prints as "EmailLogin". It must follow EmailLogin, or it
    /// would copy a value not yet set.
    /// </summary>
    public static readonly Snid NorvoLogin = EmailLogin;
    public static readonly Snid WuxGameAccount = new(47, "WuxGameAccount");
    public static readonly Snid NorvoTurkey = new(48, "NorvoTurkey");
    public static readonly Snid WuxUserAccount = new(51, "WuxUserAccount");
    public static readonly Snid SignInWithApple = new(54, "SignInWithApple");
    public static readonly Snid Line = new(56, "Line");
    public static readonly Snid SignInWithGoogle = new(65, "SignInWithGoogle");
    public static readonly Snid DirectAPKPhone = new(521, "DirectAPKPhone");
    public static readonly Snid DirectAPKTablet = new(522, "DirectAPKTablet");

    private readonly int value;
    /// <summary>
    /// Null in default(Snid), which skips the constructor, or when the constructor was given null.
    /// </summary>
    private readonly string? name;

    /// <summary>The first name that a number gets in this process stays in the register.</summary>
    public Snid(int value, string? name)
    {
        // Leaves an existing entry alone: new Snid(18, "X") prints "X", but number 18 stays
        // registered as "Norvo".
        Names.TryAdd(value, name);
        this.value = value;
        this.name = name;
    }

    /// <summary>The network under the name by which it is known already, or else under this one.</summary>
    public static Snid GetOrCreateSnid(int value, string? name)
    {
        const string problem = "Null or Empty name argument when trying to create new Snid";
        // The check below tests the name found, not the one passed in, so number 18 with a null
        // name still gives "Norvo".
        var known = Names.GetValueOrDefault(value, name);
        if (Preconditions.NotNullOrEmpty(known, problem))
            return new Snid(value, known);
        Log<Snid>.Warn(problem);
        // Callers get a value with the right number even without a usable name, so comparisons
        // still work.
        return new Snid(value, "InvalidSnidName");
    }

    public bool Equals(Snid other) => value == other.value;
    public override bool Equals(object? obj) => obj is Snid other && Equals(other);
    public override int GetHashCode() => value;
    public override string? ToString() => name;
    public int CompareTo(Snid other) => value.CompareTo(other.value);

    public static bool operator ==(Snid left, Snid right) => left.value == right.value;
    public static bool operator !=(Snid left, Snid right) => left.value != right.value;
    public static bool operator <(Snid left, Snid right) => left.value < right.value;
    public static bool operator >(Snid left, Snid right) => left.value > right.value;
    public static bool operator <=(Snid left, Snid right) => left.value <= right.value;
    public static bool operator >=(Snid left, Snid right) => left.value >= right.value;

    /// <summary>
    /// Explicit, unlike the conversion of ClientId, so a network becomes a plain number only
    /// through a cast.
    /// </summary>
    public static explicit operator int(Snid snid) => snid.value;
}

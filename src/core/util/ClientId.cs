/*
 * Pairs a client's number with a name to display. Equality, hash code, order and the conversion to
 * int all read the number, so two values with different names can be equal. The fields hold the
 * known kinds, while the public constructor admits further numbers and makes up a name where none
 * is given.
 */
using Norvo.Core.ErrorHandling;

namespace Norvo.Core.Util;

/// <summary>The kind of client a player uses. The number alone counts; the name is for people.</summary>
public readonly struct ClientId : IEquatable<ClientId>, IComparable<ClientId>
{
    /// <summary>
    /// Not the same as default(ClientId), whose number is 0.
    /// </summary>
    public static readonly ClientId Unknown = new(-1, "Unknown");
    public static readonly ClientId Web = new(1, "Web");
#pragma warning disable IDE1006 // These devices write themselves so.
    public static readonly ClientId iPhone = new(2, "iPhone");
    public static readonly ClientId iPad = new(25, "iPad");
#pragma warning restore IDE1006
    public static readonly ClientId AndroidPhone = new(3, "AndroidPhone");
    public static readonly ClientId AndroidTablet = new(13, "AndroidTablet");
    public static readonly ClientId Kindle = new(24, "Kindle");
    public static readonly ClientId PC = new(273, "PC");
    public static readonly ClientId MAC = new(274, "MAC");
    public static readonly ClientId ArmMAC = new(275, "ArmMAC");
    public static readonly ClientId WebGLFacebook = new(438, "WebGLFacebook");
    public static readonly ClientId Desktop = new(348, "Desktop");
    public static readonly ClientId NorvoConnectAndroidTablet = new(514, "NorvoConnectAndroidTablet");
    public static readonly ClientId NorvoConnectAndroidPhone = new(515, "NorvoConnectAndroidPhone");
    public static readonly ClientId NorvoDirectAPKPhone = new(521, "NorvoDirectAPKPhone");
    public static readonly ClientId NorvoDirectAPKTablet = new(522, "NorvoDirectAPKTablet");

    private readonly int value;
    /// <summary>
    /// Null only in default(ClientId), which skips the constructor; ToString then returns null.
    /// </summary>
    private readonly string? name;

    public ClientId(int value, string? name)
    {
        this.value = value;
        // A failed precondition answers false here, so construction goes on: number 99 with a null
        // name is shown as "Unknown (99)".
        this.name = Preconditions.NotNullOrEmpty(name, "name") ? name : $"Unknown ({value})";
    }

    public bool Equals(ClientId other) => value == other.value;
    public override bool Equals(object? obj) => obj is ClientId other && Equals(other);
    public override int GetHashCode() => value;
    public override string? ToString() => name;
    /// <summary>
    /// Sorts by number, not by declaration: AndroidTablet (13) comes before iPad (25).
    /// </summary>
    public int CompareTo(ClientId other) => value.CompareTo(other.value);

    public static bool operator ==(ClientId left, ClientId right) => left.value == right.value;
    public static bool operator !=(ClientId left, ClientId right) => left.value != right.value;
    public static bool operator <(ClientId left, ClientId right) => left.value < right.value;
    public static bool operator >(ClientId left, ClientId right) => left.value > right.value;
    public static bool operator <=(ClientId left, ClientId right) => left.value <= right.value;
    public static bool operator >=(ClientId left, ClientId right) => left.value >= right.value;

    /// <summary>
    /// Being implicit, this lets a client stand wherever an int is expected, even in client == 2.
    /// The way back needs the constructor.
    /// </summary>
    public static implicit operator int(ClientId client) => client.value;
}

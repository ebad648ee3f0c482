namespace Norvo.Core.JsonUtil;

/// <summary>A text inside a JSON document, between its quotes. It is decoded only when somebody asks for it; a wrong
/// escape is an <see cref="ArgumentException"/> then.</summary>
public readonly struct JsonString(string text, int offset, int length) : IEquatable<string>, IEquatable<JsonString>
{
    public JsonString(string text) : this(text, 0, text.Length) { }

    public string BaseString { get; } = text;
    public int Offset { get; } = offset;

    /// <summary>The characters as they are written, escapes included.</summary>
    public int EscapedLength { get; } = length;

    public bool IsEmpty => EscapedLength == 0;

    public int Length
    {
        get
        {
            var length = 0;
            for (var position = Offset; position < End; length++)
                Decode(ref position);
            return length;
        }
    }

    private int End => Offset + EscapedLength;
    private ReadOnlySpan<char> Escaped => BaseString.AsSpan(Offset, EscapedLength);
    private bool IsPlain => !Escaped.Contains('\\');

    public override string ToString()
    {
        if (IsEmpty)
            return "";
        if (IsPlain)
            return EscapedLength == BaseString.Length ? BaseString : Escaped.ToString();
        return string.Create(Length, this, (characters, text) =>
        {
            var position = text.Offset;
            foreach (ref var character in characters)
                character = text.Decode(ref position);
        });
    }

    public bool Equals(string? other)
    {
        if (other is null || IsPlain)
            return other is not null && Escaped.SequenceEqual(other);
        var position = Offset;
        foreach (var character in other)
        {
            if (position == End || Decode(ref position) != character)
                return false;
        }
        return position == End;
    }

    /// <summary>Compares the texts as they are written: one that is escaped differently is another.</summary>
    public bool Equals(JsonString other) => Escaped.SequenceEqual(other.Escaped);

    public override bool Equals(object? obj) => obj switch
    {
        string text => Equals(text),
        JsonString text => Equals(text),
        _ => false,
    };

    public override int GetHashCode()
    {
        var hash = 1;
        for (var position = Offset; position < End;)
            hash = unchecked(hash * 33 + Decode(ref position));
        return hash == 0 ? 1 : hash;
    }

    public static bool operator ==(JsonString left, string? right) => left.Equals(right);
    public static bool operator !=(JsonString left, string? right) => !left.Equals(right);
    public static bool operator ==(string? left, JsonString right) => right.Equals(left);
    public static bool operator !=(string? left, JsonString right) => !right.Equals(left);
    public static bool operator ==(JsonString left, JsonString right) => left.Equals(right);
    public static bool operator !=(JsonString left, JsonString right) => !left.Equals(right);

    /// <summary>The character at the position, which moves behind it.</summary>
    private char Decode(ref int position)
    {
        var character = BaseString[position++];
        if (character != '\\')
            return character;

        var escape = position < End ? BaseString[position++] : '\0';
        if (escape != 'u')
        {
            return JsonText.Unescape(escape)
                ?? throw Invalid($"Invalid escape sequence '{escape}' at pos ", position - 1);
        }

        var digits = BaseString.AsSpan(position, Math.Min(4, End - position));
        if (JsonText.CountHexDigits(digits) is var count and < 4)
            throw Invalid("Invalid hex character at position ", position + count);
        position += 4;
        return JsonText.ParseHexDigits(digits);
    }

    private ArgumentException Invalid(string message, int position) =>
        new($"{message}{position}.  String: {TextLocation.Excerpt(BaseString, position)}");
}

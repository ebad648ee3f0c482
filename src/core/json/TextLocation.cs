namespace Norvo.Core.JsonUtil;

/// <summary>A place in a text, for people who look for an error there. Lines and columns count from 0.</summary>
public sealed class TextLocation
{
    private TextLocation(string text, int position, int column, int line, string context)
    {
        Text = text;
        Position = position;
        Column = column;
        Line = line;
        Context = context;
    }

    public string Text { get; }
    public int Position { get; }
    public int Column { get; }
    public int Line { get; }

    /// <summary>What stands around the place, which a caret marks.</summary>
    public string Context { get; }

    public static TextLocation Create(string text, int offset, int position, int contextSize)
    {
        var before = text.AsSpan(offset, position - offset);
        return new TextLocation(text, position, column: before.Length - 1 - before.LastIndexOf('\n'),
            line: before.Count('\n'), Excerpt(text, offset, position, contextSize));
    }

    public override string ToString() => FormattableString.Invariant($"({Column},{Line}) {Context}");

    /// <summary>The text around a place. Messages carry this and never the whole text, which may hold
    /// secrets.</summary>
    internal static string Excerpt(string text, int position) => Excerpt(text, 0, position, 32);

    private static string Excerpt(string text, int offset, int position, int size)
    {
        var before = text[Math.Max(position - size, offset)..position];
        var after = text[position..Math.Min(position + size, text.Length)];
        return $"{before}^{after}".Replace('\n', ' ').Replace('\t', ' ').Replace('\r', ' ');
    }
}

namespace Engine;

/// <summary>Text whose characters are measured, so that breaking it into lines is only adding.</summary>
internal sealed class MeasuredText
{
    /// <summary>Numbers added up in another order must not move a word to the next line.</summary>
    public const float Tolerance = 0.05f;

    private readonly string text;
    private readonly TextStyle style;
    private readonly FontFace face;
    private readonly List<TextPiece> pieces = [];
    private readonly float[] advances;

    public MeasuredText(IReadOnlyList<TextRun> runs, TextStyle style)
    {
        this.style = style;
        face = Fonts.Get(style.Weight, style.Italic);
        text = runs.Count == 1 ? runs[0].Text : string.Concat(runs.Select(run => run.Text));
        advances = new float[text.Length];
        var start = 0;
        foreach (var run in runs)
        {
            foreach (var line in run.Text.Split('\n'))
            {
                Add(run, line, start);
                start += line.Length + 1;
            }
            start--;
        }
    }

    /// <summary>What stands for the rest of a text that is cut.</summary>
    public ShapedText Ellipsis => face.Shape("…", fixedDigits: false);

    /// <summary>Lines of at most this width. <paramref name="splitsWord"/> tells that a word was longer than a
    /// line.</summary>
    public List<TextLine> Break(float width, out bool splitsWord)
    {
        splitsWord = false;
        var lines = new List<TextLine>();
        for (var start = 0; start <= text.Length; start++)
        {
            var end = LineBreakAfter(start);
            do
            {
                var next = EndOfLine(start, end, width, ref splitsWord);
                lines.Add(Line(start, next));
                start = next;
            }
            while (start < end);
        }
        return lines;
    }

    /// <summary>The line with as many of its letters, and of those after it, as leave room for "…".</summary>
    public TextLine Cut(TextLine line, float width)
    {
        var x = 0f;
        var end = line.Start;
        var dots = 0f;
        foreach (var piece in PiecesWithin(line.Start, LineBreakAfter(line.Start)))
        {
            dots = Ellipsis.Advances[0] * piece.Size;
            // One letter stays even in a box that is too narrow for it; those without room belong to the one before.
            while (end < piece.End
                && (end == line.Start || advances[end] == 0 || x + advances[end] + dots <= width + Tolerance))
                x += advances[end++];
            if (end < piece.End)
                break;
        }
        end = WithoutSpaces(line.Start, end);
        return line with { End = end, Width = WidthOf(line.Start, end) + dots, IsCut = true };
    }

    /// <summary>The pieces that have characters from start to end.</summary>
    public IEnumerable<TextPiece> PiecesWithin(int start, int end) =>
        pieces.Where(piece => piece.Start < end && piece.End > start);

    public float WidthOf(int start, int end)
    {
        var width = 0f;
        foreach (var advance in advances.AsSpan(start, end - start))
            width += advance;
        return width;
    }

    /// <summary>From the start of a line to a character, which may lie within a ligature.</summary>
    public float Distance(int start, int index)
    {
        var first = index;
        while (first > start && first < text.Length && advances[first] == 0)
            first--;
        if (first == index)
            return WidthOf(start, index);
        var next = index;
        while (next < text.Length && advances[next] == 0)
            next++;
        return WidthOf(start, first) + advances[first] * (index - first) / (next - first);
    }

    private void Add(TextRun run, string line, int start)
    {
        if (line.Length == 0)
            return;
        var size = run.Size ?? style.Size;
        if (run.Picture is { } picture)
        {
            advances[start] = picture.IsReady ? picture.Size.Width / picture.Size.Height * size : size;
            pieces.Add(new(start, start + line.Length, run, size, null));
            return;
        }
        var face = Fonts.Get(run.Weight ?? style.Weight, run.Italic ?? style.Italic);
        var shape = face.Shape(line, style.FixedDigits);
        if (shape.IsComplete || style.OwnFontOnly)
            Add(shape);
        else
            foreach (var (part, other) in OtherFonts.Divide(line, face))
                Add(other.Shape(part, style.FixedDigits));

        void Add(ShapedText shape)
        {
            var end = start + shape.Advances.Length;
            pieces.Add(new(start, end, run, size, shape));
            foreach (var advance in shape.Advances)
                advances[start++] = advance * size;
        }
    }

    private int EndOfLine(int start, int end, float width, ref bool splitsWord)
    {
        var x = 0f;
        var word = start;
        for (var at = start; at < end; at++)
        {
            if (at > start && BeginsWord(at))
                word = at;
            x += advances[at];
            if (x <= width + Tolerance || IsSpace(text[at]))
                continue;
            if (word > start)
                return word;
            // Characters without room of their own belong to the one before.
            if (at == start || advances[at] == 0)
                continue;
            splitsWord = true;
            return at;
        }
        return end;
    }

    private TextLine Line(int start, int end)
    {
        var size = style.Size;
        foreach (var piece in PiecesWithin(start, end))
            if (piece.Shape is not null)
                size = Math.Max(size, piece.Size);
        var height = size * style.LineHeight;
        var baseline = (height + (face.Ascent - face.Descent) * size) / 2;
        return new(start, end, 0, 0, WidthOf(start, WithoutSpaces(start, end)), height, baseline);
    }

    private int LineBreakAfter(int start)
    {
        var end = text.IndexOf('\n', start);
        return end < 0 ? text.Length : end;
    }

    private int WithoutSpaces(int start, int end)
    {
        while (end > start && IsSpace(text[end - 1]))
            end--;
        return end;
    }

    private bool BeginsWord(int at) =>
        !IsSpace(text[at]) && IsSpace(text[at - 1])
        || text[at - 1] is '-' or '–' or '—' && char.IsLetter(text[at]);

    /// <summary>Where a line may end: not at the spaces that hold words together.</summary>
    private static bool IsSpace(char character) =>
        character is '\u200B' || char.IsWhiteSpace(character) && character is not ('\u00A0' or '\u2007' or '\u202F');
}

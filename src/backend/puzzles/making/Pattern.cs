namespace LocalBackend.Puzzles.Making;

/// <summary>The black and white squares of a grid and the slots that follow from them: Across before Down, both by
/// ascending number.</summary>
public sealed class Pattern
{
    public const char Black = '.';

    private readonly bool[] isWhite;

    /// <param name="cells">Row after row; a full stop is black and everything else white.</param>
    public Pattern(int width, string cells)
    {
        Width = width;
        isWhite = [.. cells.Select(cell => cell != Black)];
        Key = string.Concat(isWhite.Select(white => white ? '-' : Black));

        var across = new List<Slot>();
        var down = new List<Slot>();
        var number = 0;
        for (var square = 0; square < isWhite.Length; square++)
        {
            if (!isWhite[square])
                continue;
            var startsAcross = !IsWhite(square, -1) && IsWhite(square, 1);
            var startsDown = !IsWhite(square, -Width) && IsWhite(square, Width);
            if (startsAcross || startsDown)
                number++;
            if (startsAcross)
                across.Add(new Slot(number, true, SquaresFrom(square, 1)));
            if (startsDown)
                down.Add(new Slot(number, false, SquaresFrom(square, Width)));
        }
        Slots = [.. across, .. down];
    }

    public int Width { get; }

    public int Height => isWhite.Length / Width;

    public int Squares => isWhite.Length;

    public IReadOnlyList<Slot> Slots { get; }

    /// <summary>The same squares are black after half a turn.</summary>
    public bool IsSymmetric => isWhite.SequenceEqual(isWhite.Reverse());

    public bool IsConnected
    {
        get
        {
            var first = Array.IndexOf(isWhite, true);
            if (first < 0)
                return false;
            var seen = new bool[Squares];
            seen[first] = true;
            var open = new Stack<int>([first]);
            while (open.TryPop(out var square))
            {
                foreach (var step in (ReadOnlySpan<int>)[1, -1, Width, -Width])
                {
                    if (!IsWhite(square, step) || seen[square + step])
                        continue;
                    seen[square + step] = true;
                    open.Push(square + step);
                }
            }
            return seen.SequenceEqual(isWhite);
        }
    }

    public bool IsWhiteAt(int square) => isWhite[square];

    /// <summary>The black squares as text: two grids with the same key look the same before they are filled.</summary>
    public string Key { get; }

    /// <summary>The slot that lies in this one's place after half a turn.</summary>
    public int Opposite(int slot)
    {
        var first = Squares - 1 - Slots[slot].Squares[^1];
        return Enumerable.Range(0, Slots.Count).First(other =>
            Slots[other].IsAcross == Slots[slot].IsAcross && Slots[other].Squares[0] == first);
    }

    public Pattern Mirrored() => Rearranged((row, column) => row * Width + Width - 1 - column);

    public Pattern Transposed() => Rearranged((row, column) => column * Width + row);

    private Pattern Rearranged(Func<int, int, int> source) => new(Width, string.Concat(
        Enumerable.Range(0, Squares).Select(square => Key[source(square / Width, square % Width)])));

    private int[] SquaresFrom(int square, int step)
    {
        var squares = new List<int> { square };
        for (; IsWhite(square, step); square += step)
            squares.Add(square + step);
        return [.. squares];
    }

    /// <summary>Whether the square one step on is white; beyond the edge it is not.</summary>
    private bool IsWhite(int square, int step)
    {
        var next = square + step;
        var staysInRow = step is not (1 or -1) || next / Width == square / Width;
        return next >= 0 && next < isWhite.Length && staysInRow && isWhite[next];
    }
}

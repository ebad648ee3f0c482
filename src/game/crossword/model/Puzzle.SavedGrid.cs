using System.Text;

namespace Tqv.Game.Core.Models;

public sealed partial class Puzzle
{
    /// <summary>Windows-1252 with "?" for what it lacks, so that every character is one byte.</summary>
    public static Encoding GridTextEncoding { get; } = CodePagesEncodingProvider.Instance.GetEncoding(1252,
        new EncoderReplacementFallback("?"), DecoderFallback.ReplacementFallback)!;

    /// <summary>The grid as it is stored: shape, solution, and all that the player did.</summary>
    public byte[] PackGrid()
    {
        var stream = new MemoryStream(2 * Height * Width);
        PackGrid(stream);
        return stream.ToArray();
    }

    public void PackGrid(Stream stream)
    {
        stream.WriteByte(checked((byte)Height));
        stream.WriteByte(checked((byte)Width));
        foreach (var cell in Grid)
            if (cell is null)
                stream.WriteByte(0);
            else
                cell.PackCell(stream, GridTextEncoding);
    }

    /// <exception cref="ArgumentOutOfRangeException">The data ends too early.</exception>
    public static GridCell?[,] UnpackGrid(byte[] gridData)
    {
        ReadOnlySpan<byte> data = gridData;
        var size = SavedCell.Take(ref data, 2);
        var grid = new GridCell?[size[0], size[1]];
        for (var row = 0; row < grid.GetLength(0); row++)
        for (var column = 0; column < grid.GetLength(1); column++)
            grid[row, column] = SavedCell.Read(row, column, ref data, GridTextEncoding);
        return grid;
    }
}

/*
 * Turns a white square into bytes and back. Write packs the state into one flag byte, from which
 * Read learns which texts follow the solution, so the two must keep the same order and bits, also
 * for grids already stored. Read moves the caller's span past what it took, which leaves it at the
 * next square.
 */
using System.Text;

namespace Tqv.Game.Core.Models;

/// <summary>A white square in a saved grid: flags, solution, then the response and the rebus if they must be told, each
/// behind its length. A black square is a single zero.</summary>
internal static class SavedCell
{
    private const int KindMask = 0x03;
    /// <summary>
    /// Kinds start at 1, because a first byte with both low bits 0 is read as a black square.
    /// </summary>
    private const int NoResponse = 1;
    private const int ResponseIsSolution = 2;
    private const int ResponseFollows = 3;
    private const int HasRebus = 0x04;
    private const int Circled = 0x08;
    private const int MarkMask = 0x30;
    private const int Checked = 0x10;
    private const int Revealed = 0x20;
    private const int Pencil = 0x40;

    public static void Write(GridCell cell, Stream stream, Encoding encoding)
    {
        // A correct single letter is not written, as the solution byte tells it: solution and
        // response A, checked and nothing else, take two bytes, 0x12 and 0x41. A longer correct
        // response must be spelled out.
        var kind = cell.IsEmpty ? NoResponse
            : cell.IsCorrect && cell.Response!.Length == 1 ? ResponseIsSolution
            : ResponseFollows;
        var hasRebus = cell.SolutionRebus.Length > 0;
        stream.WriteByte((byte)(kind
            | (hasRebus ? HasRebus : 0)
            | (cell.Circled ? Circled : 0)
            | (cell.IsRevealed ? Revealed : cell.IsChecked ? Checked : 0)
            | (cell.IsPencil ? Pencil : 0)));

        Span<char> solution = [cell.Solution];
        Span<byte> solutionByte = [0];
        encoding.GetBytes(solution, solutionByte);
        stream.Write(solutionByte);
        if (kind == ResponseFollows)
            WriteText(cell.Response!);
        if (hasRebus)
            WriteText(cell.SolutionRebus);

        void WriteText(string text)
        {
            var bytes = encoding.GetBytes(text);
            // The length counts bytes and must fit into one; from 256 on the cast throws an
            // OverflowException.
            stream.WriteByte(checked((byte)bytes.Length));
            stream.Write(bytes);
        }
    }

    /// <summary>Takes one square off the front of <paramref name="data"/>; null is a black one.</summary>
    public static GridCell? Read(int row, int column, ref ReadOnlySpan<byte> data, Encoding encoding)
    {
        int flags = Take(ref data, 1)[0];
        if ((flags & KindMask) == 0)
            return null;

        var solution = encoding.GetString(Take(ref data, 1));
        var response = (flags & KindMask) switch
        {
            ResponseIsSolution => solution,
            ResponseFollows => ReadText(ref data),
            _ => null,
        };
        var rebus = (flags & HasRebus) != 0 ? ReadText(ref data) : null;
        return new GridCell(row, column, solution[0], rebus, (flags & Circled) != 0, response,
            isChecked: (flags & MarkMask) == Checked, isRevealed: (flags & MarkMask) == Revealed,
            isPencil: (flags & Pencil) != 0);

        // Both calls work on the same reference, so the inner one has moved past the length byte
        // before the outer one slices.
        string ReadText(ref ReadOnlySpan<byte> data) => encoding.GetString(Take(ref data, Take(ref data, 1)[0]));
    }

    public static ReadOnlySpan<byte> Take(ref ReadOnlySpan<byte> data, int length)
    {
        // Throws if fewer bytes are left, before data is moved.
        var taken = data[..length];
        data = data[length..];
        return taken;
    }
}

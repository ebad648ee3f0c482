/*
 * Packs tables into one byte array and unpacks them again. Both ways go through the same three
 * levels of tables, rows and values, with a count before each list and a kind before each value,
 * so a change to Pack needs its mirror image in Unpack.
 */
namespace Tqv.SQLite;

/// <summary>The rows of some tables as bytes. A value is a whole number, a text or a blob, and comes back as that.
/// </summary>
internal static class RowBytes
{
    /// <summary>
    /// The numbers 0, 1 and 2 are part of the packed bytes, so a new order would misread older
    /// ones.
    /// </summary>
    private enum Kind : byte { Number, Text, Blob }

    public static byte[] Pack(IReadOnlyList<List<object[]>> tables)
    {
        using var bytes = new MemoryStream();
        using var writer = new BinaryWriter(bytes);
        WriteAll(tables, rows => WriteAll(rows, row => WriteAll(row, WriteValue)));
        return bytes.ToArray();

        void WriteAll<T>(IReadOnlyList<T> parts, Action<T> write)
        {
            // Small counts take one byte; 300 takes two, AC 02.
            writer.Write7BitEncodedInt(parts.Count);
            foreach (var part in parts)
                write(part);
        }

        void WriteValue(object value)
        {
            // What is neither long nor byte[] becomes text: a double 1.5 comes back as "1.5".
            writer.Write((byte)(value is long ? Kind.Number : value is byte[] ? Kind.Blob : Kind.Text));
            if (value is long number)
                writer.Write(number);
            else if (value is byte[] blob)
                WriteAll(blob, writer.Write);
            else
                writer.Write(FormattableString.Invariant($"{value}"));
        }
    }

    public static List<List<object[]>> Unpack(byte[] bytes)
    {
        using var reader = new BinaryReader(new MemoryStream(bytes));
        return ReadAll(() => ReadAll(() => ReadAll(ReadValue).ToArray()));

        // The spread runs the reads at once and in order, as the reader's position requires.
        List<T> ReadAll<T>(Func<T> read) => [.. Enumerable.Range(0, reader.Read7BitEncodedInt()).Select(_ => read())];

        object ReadValue() => (Kind)reader.ReadByte() switch
        {
            Kind.Number => reader.ReadInt64(),
            Kind.Blob => reader.ReadBytes(reader.Read7BitEncodedInt()),
            _ => reader.ReadString(),
        };
    }
}

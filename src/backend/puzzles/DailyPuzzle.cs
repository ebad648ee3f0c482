/*
 * Holds one crossword with its clues and turns it into JSON bytes and back. ToJson and FromJson
 * must agree on property names and date format, since PuzzleShelf reads back what it has written
 * and also uses FromJson to test whether stored bytes are a whole puzzle. Entries pairs the grid's
 * slots with the clues purely by order, across before down, so the clue arrays must keep the order
 * of the slots.
 */
using System.Globalization;
using System.Text.Encodings.Web;
using System.Text.Json;
using LocalBackend.Puzzles.Making;

namespace LocalBackend.Puzzles;

/// <summary>A finished puzzle as it is stored and served.</summary>
/// <param name="Cells">The solution, row after row, with a full stop for a black square.</param>
public sealed record DailyPuzzle(
    DateOnly Date, string Title, int Width, int Height, string Cells, string[] Across, string[] Down)
{
    private const string DateFormat = "yyyy-MM-dd";
    private const string Author = "Velloran";

    private static readonly JsonWriterOptions WriterOptions =
        new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    /// <summary>
    /// Takes the stored date, not the real one: the midi of 2024-03-05 is 1524-03-05.json. The
    /// invariant culture keeps the Gregorian year whatever the machine's settings.
    /// </summary>
    public static string FileName(DateOnly storedDate) =>
        storedDate.ToString(DateFormat, CultureInfo.InvariantCulture) + ".json";

    /// <summary>Each word of the grid with its slot and its clue.</summary>
    public IEnumerable<(Slot Slot, string Answer, string Clue)> Entries() => new Pattern(Width, Cells).Slots
        .Zip(Across.Concat(Down), (slot, clue) =>
            (slot, string.Concat(slot.Squares.Select(square => Cells[square])), clue));

    public byte[] ToJson()
    {
        using var stream = new MemoryStream();
        // The writer buffers, and leaving this block flushes it; calling ToArray inside the block
        // could give cut-off JSON.
        using (var json = new Utf8JsonWriter(stream, WriterOptions))
        {
            json.WriteStartObject();
            json.WriteStartObject("puzzle");
            json.WriteStartObject("metadata");
            json.WriteString("published_date", Date.ToString(DateFormat, CultureInfo.InvariantCulture));
            json.WriteString("title", Title);
            // Written for readers of the file only; FromJson doesn't take it back.
            json.WriteString("author", Author);
            json.WriteEndObject();
            json.WriteStartObject("grid");
            json.WriteNumber("width", Width);
            json.WriteNumber("height", Height);
            json.WriteString("cells", Cells);
            json.WriteEndObject();
            json.WriteStartObject("clues");
            Write(json, "across", Across);
            Write(json, "down", Down);
            json.WriteEndObject();
            json.WriteEndObject();
            json.WriteEndObject();
        }
        return stream.ToArray();
    }

    /// <exception cref="InvalidDataException">A part is missing or of another kind.</exception>
    public static DailyPuzzle FromJson(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            using var document = JsonDocument.Parse(bytes);
            var puzzle = document.RootElement.GetProperty("puzzle");
            var metadata = puzzle.GetProperty("metadata");
            var grid = puzzle.GetProperty("grid");
            var clues = puzzle.GetProperty("clues");
            return new DailyPuzzle(
                DateOnly.ParseExact(Text(metadata, "published_date"), DateFormat, CultureInfo.InvariantCulture),
                Text(metadata, "title"), grid.GetProperty("width").GetInt32(), grid.GetProperty("height").GetInt32(),
                Text(grid, "cells"), Texts(clues, "across"), Texts(clues, "down"));
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException
            or FormatException)
        {
            // Callers need to catch just one type for bad content: PuzzleShelf treats it as a
            // missing or damaged puzzle. A missing property, a number where text belongs and a
            // malformed date all end here, while the exception from Text already has the right
            // type and passes by.
            throw new InvalidDataException($"This is no puzzle: {e.Message}", e);
        }
    }

    private static void Write(Utf8JsonWriter json, string name, string[] texts)
    {
        json.WriteStartArray(name);
        foreach (var text in texts)
            json.WriteStringValue(text);
        json.WriteEndArray();
    }

    private static string Text(JsonElement parent, string name) => parent.GetProperty(name).GetString()
        ?? throw new InvalidDataException($"\"{name}\" is null.");

    /// <summary>
    /// A null clue becomes an empty one instead of being refused or dropped: dropping it would
    /// shift the later clues onto the wrong slots in Entries.
    /// </summary>
    private static string[] Texts(JsonElement parent, string name) =>
        [.. parent.GetProperty(name).EnumerateArray().Select(text => text.GetString() ?? "")];
}

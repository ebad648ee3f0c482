using System.Collections.Concurrent;
using System.Globalization;
using System.Text;

namespace Engine;

/// <summary>Finds a face for each character that the game's own font lacks: first a shipped one with most scripts and
/// signs, then those of the system.</summary>
internal static class OtherFonts
{
    private static readonly Lazy<FontFace> Wide = new(() => new(Content.PathTo("fonts/DejaVuSans.ttf")));
    private static readonly ConcurrentDictionary<int, FontFace?> OfSystem = new();

    /// <summary>Divides a text into parts of one face. What no face has stays with its own, which shows a sign for
    /// it.</summary>
    public static IEnumerable<(string Text, FontFace Face)> Divide(string text, FontFace own)
    {
        var face = own;
        var (start, wordEnd) = (0, 0);
        for (var at = 0; at < text.Length;)
        {
            Rune.DecodeFromUtf16(text.AsSpan(at), out var character, out var length);
            var next = BelongsToLast(character) ? face : Find(character.Value, own);
            if (next != face)
            {
                // Spaces between stay with the own font: other scripts may run from right to left.
                var cut = face == own ? at : wordEnd;
                if (cut > start)
                    yield return (text[start..cut], face);
                (start, face) = (cut, next);
            }
            at += length;
            if (!Rune.IsWhiteSpace(character))
                wordEnd = at;
        }
        yield return (text[start..], face);
    }

    private static FontFace Find(int character, FontFace own) =>
        own.Has(character) ? own
        : Wide.Value.Has(character) ? Wide.Value
        : OfSystem.GetOrAdd(character, SystemFonts.Find) ?? own;

    /// <summary>Spaces, accents, and the invisible signs that join several characters into one.</summary>
    private static bool BelongsToLast(Rune character) =>
        Rune.IsWhiteSpace(character) || Rune.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark
            or UnicodeCategory.EnclosingMark or UnicodeCategory.Format or UnicodeCategory.Control;
}

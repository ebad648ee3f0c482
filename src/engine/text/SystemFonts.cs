/*
 * Finds a face of the player's system for one character by asking fontconfig on Linux and Skia's
 * font manager elsewhere. Both ways end in one shared table, so a font file or family already met
 * gives the same face again. Whatever they offer is then checked for the character itself, and a
 * system library that is missing counts as no face.
 */
using System.Collections.Concurrent;
using System.Runtime.InteropServices;
using HarfBuzzSharp;
using SkiaSharp;

namespace Engine;

/// <summary>The fonts that the player's system has.</summary>
internal static partial class SystemFonts
{
    private const string Fontconfig = "libfontconfig.so.1";

    private static readonly ConcurrentDictionary<(string Name, int Index), FontFace> Faces = new();

    /// <summary>The face that the system prefers for a character, or null if it has none.</summary>
    public static FontFace? Find(int character)
    {
        try
        {
            var face = OperatingSystem.IsLinux() ? FindOnLinux(character) : FindWithSkia(character);
            // A matcher may answer with its closest font even when that lacks the character, so
            // the face itself has the last word.
            return face?.Has(character) == true ? face : null;
        }
        catch (Exception exception) when (exception is DllNotFoundException or EntryPointNotFoundException)
        {
            return null;
        }
    }

    private static FontFace? FindWithSkia(int character)
    {
        if (SKFontManager.Default.MatchCharacter(character) is not { } typeface)
            return null;
        using var stream = typeface.OpenStream(out var index);
        // The stream is read only when the key is new; the lambda runs before GetOrAdd returns, so
        // the stream is still open then.
        return Faces.GetOrAdd((typeface.FamilyName, index), _ =>
        {
            using var data = SKData.Create(stream);
            return new(typeface, Blob.FromStream(data.AsStream()), index);
        });
    }

    /// <summary>The build of Skia for Linux knows no fonts but those it is given.</summary>
    private static FontFace? FindOnLinux(int character)
    {
        var characters = FcCharSetCreate();
        var pattern = FcPatternCreate();
        FcCharSetAddChar(characters, (uint)character);
        FcPatternAddCharSet(pattern, "charset", characters);
        // FcFontMatch expects both substitutions to have been made on the pattern, first the
        // configured rules and then the defaults for what is still unset.
        FcConfigSubstitute(0, pattern, kind: 0);
        FcDefaultSubstitute(pattern);
        var match = FcFontMatch(0, pattern, out _);
        FcPatternDestroy(pattern);
        FcCharSetDestroy(characters);
        // The pattern and the character set are already released here, so this early way out
        // leaves nothing behind.
        if (match == 0)
            return null;
        FontFace? face = null;
        // The 0 says that the value was found. The name's memory belongs to the match, so it is
        // copied into a string before the match is destroyed.
        if (FcPatternGetString(match, "file", 0, out var name) == 0 && Marshal.PtrToStringUTF8(name) is { } file)
        {
            FcPatternGetInteger(match, "index", 0, out var index);
            // Above the lower half stands a variant of the face.
            face = Faces.GetOrAdd((file, index & 0xFFFF), static key => new(key.Name, key.Index));
        }
        FcPatternDestroy(match);
        return face;
    }

    [LibraryImport(Fontconfig)]
    private static partial nint FcCharSetCreate();

    [LibraryImport(Fontconfig)]
    private static partial void FcCharSetDestroy(nint characters);

    [LibraryImport(Fontconfig)]
    private static partial int FcCharSetAddChar(nint characters, uint character);

    [LibraryImport(Fontconfig)]
    private static partial nint FcPatternCreate();

    [LibraryImport(Fontconfig)]
    private static partial void FcPatternDestroy(nint pattern);

    [LibraryImport(Fontconfig, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FcPatternAddCharSet(nint pattern, string name, nint characters);

    [LibraryImport(Fontconfig, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FcPatternGetString(nint pattern, string name, int index, out nint value);

    [LibraryImport(Fontconfig, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int FcPatternGetInteger(nint pattern, string name, int index, out int value);

    [LibraryImport(Fontconfig)]
    private static partial int FcConfigSubstitute(nint configuration, nint pattern, int kind);

    [LibraryImport(Fontconfig)]
    private static partial void FcDefaultSubstitute(nint pattern);

    [LibraryImport(Fontconfig)]
    private static partial nint FcFontMatch(nint configuration, nint pattern, out int result);
}

using SkiaSharp;
using Svg.Skia;

namespace Tools.Pictures;

/// <summary>Packs all SVG files of a folder into one file from which the engine's <c>Pictures</c> reads them fast:
/// <c>Pictures ART_FOLDER PACK_FILE</c>. First the length of the table, then the table, then the drawings.</summary>
public static class Program
{
    public static int Main(string[] args)
    {
        var (folder, packFile) = (args[0], args[1]);
        using var drawings = new MemoryStream();
        using var table = new MemoryStream();
        using var writer = new BinaryWriter(table);
        var files = Directory.GetFiles(folder, "*.svg", SearchOption.AllDirectories);
        foreach (var file in files.Order(StringComparer.Ordinal))
        {
            using var svg = new SKSvg();
            if (svg.FromSvg(File.ReadAllText(file).Replace("currentColor", "#FFFFFF"))
                is not { CullRect.IsEmpty: false } picture)
            {
                Console.Error.WriteLine($"{file}: error: this SVG has no size or nothing to draw.");
                return 1;
            }
            using var drawing = picture.Serialize();
            writer.Write(Path.ChangeExtension(Path.GetRelativePath(folder, file), null).Replace('\\', '/'));
            writer.Write(picture.CullRect.Width);
            writer.Write(picture.CullRect.Height);
            writer.Write((int)drawings.Length);
            writer.Write((int)drawing.Size);
            drawing.SaveTo(drawings);
        }

        using var pack = new BinaryWriter(File.Create(packFile));
        pack.Write(sizeof(int) + (int)table.Length);
        pack.Write(table.ToArray());
        pack.Write(drawings.ToArray());
        return 0;
    }
}

using System.Collections.Concurrent;
using SkiaSharp;

namespace Engine;

/// <summary>Where pictures come from: the game's own art by name, others from files or bytes.</summary>
public static class Pictures
{
    private const int MostSide = 4096;

    private static readonly Lazy<ConcurrentDictionary<string, PictureSource>> Art = new(ReadArt);

    /// <summary>A piece of the game's art, named by its path in <c>content/art</c> without the ending:
    /// <c>icons/close</c>.</summary>
    public static PictureSource Get(string name) => Art.Value.GetOrAdd(name, static name =>
    {
        EngineConsole.Error($"There is no picture named {name}.");
        var missing = new PictureSource();
        missing.Arrive(null);
        return missing;
    });

    /// <summary>A PNG or JPEG file, decoded on another thread.</summary>
    /// <param name="post">Has an action run on the main thread.</param>
    public static PictureSource FromFile(string file, Action<Action> post) =>
        Decode(file, () => File.ReadAllBytes(file), post);

    /// <summary>A PNG or JPEG, decoded on another thread.</summary>
    /// <param name="post">Has an action run on the main thread.</param>
    /// <param name="side">A larger one is made smaller, until neither side is longer.</param>
    public static PictureSource FromBytes(byte[] bytes, Action<Action> post, int side = MostSide) =>
        Decode("in memory", () => bytes, post, side);

    private static PictureSource Decode(string name, Func<byte[]> read, Action<Action> post, int side = MostSide)
    {
        var source = new PictureSource();
        Task.Run(() =>
        {
            SKPicture? picture = null;
            try
            {
                picture = Record(read(), side);
            }
            catch (Exception exception)
            {
                EngineConsole.Error($"The picture {name} can't be shown: {exception.Message}");
            }
            post(() => source.Arrive(picture));
        });
        return source;
    }

    private static SKPicture Record(byte[] bytes, int side)
    {
        using var encoded = SKImage.FromEncodedData(bytes)
            ?? throw new InvalidDataException("it is neither PNG nor JPEG.");
        // A small file can hold a picture that fills the memory.
        if (Math.Max(encoded.Width, encoded.Height) > MostSide)
            throw new InvalidDataException($"{encoded.Width} x {encoded.Height} is too large.");
        using var image = Fit(encoded, side);
        using var recorder = new SKPictureRecorder();
        var canvas = recorder.BeginRecording(SKRect.Create(image.Width, image.Height));
        canvas.DrawImage(image, 0, 0, new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        return recorder.EndRecording();
    }

    private static SKImage Fit(SKImage encoded, int side)
    {
        var scale = (float)side / Math.Max(encoded.Width, encoded.Height);
        if (scale >= 1)
            return encoded.ToRasterImage(ensurePixelData: true);
        using var pixels = new SKBitmap(new SKImageInfo(
            Math.Max(1, (int)(encoded.Width * scale)), Math.Max(1, (int)(encoded.Height * scale))));
        if (!encoded.ScalePixels(pixels.PeekPixels(), new(SKFilterMode.Linear, SKMipmapMode.Linear)))
            throw new InvalidDataException("it is damaged.");
        pixels.SetImmutable();
        return SKImage.FromBitmap(pixels);
    }

    /// <summary>Reads the table of what <c>tools/pictures</c> packed; each drawing waits for its first use.</summary>
    private static ConcurrentDictionary<string, PictureSource> ReadArt()
    {
        var art = new ConcurrentDictionary<string, PictureSource>();
        var file = Content.PathTo("art.pack");
        if (!File.Exists(file))
        {
            EngineConsole.Error($"The pictures of the game are missing: {file}");
            return art;
        }
        var pack = File.ReadAllBytes(file);
        using var reader = new BinaryReader(new MemoryStream(pack));
        var drawings = reader.ReadInt32();
        while (reader.BaseStream.Position < drawings)
        {
            var name = reader.ReadString();
            var size = new SKSize(reader.ReadSingle(), reader.ReadSingle());
            var start = drawings + reader.ReadInt32();
            var length = reader.ReadInt32();
            art[name] = new(size, new(() => SKPicture.Deserialize(pack.AsSpan(start, length))));
        }
        return art;
    }
}

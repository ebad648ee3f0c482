using Norvo.Core.JLogger;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>A part of a sprite and its place on the image.</summary>
internal readonly record struct SpritePart(SKRect From, SKRect To);

/// <summary>Divides a sliced or tiled image: columns cross rows, and both begin and end with the border of the
/// sprite.</summary>
internal static class SpriteParts
{
    /// <summary>Beyond it tiles grow, so that a wrong size costs no more than a moment.</summary>
    private const int MostParts = 16_250;

    public static SpritePart[] Slice(Sprite sprite, SKSize size, float pixelsPerUnit, bool fillCenter)
    {
        var (columns, rows) = SidesOf(sprite, size, pixelsPerUnit);
        return Cross(columns, rows, fillCenter);
    }

    public static SpritePart[] Tile(Sprite sprite, SKSize size, float pixelsPerUnit, bool fillCenter, string imageName)
    {
        var (columns, rows) = SidesOf(sprite, size, pixelsPerUnit);
        columns.Repeat();
        rows.Repeat();
        var edges = sprite.Border.IsEmpty ? 0 : 2;
        var isTooMuch = fillCenter
            ? (columns.Tiles + edges) * (long)(rows.Tiles + edges) > MostParts
            : edges > 0 && (columns.Tiles + rows.Tiles + 2) * 2 > MostParts;
        if (isTooMuch)
        {
            Log<JImage>.ErrorParams(
                "Too many sprite tiles on Image \"{0}\". The tile size will be increased. To remove the limit on the "
                + "number of tiles, convert the Sprite to an Advanced texture, remove the borders, clear the Packing "
                + "tag "
                + "and set the Wrap mode to Repeat.", imageName);
            var ratio = (columns.Tiles + edges) / (double)(rows.Tiles + edges);
            var most = fillCenter ? Math.Sqrt(MostParts / ratio) : MostParts / 2 / (ratio + 1);
            rows.Tiles = (int)most - edges;
            columns.Tiles = (int)(most * ratio) - edges;
        }
        return Cross(columns, rows, fillCenter);
    }

    private static (Side Columns, Side Rows) SidesOf(Sprite sprite, SKSize size, float pixelsPerUnit)
    {
        var border = sprite.Border;
        return (new(sprite.Size.X, border.Left, border.Right, size.Width, pixelsPerUnit),
            new(sprite.Size.Y, border.Bottom, border.Top, size.Height, pixelsPerUnit));
    }

    /// <summary>Rows count from below, so a tile without enough room lies at the top.</summary>
    private static SpritePart[] Cross(Side columns, Side rows, bool fillCenter) =>
    [
        .. from column in columns.Strips()
           from row in rows.Strips()
           where fillCenter || !column.IsMiddle || !row.IsMiddle
           select new SpritePart(
               new(column.From, rows.Sprite - row.FromEnd, column.FromEnd, rows.Sprite - row.From),
               new(column.To, rows.Image - row.ToEnd, column.ToEnd, rows.Image - row.To)),
    ];

    private readonly record struct Strip(float From, float FromEnd, float To, float ToEnd, bool IsMiddle);

    /// <summary>The width of a sprite and that of its image, or both heights.</summary>
    private sealed class Side
    {
        private readonly float low;
        private readonly float high;
        private readonly float imageLow;
        private readonly float imageHigh;
        private readonly float unit;

        public Side(float sprite, float low, float high, float image, float pixelsPerUnit)
        {
            (Sprite, this.low, this.high, Image, unit) = (sprite, low, high, image, 1 / pixelsPerUnit);
            // An image without room for its whole border makes it smaller.
            var scale = Math.Min(unit, image / (low + high));
            (imageLow, imageHigh) = (low * scale, high * scale);
            Tile = Room;
        }

        public float Sprite { get; }

        public float Image { get; }

        /// <summary>What the middle of the sprite takes of the image; the last tile may be cut.</summary>
        public float Tile { get; private set; }

        /// <summary>How often the middle stands there.</summary>
        public int Tiles
        {
            get => (int)MathF.Ceiling(Room / Tile - 0.001f);
            set => Tile = Room / Math.Max(1, value);
        }

        private float Middle => Sprite - low - high;

        private float Room => Image - imageLow - imageHigh;

        public void Repeat()
        {
            if (Middle > 0)
                Tile = Middle * unit;
        }

        public IEnumerable<Strip> Strips()
        {
            if (low > 0)
                yield return new(0, low, 0, imageLow, IsMiddle: false);
            for (var index = 0; index < Tiles; index++)
            {
                var start = imageLow + index * Tile;
                var end = Math.Min(start + Tile, Image - imageHigh);
                yield return new(low, low + Middle * (end - start) / Tile, start, end, IsMiddle: true);
            }
            if (high > 0)
                yield return new(Sprite - high, Sprite, Image - imageHigh, Image, IsMiddle: false);
        }
    }
}

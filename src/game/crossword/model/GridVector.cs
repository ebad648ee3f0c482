using System.Drawing;
using System.Globalization;

namespace Tqv.Game.Core.Models;

/// <summary>A square (X = column, Y = row) and a direction. Its text, such as "0 4 Across" for row 0, column 4, is
/// stored and sent to the server.</summary>
public sealed record GridVector(Point Origin, GridDirection Direction)
{
    public override int GetHashCode() =>
        ((int)Direction << 16) | ((Origin.Y & 0xFF) << 8) | (Origin.X & 0xFF);

    public override string ToString() => $"{Origin.Y} {Origin.X} {Direction}";

    /// <exception cref="FormatException">The text is not one that <see cref="ToString"/> gives.</exception>
    public static GridVector Parse(string s)
    {
        if (s.Split(' ') is [var row, var column, var direction]
            && TryParse(row, out var y) && TryParse(column, out var x) && ParseDirection(direction) is { } parsed)
            return new GridVector(new Point(x, y), parsed);
        throw new FormatException($"Invalid GridVector string: {s}");
    }

    private static bool TryParse(string text, out int number) =>
        int.TryParse(text, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out number);

    private static GridDirection? ParseDirection(string text) => text switch
    {
        "None" or "0" => GridDirection.None,
        "Across" or "1" => GridDirection.Across,
        "Down" or "2" => GridDirection.Down,
        _ => null,
    };
}

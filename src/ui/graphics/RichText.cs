/*
 * Turns a string with tags into runs that each carry their own look. Read goes through the matches
 * of one pattern, keeps a list of the looks now open and cuts the text at each tag it accepts.
 * LookOf judges a tag by its name and value, with ColorOf and LengthOf for the values. A refused
 * tag is not cut out, so it stays in the text around it.
 */
using System.Globalization;
using System.Text.RegularExpressions;
using Engine;
using SkiaSharp;

namespace Norvo.GameEngine.UI.Internal;

/// <summary>Reads text with the tags b, i, u, size, color, sprite, voffset and link. Anything else shows as it was
/// typed.</summary>
internal static partial class RichText
{
    private const int BoldWeight = 700;

    private static readonly Dictionary<string, SKColor> Colors = new()
    {
        ["black"] = SKColors.Black, ["blue"] = SKColors.Blue, ["green"] = SKColors.Green, ["orange"] = SKColors.Orange,
        ["purple"] = SKColors.Purple, ["red"] = SKColors.Red, ["white"] = SKColors.White, ["yellow"] = SKColors.Yellow,
    };

    /// <param name="sprites">Those that a sprite tag can name.</param>
    public static TextRun[] Read(string text, TextStyle style, JSpriteAsset? sprites)
    {
        var runs = new List<TextRun>();
        // In order of opening, which is also the order of applying: the inner of two colours wins.
        var open = new List<(string Name, Func<TextRun, TextRun> Look)>();
        var start = 0;
        foreach (Match tag in Tags().Matches(text))
        {
            var (name, value) = (tag.Groups["name"].Value, tag.Groups["value"].Value);
            // Need not be the last tag opened, so b can close before an i that began inside it.
            var last = open.FindLastIndex(each => each.Name == name);
            var look = tag.Groups["end"].Success ? null : LookOf(name, value, style);
            // An end tag counts only while its name is open. A sprite tag counts even if its
            // picture is not found, and then shows nothing.
            var isTag = look is not null || name == "sprite" || tag.Groups["end"].Success && last >= 0;
            if (!isTag)
                continue;

            // Must come before the list changes, so that the text in front of the tag keeps its
            // looks.
            AddText(tag.Index);
            start = tag.Index + tag.Length;
            if (look is not null)
                open.Add((name, look));
            else if (name != "sprite")
                open.RemoveAt(last);
            else if (sprites?.Find(value) is { } sprite)
                runs.Add(WithLooks(new(sprite.Picture)) with { Color = sprite.Color });
        }
        AddText(text.Length);
        return [.. runs];

        void AddText(int end)
        {
            if (end > start)
                runs.Add(WithLooks(text[start..end]));
        }

        TextRun WithLooks(TextRun run) => open.Aggregate(run, (looks, tag) => tag.Look(looks));
    }

    /// <summary>
    /// Null leaves the tag as typed. Shares build on the size so far: at 40, a size of 150% gives
    /// 60, and 50% inside it 30. A style heavier than bold keeps its weight.
    /// </summary>
    private static Func<TextRun, TextRun>? LookOf(string name, string value, TextStyle style) => name switch
    {
        "b" => run => run with { Weight = Math.Max(style.Weight, BoldWeight) },
        "i" => run => run with { Italic = true },
        "u" => run => run with { Underline = true },
        "link" => run => run with { Link = value },
        "color" when ColorOf(value) is { } color => run => run with { Color = color },
        "size" when LengthOf(value) is { } length => run => run with { Size = length(run.Size ?? style.Size) },
        "voffset" when LengthOf(value) is { } length => run => run with { Rise = length(run.Size ?? style.Size) },
        _ => null,
    };

    /// <summary>A name, or #RRGGBB with or without two digits for the opacity.</summary>
    private static SKColor? ColorOf(string value)
    {
        if (Colors.TryGetValue(value, out var color))
            return color;
        // The parser wants the opacity first, so #B3402F80 becomes #80B3402F.
        if (value.Length == 9)
            value = "#" + value[^2..] + value[1..^2];
        return value.StartsWith('#') && SKColor.TryParse(value, out color) ? color : null;
    }

    /// <summary>In units, or as a share of the size of the letters: 125% or 1.25em.</summary>
    private static Func<float, float>? LengthOf(string value)
    {
        var unit = value.EndsWith('%') ? "%" : value.EndsWith("em") ? "em" : "";
        if (!float.TryParse(value[..^unit.Length], CultureInfo.InvariantCulture, out var number))
            return null;
        // NaN and infinity parse as numbers too, but are refused here.
        return unit switch
        {
            _ when !float.IsFinite(number) => null,
            "%" => size => size * number / 100,
            "em" => size => size * number,
            _ => _ => number,
        };
    }

    [GeneratedRegex("""<(?<end>/)?(?<name>b|i|u|size|color|sprite|voffset|link)((?: name)?="?(?<value>[^<>"]*)"?)?>""")]
    private static partial Regex Tags();
}

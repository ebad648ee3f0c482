using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A player's place in a ranking. Names stand exactly as they are written.</summary>
public sealed class LeaderboardRow : Node
{
    public const float Height = 88;

    private const float AvatarSize = 64;

    private static readonly SKColor[] Medals = [new(0xF2, 0xB5, 0x44), new(0xC9, 0xCE, 0xD8), new(0xD9, 0x9A, 0x6C)];

    public LeaderboardRow(int rank, string name, int points, string? second = null, int gained = 0, bool isOwn = false)
    {
        var weight = isOwn ? 700 : 500;
        var middle = TextStyles.Body with { Weight = weight, Vertical = TextAlign.Center, FixedDigits = true };
        Avatar = new() { PlayerName = isOwn ? null : name, Box = SKRect.Create(88, 12, AvatarSize, AvatarSize) };
        Add(Rank(rank, middle));
        Add(Avatar);

        var pointsWidth = new TextLayout($"{points}", middle with { Weight = 700 }).Size.Width;
        Add(AtRight(new Text($"{points}", middle with { Weight = 700, Horizontal = TextAlign.End }), 24, pointsWidth + 2));
        var right = 24 + pointsWidth + 24;
        if (gained > 0)
        {
            var pill = new Pill($"+{gained}") { Color = Colors.Fir, TextColor = Colors.Card, Scale = new(0.75f), Pivot = new(1, 0.5f) };
            pill.AnchorMin = pill.AnchorMax = new(1, 0.5f);
            pill.AnchoredPosition = new(-right, 0);
            Add(pill);
            right += pill.Size.X * 0.75f + 16;
        }

        var style = middle with { SmallestSize = TextStyles.SmallestSize, Ellipsis = true };
        Add(Names(name, style, second is null ? 0 : 16, right));
        if (second is not null)
            Add(Names(second, TextStyles.Caption with { Color = Colors.Soft, Weight = 400, Size = 26, Vertical = TextAlign.Center, Ellipsis = true }, -20, right));
        if (isOwn)
            Attach(new Ground { color = Colors.FirTint, Corners = Measures.RowCorner });
    }

    public Avatar Avatar { get; }

    private static Node Rank(int rank, TextStyle style)
    {
        var number = new Text($"{rank}", style with { Weight = 700, Horizontal = TextAlign.Center, SmallestSize = 20 });
        if (rank > Medals.Length)
        {
            number.Box = SKRect.Create(12, 0, 68, Height);
            return number;
        }
        number.Margins = default;
        return new Surface
        {
            Box = SKRect.Create(20, 18, 52, 52), Color = Medals[rank - 1], Corners = Corners.Pill, Children = [number],
        };
    }

    private static Node Names(string text, TextStyle style, float up, float right) => new Text(text, style)
    {
        AnchorMin = Vector(0, 0), AnchorMax = Vector(1, 1), OffsetMin = Vector(172, up), OffsetMax = Vector(-right, up),
    };

    private static Node AtRight(Node node, float right, float width)
    {
        node.AnchorMin = Vector(1, 0);
        node.AnchorMax = Vector(1, 1);
        node.OffsetMin = Vector(-right - width, 0);
        node.OffsetMax = Vector(-right, 0);
        return node;
    }

    private static System.Numerics.Vector2 Vector(float x, float y) => new(x, y);
}

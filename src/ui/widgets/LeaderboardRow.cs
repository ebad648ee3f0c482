/*
 * Builds a whole row in its constructor, working from both ends towards the middle: rank and
 * avatar fix the left edge, points and the pill for what was gained fix the right one. The name
 * and the second line come last and share what is left between them. Apart from the avatar nothing
 * is kept for later changes, so new figures need a new row.
 */
using System.Numerics;
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A player's place in a ranking. Names stand exactly as they are written.</summary>
public sealed class LeaderboardRow : Node
{
    public const float Height = 88;

    private const float AvatarSize = 64;
    private const float RankWidth = 88;

    private static readonly SKColor[] Medals = [new(0xF2, 0xB5, 0x44), new(0xC9, 0xCE, 0xD8), new(0xD9, 0x9A, 0x6C)];

    /// <param name="rank">Null for players who are in no ranking, such as friends.</param>
    public LeaderboardRow(int? rank, string name, int points, string? second = null, int gained = 0, bool isOwn = false)
    {
        var middle = TextStyles.Body with { Vertical = TextAlign.Center, FixedDigits = true };
        // Without a rank the avatar moves to the row's very edge.
        var left = rank is null ? 0 : RankWidth;
        Avatar = new() { PlayerName = isOwn ? null : name, Box = SKRect.Create(left, 12, AvatarSize, AvatarSize) };
        if (rank is { } place)
            Add(Rank(place, middle));
        Add(Avatar);

        var pointsWidth = new TextLayout($"{points}", middle with { Weight = 700 }).Size.Width;
        Add(new Text($"{points}", middle with { Weight = 700, Horizontal = TextAlign.End })
        {
            AnchorMin = Vector2.UnitX, AnchorMax = Vector2.One, Pivot = new(1, 0.5f), AnchoredPosition = new(-24, 0),
            SizeDelta = new(pointsWidth + 2, 0),
        });
        // Counts the room taken from the right edge: 24 of margin, the points and a gap of 36.
        var right = 24 + pointsWidth + 36;
        if (gained > 0)
        {
            var pill = new Pill($"+{gained}")
            {
                Color = Colors.Fir, TextColor = Colors.Card, Scale = new(0.75f), AnchorMin = new(1, 0.5f),
                AnchorMax = new(1, 0.5f), Pivot = new(1, 0.5f), AnchoredPosition = new(-right, 0),
            };
            Add(pill);
            // The scale shrinks the pill's look but not its Size, hence the factor: points 100
            // wide make 160, and a pill of 80 adds 60 + 16, which gives 236.
            right += pill.Size.X * 0.75f + 16;
        }

        // With a second line the name moves up by 16 and the second down by 20; alone it stays in
        // the middle.
        AddName(name, TextStyles.Body with
        {
            Weight = isOwn || second is not null ? 700 : 500, Vertical = TextAlign.Center,
            SmallestSize = TextStyles.SmallestSize, Ellipsis = true,
        }, second is null ? 0 : 16);
        if (second is not null)
            AddName(second, TextStyles.Caption with
            {
                Color = Colors.Soft, Weight = 400, Size = 26, Vertical = TextAlign.Center, Ellipsis = true,
            }, -20);
        if (isOwn)
            Attach(new Ground { color = Colors.FirTint, Corners = Measures.RowCorner });

        // Reads the avatar's box and the final value of right, so it must be called after the pill
        // has been added.
        void AddName(string text, TextStyle style, float up) => Add(new Text(text, style)
        {
            AnchorMax = Vector2.One, OffsetMin = new(Avatar.Box.Right + 20, up), OffsetMax = new(-right, up),
        });
    }

    public Avatar Avatar { get; }

    private static Node Rank(int rank, TextStyle style)
    {
        var number = new Text($"{rank}", style with { Weight = 700, Horizontal = TextAlign.Center, SmallestSize = 20 });
        // Ranks 1 to 3 get a disc in the colour at rank - 1, later ones a bare number. Ranks
        // therefore have to start at 1.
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
}

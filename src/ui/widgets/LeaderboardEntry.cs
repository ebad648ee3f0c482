/*
 * Stacks rows on a card to show the hard cases: markup and symbols in a name, a name too long for
 * its row, the player's own row, and a rank and points of many digits.
 */
using Engine;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Norvo.UI.Gallery;

public sealed class LeaderboardEntry() : GalleryEntry("leaderboard", "widgets")
{
    public override Node Build(Exhibit exhibit)
    {
        LeaderboardRow[] rows =
        [
            new(1, "Tomas", 156, "Level 14"),
            new(2, "<b>Ωmega</b> ★", 154),
            new(3, "A name that is much too long for any row of this kind, but what can one do", 153, "Level 3"),
            new(12, "Nora Fielding", 152, gained: 18, isOwn: true),
            new(10_113, "Zoë", 1_149_000, gained: 1200),
        ];
        for (var index = 0; index < rows.Length; index++)
            rows[index].Box = SKRect.Create(20, 16 + index * 96, 976, LeaderboardRow.Height);
        // Five rows make 504; the last ends at 488, which leaves 16 below as above.
        return new Card { SizeDelta = new(1016, rows.Length * 96 + 24), Children = rows };
    }
}

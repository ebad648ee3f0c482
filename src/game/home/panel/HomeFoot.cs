using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>What fills the window below the last section: a meadow, Mirel, and when the next puzzles come.</summary>
public sealed class HomeFoot : Node
{
    /// <summary>With less room it is left out whole.</summary>
    public const float Height = 640;

    private readonly Picture mirel = new("mirel/happy") { Box = SKRect.Create(348, -16, 384, 416) };
    private readonly Text line = new("", TextStyles.Button with
    {
        Color = Colors.FirDeep, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
    })
    {
        Box = SKRect.Create(64, Height - 134 - 24, 952, 48),
    };

    public HomeFoot()
    {
        Anchor = new(0.5f, 0);
        SizeDelta = new(Canvas.UprightPage.X, Height);
        Children = [new Picture("scenes/meadow") { Box = SKRect.Create(-2020, Height - 660, 5120, 660) }, mirel, line];
    }

    public bool IsCheering { set => mirel.Source = Pictures.Get(value ? "mirel/cheer" : "mirel/happy"); }

    /// <summary>A minute that has begun counts, so it never says that none is left.</summary>
    public TimeSpan TimeToNextPuzzles
    {
        set
        {
            var (hours, minutes) = Math.DivRem(Math.Max(1, (int)Math.Ceiling(value.TotalMinutes)), 60);
            line.Content = hours > 0 ? $"New puzzles in {hours} h {minutes} min" : $"New puzzles in {minutes} min";
        }
    }
}

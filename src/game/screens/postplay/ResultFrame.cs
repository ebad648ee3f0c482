using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>A pop-up over whose upper edge Mirel cheers. Escape leads on, as Enter does.</summary>
internal sealed class ResultFrame : PopupFrame
{
    public const float Width = 952;

    private const float MirelWidth = 264;
    private const float SkyHeight = 330;

    /// <summary>The squares reach so far beyond the sides, and come from so far behind the body.</summary>
    private const float SkyBeside = 32;
    private const float SkyBehind = 130;

    /// <summary>The hand that ended the celebration with a key may still be typing.</summary>
    private const double DeafSeconds = 0.3;

    private readonly FallingSquares squares = new([.. Enum.GetValues<DayOfWeek>().Select(Mid)])
    {
        Box = new(-SkyBeside, -SkyHeight, Width + SkyBeside, SkyBehind),
    };
    private bool hearsKeys;

    public ResultFrame() : base(Width)
    {
        var mirel = new Picture("mirel/cheer");
        var scale = MirelWidth / mirel.Source!.Size.Width;
        RoomAbove = MirelRow * scale;
        mirel.Box = SKRect.Create((Width - MirelWidth) / 2, -RoomAbove, MirelWidth, mirel.Source.Size.Height * scale);
        Body.Insert(0, squares);
        Body.Insert(1, mirel);
    }

    public void Begin()
    {
        squares.Play(once: true);
        Stage!.Loop.Tweens.Run(this, 0, 0, DeafSeconds, static _ => { }, ended: _ => hearsKeys = true);
    }

    public override bool OnKey(KeyPress key)
    {
        if (key.Key is not (Key.Enter or Key.Escape))
            return false;
        if (hearsKeys)
            Main!.Button.OnPointerUpEvent.Invoke();
        return true;
    }

    private static SKColor Mid(DayOfWeek day) => Norvo.UI.Palette.Of(day).Mid;
}

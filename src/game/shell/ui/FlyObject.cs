using Engine;
using Norvo.UI;

namespace Tqv.UI.Views;

/// <summary>A letter that flies over the board.</summary>
public sealed class FlyObject : ViewBase
{
    private const float Side = 70;
    private const double Fade = 0.1;

    private readonly Text letter = new("", new()
    {
        Size = 46, Weight = 700, Horizontal = TextAlign.Center, Vertical = TextAlign.Center,
    }) { Margins = default };
    private readonly Surface ground = new() { Margins = default, Color = Colors.Mist, Corners = Measures.BoxCorner };
    private readonly Surface highlight = new() { Margins = default, Corners = Measures.BoxCorner };

    public FlyObject()
    {
        SizeDelta = new(Side);
        ground.Add(highlight);
        Children = [ground, letter];
        FlyCurve = Attach(new FollowCurve());
    }

    public FollowCurve FlyCurve { get; }

    /// <summary>A bare letter that follows its curve.</summary>
    public void SetWordSeeker(string value)
    {
        letter.Content = value;
        ground.Active = false;
        FlyCurve.Enabled = true;
    }

    /// <summary>A square that somebody else moves, at first too small to be seen.</summary>
    public void SetW2EPowerup(string value)
    {
        letter.Content = value;
        ground.Active = true;
        highlight.Opacity = 0;
        FlyCurve.Enabled = false;
        AnchoredPosition = default;
        Rotation = 0;
        Scale = default;
    }

    /// <summary>The square takes on the colour of the selected word.</summary>
    public void SetText(string value)
    {
        letter.Content = value;
        highlight.Color = Colors.Selection.Word;
        Stage?.Loop.Tweens.Run(highlight, highlight.Opacity, 1, Fade, to => highlight.Opacity = to);
    }
}

/*
 * Shows one wrapped sentence next to a picture. Both public methods go through Show, which changes
 * words, picture and ground in one step, so that a tip shown after trouble keeps nothing of the
 * trouble's look.
 */
using Engine;
using Norvo.UI;
using SkiaSharp;

namespace Tqv.UI.Views;

/// <summary>A sentence beside Mirel.</summary>
public sealed class TipCard : Surface
{
    public const float Height = 168;

    private readonly Picture mirel = new() { Box = SKRect.Create(16, 18, 144, 156) };
    /// <summary>
    /// The left margin of 180 keeps the words clear of the picture, which ends at 16 + 144 = 160.
    /// </summary>
    private readonly Text words = new("", TextStyles.Body with
    {
        Size = 30, SmallestSize = TextStyles.SmallestSize, Wrap = true, Vertical = TextAlign.Center,
    }) { Margins = new(180, 12, 28, 12) };

    public TipCard()
    {
        Corners = Measures.RowCorner;
        Children = [mirel, words];
    }

    public void ShowTip(string tip) => Show(tip, "mirel/think", Colors.Paper);

    public void ShowTrouble(string sentence) => Show(sentence, "mirel/oops", Colors.BrickTint);

    private void Show(string text, string pose, SKColor ground) =>
        (words.Content, mirel.Source, Color) = (text, Pictures.Get(pose), ground);
}

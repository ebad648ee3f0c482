using System.Numerics;
using Engine;

namespace Tqv.UI.Views;

/// <summary>A gift box whose lid flies off, and what rises from it.</summary>
public sealed class RewardBox : Node
{
    public const float Side = 400;

    private const float LidTurn = -24;

    private static readonly Vector2 LidFlight = new(222, 84);

    /// <summary>Hidden behind the front of the box; from its middle, like all places here.</summary>
    private static readonly Vector2 Inside = new(0, -70);

    /// <summary>Where the pieces come to rest, from back to front.</summary>
    private static readonly (Vector2 Place, float Size, float Turn)[] Rests =
    [
        (new(-142, 233), 60, 8), (new(-4, 215), 94, -8), (new(-86, 165), 82, 12), (new(-172, 133), 66, 20),
        (new(42, 129), 90, 14), (new(-104, 81), 78, 16), (new(-30, 77), 90, 0), (new(98, 87), 78, -14),
    ];

    private readonly Picture[] pieces = [.. Rests.Select(static rest => new Picture
    {
        Anchor = new(0.5f), SizeDelta = new(rest.Size),
    })];
    private readonly Picture lid = Part("items/streak-box-lid");

    public RewardBox() => Children = [Part("items/streak-box-inside"), .. pieces, Part("items/streak-box"), lid];

    public PictureSource Holds
    {
        set
        {
            foreach (var piece in pieces)
                piece.Source = value;
        }
    }

    /// <param name="share">0 is closed, 1 open. The lid is gone before the pieces rise, the highest first.</param>
    public void Open(float share)
    {
        var flown = Phase(share, 0.15f, 0.6f);
        lid.AnchoredPosition = LidFlight * new Vector2(flown, flown + MathF.Sin(flown * MathF.PI));
        lid.Rotation = LidTurn * flown;
        for (var index = 0; index < pieces.Length; index++)
        {
            var risen = Phase(share, 0.3f + 0.035f * index, 0.45f);
            pieces[index].AnchoredPosition = Vector2.Lerp(Inside, Rests[index].Place, risen);
            pieces[index].Rotation = Rests[index].Turn * risen;
        }
    }

    private static float Phase(float share, float start, float length) =>
        Curves.EaseOut(Math.Clamp((share - start) / length, 0, 1));

    private static Picture Part(string name) => new(name) { Anchor = new(0.5f), SizeDelta = new(Side) };
}

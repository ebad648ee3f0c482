using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Three places for stars, the middle one larger. Earned ones can appear one after another.</summary>
public sealed class Stars : Node
{
    /// <summary>Of an empty star: in the deep colour on a ground, and in white on the deep colour.</summary>
    public const byte EmptyAlpha = 51, EmptyAlphaOnDeep = 64;

    /// <summary>An earned star is so much smaller than its place.</summary>
    public const float EarnedShare = 0.88f;

    private const float MiddleSize = 220;
    private const float SideSize = 176;
    private const float SideDistance = 214;
    private const float SideDown = 17;
    private const double Pause = 0.2;

    private readonly Node[] earned = new Node[3];

    /// <param name="empty">Colour of a star that is not earned.</param>
    public Stars(SKColor empty)
    {
        SizeDelta = new(2 * SideDistance + SideSize, MiddleSize);
        for (var index = 0; index < earned.Length; index++)
        {
            var size = index == 1 ? MiddleSize : SideSize;
            var place = new Node
            {
                Anchor = new(0.5f), SizeDelta = new(size),
                AnchoredPosition = new((index - 1) * SideDistance, index == 1 ? 0 : -SideDown),
                Children = [new Picture("icons/star", empty) { Margins = default }],
            };
            earned[index] = new Picture("items/star") { Margins = default, Scale = new(EarnedShare), Active = false };
            place.Add(earned[index]);
            Add(place);
        }
    }

    /// <summary>Shows so many at once.</summary>
    public int Count
    {
        set
        {
            for (var index = 0; index < earned.Length; index++)
                earned[index].Active = index < value;
        }
    }

    /// <summary>Lets so many appear one after another; <paramref name="appeared"/> hears of each.</summary>
    public void Earn(int count, Action<int>? appeared = null)
    {
        Count = 0;
        for (var index = 0; index < count; index++)
        {
            var (star, number) = (earned[index], index);
            Stage?.Loop.Tweens.Run(star, 0, 1, Motion.Star, share =>
            {
                if (!star.Active)
                    appeared?.Invoke(number);
                star.Active = true;
                star.Scale = new(EarnedShare * share);
            }, Curves.Pop, delay: index * (Motion.Star + Pause));
        }
    }
}

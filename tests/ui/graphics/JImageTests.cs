/*
 * Checks the geometry behind JImage and the image's own behavior. ImageFill gives an outline for
 * partly filled images, while SpriteParts cuts a sprite into pairs of source and target rectangles
 * for sliced and tiled ones; these are tested without a stage. Hit testing needs a stage with a
 * pointer, and the sprite events need only the image.
 */
using Engine;
using Norvo.GameEngine.UI;
using Norvo.GameEngine.UI.Internal;
using SkiaSharp;
using static Norvo.GameEngine.UI.JImage.FillMethod;

namespace Norvo.UI.Tests;

public class JImageTests
{
    private static readonly Sprite Star = "icons/star";

    /// <summary>
    /// The points are the middles of the four quarters, with y growing downwards. For example, 0.6
    /// from the right covers x from 80 to 200, which takes in 150 but not 50.
    /// </summary>
    [Theory]
    [InlineData(Horizontal, JImage.OriginHorizontal.Right, true, 0.6f, "upper right, lower right")]
    [InlineData(Vertical, JImage.OriginVertical.Bottom, true, 0.6f, "lower left, lower right")]
    [InlineData(Radial90, JImage.Origin90.BottomLeft, true, 0.4f, "upper left")]
    [InlineData(Radial90, JImage.Origin90.BottomLeft, false, 0.4f, "lower right")]
    [InlineData(Radial90, JImage.Origin90.TopRight, true, 0.4f, "lower right")]
    [InlineData(Radial180, JImage.Origin180.Bottom, true, 0.4f, "upper left, lower left")]
    [InlineData(Radial180, JImage.Origin180.Left, false, 0.4f, "lower left, lower right")]
    [InlineData(Radial360, JImage.Origin360.Bottom, true, 0.5f, "upper left, lower left")]
    [InlineData(Radial360, JImage.Origin360.Top, false, 0.5f, "upper left, lower left")]
    [InlineData(Radial360, JImage.Origin360.Right, true, 0.45f, "lower left, lower right")]
    public void AFilledImageShowsAPart(
        JImage.FillMethod method, object origin, bool isClockwise, float amount, string parts)
    {
        (string Name, int X, int Y)[] quarters =
        [
            ("upper left", 50, 25), ("upper right", 150, 25), ("lower left", 50, 75), ("lower right", 150, 75),
        ];
        // Each fill method has its own enum of origins, so the origin comes as an object; unboxing
        // it to int works only while those enums are based on int.
        using var outline = ImageFill.Outline(SKRect.Create(200, 100), method, (int)origin, isClockwise, amount);

        var seen = quarters.Where(each => outline.Contains(each.X, each.Y)).Select(each => each.Name);
        Assert.Equal(parts, string.Join(", ", seen));
    }

    [Fact]
    public void ASlicedImageKeepsItsBorder()
    {
        var sprite = Star with { Border = new(10, 8, 6, 4), PixelsPerUnit = 50 };
        var whole = SpriteParts.Slice(sprite, new(200, 100), 0.5f, fillCenter: true);
        var frame = SpriteParts.Slice(sprite, new(200, 100), 0.5f, fillCenter: false);
        var small = SpriteParts.Slice(sprite, new(200, 12), 0.5f, fillCenter: true);

        Assert.Equal((9, 8), (whole.Length, frame.Length));
        // The border reads left 10, bottom 8, right 6, top 4, and is drawn at double size here.
        // The middle therefore spans 20 to 200 - 12 = 188 across and 8 to 100 - 16 = 84 down.
        // Without the middle 8 of the 9 parts remain.
        Assert.Contains(new SpritePart(new(10, 4, 42, 40), new(20, 8, 188, 84)), whole);
        // Top and bottom borders need 8 + 16 = 24 but only 12 is there, so both are halved to 4
        // and 8. The width is sufficient, so the left border stays 20 wide.
        Assert.Contains(new SpritePart(new(0, 40, 10, 48), new(0, 4, 20, 12)), small);
    }

    /// <summary>
    /// A tile measures 1 by 1, so 10.5 by 2 takes 11 * 2 = 22 tiles with the last column cut. The
    /// larger areas would need 90000 and 20000 tiles; they get fewer, larger ones, in about the
    /// proportions of the area, that still cover all of it.
    /// </summary>
    [Theory]
    [InlineData(300, 300, 127 * 127)]
    [InlineData(1000, 20, 901 * 18)]
    [InlineData(10.5f, 2, 22)]
    public void ATiledImageHasALimit(float width, float height, int tiles)
    {
        var parts = SpriteParts.Tile(Star, new(width, height), 48, fillCenter: true, "wall");

        Assert.Equal(tiles, parts.Length);
        Assert.Equal(new(0, 0, width, height), parts.Select(part => part.To).Aggregate(SKRect.Union));
    }

    [Fact]
    public void ThePointerFindsOnlyWhatShows()
    {
        var stage = new Stage(new(), new(1080, 1920));
        var image = new JImage(Star)
        {
            alphaHitTestMinimumThreshold = 0.5f, preserveAspect = true, raycastTarget = true,
        };
        var node = new Node { Box = SKRect.Create(0, 0, 300, 100), Components = [image] };
        stage.Default.Page.Add(node);

        // Keeping its proportions, the square star fills only x from 100 to 200 of the 300 wide
        // box, so 50 and 250 hit the node's box but not the picture.
        var found = new[] { 50, 150, 250 }.Select(x => image.IsRaycastLocationValid(new(x, 1870)));
        Assert.Equal([false, true, false], found);
        stage.Pointer.Move(new(150, 1870));
        Assert.Equal(node, stage.Pointer.Hover());
        stage.Pointer.Move(new(50, 1870));
        Assert.NotEqual(node, stage.Pointer.Hover());
    }

    [Fact]
    public void AnOtherSpriteShowsForAWhile()
    {
        var image = new JImage(Star);
        var changes = new List<string>();
        image.OnSpriteChanged += () => changes.Add("own");
        image.OnOverrideSpriteChanged += () => changes.Add("other");

        // Setting the sprite it already has tells nothing. The later change to the flame is told
        // at once, though the override keeps hiding it until it is set to null.
        image.sprite = "icons/star";
        image.overrideSprite = "icons/gift";
        image.sprite = "icons/flame";
        Assert.Equal("icons/gift", image.activeSprite);
        image.overrideSprite = null;

        Assert.Equal("icons/flame", image.activeSprite);
        Assert.Equal(["other", "own", "other"], changes);
    }
}

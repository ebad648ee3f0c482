/*
 * Checks that a skin element trades places with its neighbour in the caller's own list, and that a
 * skin list recognises two skins of one name.
 */
using Norvo.GameEngine.UI.Skinning;

namespace Norvo.UI.Tests;

public class SkinTests
{
    [Theory]
    [InlineData("a", "bac", "abc")]
    [InlineData("c", "abc", "acb")]
    [InlineData("x", "abc", "abc")]
    public void AnElementMovesByOnePlaceWithinItsSkin(string element, string down, string up)
    {
        // "x" is in neither list, so both must stay as they are.
        List<string> first = ["a", "b", "c"];
        List<string> second = [.. first];

        JGUISkinAbstract.MoveElementDown(element, first);
        JGUISkinAbstract.MoveElementUp(element, second);

        Assert.Equal([down, up], [string.Concat(first), string.Concat(second)]);
    }

    [Fact]
    public void SkinsOfOneNameAreFound()
    {
        // "day" and "Day" count as different names, and the null is left out of the final count of
        // 3.
        var list = new JGUISkinList
        {
            Skins = [new JGUISkinColor { Name = "day" }, null, new JGUISkinSprite { Name = "Day" }],
        };

        Assert.False(list.IsSkinDuplicated("day"));
        list.AddNewSkin(new JGUISkinFont { Name = "day" });
        Assert.True(list.IsSkinDuplicated("day"));
        Assert.Equal(3, list.GetSkins().Count);
    }
}

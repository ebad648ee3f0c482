/*
 * Checks how many objects a pool keeps when more are lent than it was made with.
 */
using Engine;
using Norvo.UI.Tests;
using Tqv.Utility;

namespace Tqv.Tests.Shell;

public class ObjectPoolTests
{
    private readonly Stage stage = new(new(), new(540, 960));

    [Theory]
    [InlineData(true, 5)]
    [InlineData(false, 8)]
    public void What_comes_back_is_lent_again(bool destroyExtra, int expected)
    {
        var screen = new Node();
        var pool = new ObjectPool<Node>(stage.Default, () => new(), 5, destroyExtra);
        stage.Default.Add(screen);
        // The loop has to run once before the pool is counted.
        stage.Loop.Run(1);
        Assert.Equal(5, pool.Count);

        for (var count = 0; count < 8; count++)
            Assert.True(pool.GetObject(screen).IsVisible);
        pool.ReturnObjectToPool(screen.Children[0]);
        pool.GetObject(screen);
        Assert.Equal(8, pool.Count);

        // Eight were lent from a pool of five. When all return, the three extra ones are destroyed
        // or kept, as destroyExtra says.
        pool.ReturnAllObjectsToPool();
        Assert.Equal((expected, expected, 0), (pool.Count, pool.Children.Count, screen.Children.Count));
        Assert.False(pool.Children[0].IsVisible);
    }
}

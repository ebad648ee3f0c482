using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Tasks;

public class AsyncCacheTests
{
    private readonly NumberCache cache = new(max: 2);

    [Fact]
    public async Task Fetches_a_value_once()
    {
        Assert.Equal("1", (await cache.Get(1)).Value);
        Assert.True(cache.Get(1).IsCompletedSuccessfully);
        Assert.Equal([1], cache.Fetched);
    }

    [Fact]
    public async Task Asks_again_for_what_does_not_exist()
    {
        Assert.True((await cache.Get(-1)).IsEmpty);
        Assert.True((await cache.Get(-1)).IsEmpty);
        Assert.Equal([-1, -1], cache.Fetched);
    }

    [Fact]
    public async Task A_failed_fetch_reaches_the_caller_and_changes_nothing()
    {
        await Assert.ThrowsAsync<TimeoutException>(() => cache.Get(0));
        Assert.Equal(0, cache.Count);
    }

    [Fact]
    public async Task Fetches_only_the_missing_ones_of_several()
    {
        await cache.Get(1);
        var found = await cache.Get(new HashSet<int> { 1, 2, 3, -1 });
        Assert.Equal(["1", "2", "3"], found.Values.Order());
        Assert.Equal([1, 2, 3, -1], cache.Fetched);
        Assert.True(cache.Get(new HashSet<int> { 2, 3 }).IsCompletedSuccessfully);
    }

    [Fact]
    public void The_value_used_least_recently_makes_room()
    {
        cache.Update(1, "1");
        cache.Update(2, "2");
        cache.GetDirect(1);
        Assert.False(cache.Update(1, "0"));
        cache.Update(3, "3");
        Assert.Equal((true, true, true),
            (cache.GetDirect(1).Contains("1"), cache.GetDirect(2).IsEmpty, cache.GetDirect(3).IsSet));
    }

    [Fact]
    public void A_large_batch_is_kept_whole()
    {
        cache.Update(9, "9");
        Assert.Equal([1, 2, 3], cache.Update(new Dictionary<int, string> { [1] = "1", [2] = "2", [3] = "3" }));
        Assert.Equal(3, cache.Count);
        cache.Evict(2);
        Assert.Equal([1, 3], cache.GetDirect(new HashSet<int> { 1, 2, 3 }).Keys);
        cache.EvictAll();
        Assert.Equal(0, cache.Count);
    }

    private sealed class NumberCache(int max) : AsyncCacheBase<int, string>(max)
    {
        public List<int> Fetched { get; } = [];

        protected override Task<Option<string>> Fetch(int key)
        {
            Fetched.Add(key);
            return key == 0
                ? Task.FromException<Option<string>>(new TimeoutException())
                : Task.FromResult(Option<string>.Create(key > 0 ? $"{key}" : null));
        }

        protected override Task<IReadOnlyDictionary<int, string>> Fetch(IReadOnlySet<int> keys)
        {
            Fetched.AddRange(keys);
            return Task.FromResult<IReadOnlyDictionary<int, string>>(
                keys.Where(key => key > 0).ToDictionary(key => key, key => $"{key}"));
        }

        protected override bool IsNewer(string original, string other) => string.CompareOrdinal(other, original) > 0;
    }
}

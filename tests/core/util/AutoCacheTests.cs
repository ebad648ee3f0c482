/*
 * Tests that a cache with room for two keeps the first values it loads and calls its loader again
 * at each read of a key that did not fit, until a flush makes room.
 */
using Norvo.Core.Util;

namespace Norvo.Core.Tests.Util;

public class AutoCacheTests
{
    [Fact]
    public void WhatFitsIsLoadedOnceAndTheRestEachTime()
    {
        var loads = new List<string>();
        var cache = new AutoCache<string, int>(key =>
        {
            loads.Add(key);
            return key.Length;
        }, capacity: 2);

        string[] keys = ["a", "bb", "ccc", "a", "ccc"];
        Assert.Equal([1, 2, 3, 1, 3], keys.Select(key => cache[key]));
        // "ccc" finds both places taken, so each of its two reads loads it.
        Assert.Equal(["a", "bb", "ccc", "ccc"], loads);
        Assert.Equal(["a", "bb"], cache.Keys);
        Assert.Equal([1, 2], cache.Values);

        cache.Flush();
        Assert.Equal(3, cache["ccc"]);
        Assert.Equal(["ccc"], cache.Keys);
    }
}

/*
 * Shows on the timeline which words a cache of two entries has to fetch and which it still holds
 * at the end. Run only prints; it judges nothing and answers 0.
 */
using Norvo.Core.Tasks;
using Norvo.Core.Util;

namespace Tools.Kit;

public static class CacheCommand
{
    public static readonly ToolCommand Command = new(
        "cache", "", "a cache with room for two, asked for three words", Run);

    private static int Run(string[] args)
    {
        var cache = new LengthCache();
        // Waiting for each result keeps the lines in order; a word without a "fetching" line
        // before it came from the cache.
        foreach (var word in (string[])["apple", "apple", "pear", "apple", "plum"])
            Timeline.Write($"{word}: {cache.Get(word).Result.Value}");
        foreach (var word in (string[])["apple", "pear", "plum"])
            Timeline.Write($"{word} is {(cache.GetDirect(word).IsSet ? "kept" : "gone")}");
        return 0;
    }

    private sealed class LengthCache() : AsyncCacheBase<string, string>(max: 2)
    {
        protected override async Task<Option<string>> Fetch(string key)
        {
            Timeline.Write($"fetching {key}");
            // The delay makes a fetch stand out from a hit in time.
            await Task.Delay(200);
            return Option<string>.Some($"{key.Length} letters");
        }

        protected override Task<IReadOnlyDictionary<string, string>> Fetch(IReadOnlySet<string> keys) =>
            throw new NotSupportedException();

        protected override bool IsNewer(string original, string other) => true;
    }
}

/*
 * Builds one count record from the words and logs it through a track service that writes to the
 * console. Report creates that service, and TrackEventCommand uses it as well.
 */
using Norvo.Core.Util;
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;

namespace Tools.Services;

public static class TrackCommand
{
    public static readonly ToolCommand Command = new(
        "track", "COUNTER [VALUE] [KINGDOM PHYLUM ...]", "reports a count as the game does, and prints the record",
        words => GameHost.Run(words, new ConsoleCallbacks(), (services, left) =>
        {
            // The value is optional: "coins 5 shop" gives value 5 and first level "shop", while
            // "coins shop" gives no value and the same level.
            var hasValue = StringUtil.TryParseInvariant(left.ElementAtOrDefault(1), out long value);
            var levels = left.Skip(hasValue ? 2 : 1).ToArray();
            // Missing levels are passed as null, and words beyond the fifth level are ignored.
            Report(services.Get<ServiceClientBase>()).LogCount(left.FirstOrDefault(""), hasValue ? value : null, new(
                levels.ElementAtOrDefault(0), levels.ElementAtOrDefault(1), levels.ElementAtOrDefault(2),
                levels.ElementAtOrDefault(3), levels.ElementAtOrDefault(4)));
            return Task.FromResult(0);
        }));

    /// <summary>The service of the game, with the console for a log.</summary>
    public static TrackServiceBase Report(ServiceClientBase client) =>
        new SilentTrackService(client, new(Console.Out));
}

/*
 * Builds an event from a name and KEY=VALUE words and logs it through the service from
 * TrackCommand.Report.
 */
using Norvo.Mvt.Services.Common;
using Norvo.Mvt.Services.Track;

namespace Tools.Services;

public static class TrackEventCommand
{
    public static readonly ToolCommand Command = new(
        "track-event", "NAME KEY=VALUE ...", "reports an event as the game does, and prints the record",
        words => GameHost.Run(words, new ConsoleCallbacks(), (services, left) =>
        {
            var builder = new TrackEventBuilder(left.FirstOrDefault(""), "1.0.0");
            foreach (var word in left.Skip(1))
                if (word.Split('=', 2) is [var key, var value])
                    builder.Datum(key, value);
            TrackCommand.Report(services.Get<ServiceClientBase>()).LogEvent(builder.Build());
            return Task.FromResult(0);
        }));
}

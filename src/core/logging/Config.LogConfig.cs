using System.Text.RegularExpressions;

namespace Norvo.Core.JLogger;

public sealed partial class Config
{
    /// <summary>A rule that sends entries to appenders, or keeps them away.</summary>
    public sealed class LogConfig
    {
        private static readonly TimeSpan MatchTimeout = TimeSpan.FromMilliseconds(100);

        private readonly HashSet<string> appenders;

        /// <param name="enable">Sends; otherwise keeps away.</param>
        /// <param name="level">Sending covers this level and all above it, keeping away this and all below.</param>
        /// <param name="pattern">A regular expression that may match anywhere in the name of a logger.</param>
        /// <param name="appenders">Their names.</param>
        /// <param name="playerIds">If there are any, the rule is for these players only.</param>
        /// <param name="safeMode">What is wrong with the rule is reported, and it does nothing; otherwise it throws.
        /// </param>
        public LogConfig(
            bool enable, LogLevel level, string pattern, IEnumerable<string> appenders, ISet<string>? playerIds,
            bool safeMode)
        {
            try
            {
                Pattern = new Regex(pattern, RegexOptions.None, MatchTimeout);
                this.appenders = [.. appenders.Select(Normalise)];
                Enable = enable;
                Level = level;
                PlayerIds = playerIds;
            }
            catch (Exception e) when (safeMode)
            {
                Pattern = new Regex(@"[^\s\S]");
                this.appenders = [];
                PlayerIds = new HashSet<string>();
                if (TryCreateEngineAppender(out var engine))
                {
                    WriteTo(
                        engine, LogLevel.Error,
                        $"Error while creating LogConfig instance: {e.Message} Default empty log config was created.");
                }
            }
        }

        public bool Enable { get; set; }

        public LogLevel Level { get; set; }

        public Regex? Pattern { get; set; }

        public ISet<string>? PlayerIds { get; set; }

        public ISet<string> Appenders => new HashSet<string>(appenders);

        internal bool Covers(string name, LogLevel level) =>
            (PlayerIds is not { Count: > 0 } || (playerId is not null && PlayerIds.Contains(playerId)))
            && (Enable ? level >= Level : level <= Level)
            && Matches(name);

        internal bool Names(string appender) => appenders.Contains(appender);

        private bool Matches(string name)
        {
            try
            {
                return Pattern?.IsMatch(name) ?? false;
            }
            catch (RegexMatchTimeoutException)
            {
                // Every other logger and level would wait as long.
                Pattern = null;
                return false;
            }
        }
    }
}

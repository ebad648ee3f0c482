/*
 * Carries either a Config with the error None or an error without a Config; IsSuccessful looks at
 * Config alone.
 */
using System.Diagnostics.CodeAnalysis;

namespace Norvo.Core.JLogger;

/// <summary>
/// Failures are negative; 0, the default of the type, has no name.
/// </summary>
public enum JLoggerLoadError
{
    InvalidFormat = -3,
    NotFound = -2,
    Unknown = -1,
    None = 1,
}

public sealed class LoadConfigResult
{
    public LoadConfigResult(Config config)
    {
        Config = config;
        Error = JLoggerLoadError.None;
    }

    public LoadConfigResult(JLoggerLoadError error) => Error = error;

    [MemberNotNullWhen(true, nameof(Config))]
    public bool IsSuccessful => Config is not null;

    public JLoggerLoadError Error { get; }

    public Config? Config { get; }
}

namespace Norvo.Core.Platform;

public enum PowerMode { NoValue = -1, Unknown, PowerSaver, Balanced, HighPerformance }

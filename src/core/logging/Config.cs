using System.Diagnostics.CodeAnalysis;
using System.Threading;
using Norvo.Core.Util;
using Norvo.Core.Util.Storage.Profiling;

namespace Norvo.Core.JLogger;

/// <summary>Decides where log entries go: the rules in force, and the appenders of the whole process by name.
/// </summary>
public sealed partial class Config
{
    /// <summary>Loggers keep a bit for each appender.</summary>
    public const int MaxAppenders = 31;

    private const string DefaultAppender = "console";

    /// <summary>Guards everything here, the rules of every configuration included.</summary>
    internal static readonly Lock LockObj = new();

    /// <summary>The place of an appender is its bit in the masks of the loggers.</summary>
    private static readonly List<(string Name, IAppender Appender)> Registry = [];

    private static Config? currentConfig;
    private static string? playerId;

    private readonly List<LogConfig> logConfigs;

    public Config(IEnumerable<LogConfig> logConfigs) => this.logConfigs = [.. logConfigs];

    /// <summary>Reads a rule from each line, such as <c>|enable|Warn|.*|console,remote|player1,player2</c>, whose
    /// first character separates the fields. An invalid line throws, an incomplete one is passed over.</summary>
    public Config(IEnumerable<string?>? configLines)
    {
        logConfigs = [];
        foreach (var line in configLines ?? [])
        {
            if (line?.Length >= 2 && line[1..].Split(line[0]) is { Length: >= 4 } fields)
                logConfigs.Add(Parse(fields));
        }
    }

    /// <summary>Raised on the thread that made the change. A handler that throws ends the raise.</summary>
    public static event Action? OnConfigChanged;

    /// <summary>Without one, a rule sends everything to the console.</summary>
    [AllowNull]
    public static Config Current
    {
        get
        {
            lock (LockObj)
            {
                if (currentConfig is null)
                {
                    currentConfig = new Config(
                        [new LogConfig(true, LogLevel.Info, ".*", [DefaultAppender], null, safeMode: true)]);
                    RegisterDefaultAppender();
                }
                return currentConfig;
            }
        }
        set
        {
            lock (LockObj)
            {
                currentConfig = value;
                if (Registry.Count == 0)
                    RegisterDefaultAppender();
            }
            RaiseConfigChanged();
        }
    }

    /// <summary>The player for whom rules with player ids are looked at.</summary>
    public static string? PlayerId
    {
        get => playerId;
        set
        {
            lock (LockObj)
                playerId = value;
            RaiseConfigChanged();
        }
    }

    public List<LogConfig> LogConfigs
    {
        get
        {
            lock (LockObj)
                return [.. logConfigs];
        }
    }

    public static void SetPlayerId(string? newPlayerId) => PlayerId = newPlayerId;

    /// <summary>False when there is no room. An appender of the same name is replaced.</summary>
    public static bool RegisterAppender(string? key, IAppender? appender)
    {
        if (key is null || appender is null)
            return false;
        if (appender is ConsoleAppender && TryCreateEngineAppender(out var engine))
        {
            appender = engine;
            WriteTo(
                engine, LogLevel.Warn,
                "NO LONGER SUPPORTED: RegisterAppender() called with ConsoleAppender inside of Engine.  "
                + "ConsoleAppender is now stdout-only; EngineConsoleAppender must be used in Engine.  The given "
                + "appender has been swapped with EngineConsoleAppender instead.  Please change all "
                + "RegisterAppender() calls made within Engine to use EngineConsoleAppender rather than "
                + "ConsoleAppender.");
        }

        var name = Normalise(key);
        lock (LockObj)
        {
            if (Registry.Count == MaxAppenders)
                return false;
            var slot = SlotOf(name);
            if (slot >= 0)
            {
                Registry[slot] = (name, appender);
                return true;
            }
            Registry.Add((name, appender));
        }
        RaiseConfigChanged();
        return true;
    }

    public static bool UnRegisterAppender(string? key)
    {
        if (key is null)
            return false;
        lock (LockObj)
        {
            var slot = SlotOf(Normalise(key));
            if (slot < 0)
                return false;
            Registry.RemoveAt(slot);
        }
        RaiseConfigChanged();
        return true;
    }

    /// <summary>Raises no event: loggers keep their masks, which now lead nowhere.</summary>
    public static void ClearAppenders()
    {
        lock (LockObj)
            Registry.Clear();
    }

    public static IAppender? GetAppender(int index)
    {
        lock (LockObj)
            return index >= 0 && index < Registry.Count ? Registry[index].Appender : null;
    }

    public static void CompileAppenders(ICollection<IAppender> appenderList)
    {
        lock (LockObj)
        {
            foreach (var (_, appender) in Registry)
                appenderList.Add(appender);
        }
    }

    /// <summary>Only reads: the caller makes the result <see cref="Current"/>.</summary>
    public static LoadConfigResult LoadFromFile(string filename)
    {
        if (!File.Exists(filename))
            return new LoadConfigResult(JLoggerLoadError.NotFound);
        try
        {
            StorageProfiler.RegisterStorageInputTransfer(filename, (ulong)new FileInfo(filename).Length);
            return Load(File.ReadAllLines(filename));
        }
        catch (Exception)
        {
            return new LoadConfigResult(JLoggerLoadError.Unknown);
        }
    }

    /// <inheritdoc cref="LoadFromFile"/>
    public static LoadConfigResult Load(IEnumerable<string?>? configLines)
    {
        try
        {
            return new LoadConfigResult(new Config(configLines));
        }
        catch (Exception)
        {
            return new LoadConfigResult(JLoggerLoadError.InvalidFormat);
        }
    }

    public bool AddLogConfig(LogConfig? logConfig)
    {
        lock (LockObj)
        {
            if (logConfig is null || logConfigs.Contains(logConfig))
                return false;
            logConfigs.Add(logConfig);
        }
        RaiseConfigChanged();
        return true;
    }

    public bool RemoveLogConfig(LogConfig? logConfig)
    {
        lock (LockObj)
        {
            if (logConfig is null || !logConfigs.Remove(logConfig))
                return false;
        }
        RaiseConfigChanged();
        return true;
    }

    /// <summary>A bit for each appender that gets the entries of this logger and level. Later rules win.</summary>
    public uint GetAppenders(string? name, LogLevel level)
    {
        var mask = 0u;
        if (string.IsNullOrEmpty(name))
            return mask;
        lock (LockObj)
        {
            foreach (var rule in logConfigs.Where(each => each.Covers(name, level)))
            {
                for (var slot = 0; slot < Registry.Count; slot++)
                {
                    if (rule.Names(Registry[slot].Name))
                        mask = rule.Enable ? mask | 1u << slot : mask & ~(1u << slot);
                }
            }
        }
        return mask;
    }

    private static LogConfig Parse(string[] fields)
    {
        var level = Array.FindIndex(
            Enum.GetNames<LogLevel>(), each => each.Equals(fields[1], StringComparison.OrdinalIgnoreCase));
        if (level < 0)
            throw new FormatException($"There is no level \"{fields[1]}\".");
        return new LogConfig(
            fields[0].Equals("enable", StringComparison.OrdinalIgnoreCase),
            (LogLevel)level,
            fields[2],
            fields[3].Split(','),
            fields.Length > 4 ? fields[4].Split(',', StringSplitOptions.TrimEntries).ToHashSet() : null,
            safeMode: false);
    }

    private static void RegisterDefaultAppender() =>
        RegisterAppender(DefaultAppender, TryCreateEngineAppender(out var engine) ? engine : new ConsoleAppender());

    private static bool TryCreateEngineAppender([NotNullWhen(true)] out IAppender? appender) =>
        JLoggerReflectionHelper.TryResolve("Norvo.Core.JLogger.EngineConsoleAppender", out appender);

    /// <summary>For what this class has to say itself, while no logger can.</summary>
    private static void WriteTo(IAppender appender, LogLevel level, string message) =>
        appender.WriteMessage(level, KnownTypes.NameOf(typeof(Config)), message, null);

    private static void RaiseConfigChanged()
    {
        try
        {
            OnConfigChanged?.Invoke();
        }
        catch (Exception)
        {
            // Whoever changes the configuration cannot help a listener.
        }
    }

    private static int SlotOf(string name) => Registry.FindIndex(each => each.Name == name);

    private static string Normalise(string name) => name.ToLowerInvariant().Trim();
}

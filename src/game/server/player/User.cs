using System.Globalization;
using System.Runtime.CompilerServices;
using Norvo.Core.Util;
using Tqv.Game.Core.IO;
using Tqv.Game.Core.Models;
using Tqv.Utility;

namespace Tqv.Game.Managers;

/// <summary>Whoever plays on this device: his settings, and what is counted of him. The counters lie in the
/// preferences of their names, as texts.</summary>
public sealed class User : IEquatable<User>
{
    private const string SessionCountKey = "SessionCount";
    private const string LoginSessionCountKey = "LogInSessionCount";

    private readonly LocalDatabaseManger database;
    private readonly Dictionary<string, ISourceAgent> agents = [];

    /// <summary>Counts this start as a session.</summary>
    public User(int id, LocalDatabaseManger database)
    {
        ID = id;
        this.database = database;
        Settings.Initialize();
        OnSessionChange();
    }

    public int ID { get; }

    public UserSettings Settings { get; } = new();

    /// <summary>How often the game was started.</summary>
    public int SessionCount => ReadSessions(SessionCountKey);

    /// <summary>How often the player got as far as home.</summary>
    public int LoginSessionCount => ReadSessions(LoginSessionCountKey);

    public int LetterBlast { get => ReadCount(); set => WriteCount(value); }

    public int RevealWord { get => ReadCount(); set => WriteCount(value); }

    public int SeeWrong { get => ReadCount(); set => WriteCount(value); }

    public int HintsUsed => LetterBlast + RevealWord + SeeWrong;

    /// <summary>On power-ups.</summary>
    public int CoinsSpent { get => ReadCount(); set => WriteCount(value); }

    public int StarterPackDisplayCount { get => ReadCount(); set => WriteCount(value); }

    public DateTime StarterPackLastDisplayedTime { get; set; } = ReadTime(nameof(StarterPackLastDisplayedTime));

    public DateTime HolidaySalePackLastDisplayedTime { get; set; } = ReadTime(nameof(HolidaySalePackLastDisplayedTime));

    /// <summary>The server says that he has paid money before.</summary>
    public bool Payer { get; set; }

    public void OnSessionChange() => CountSession(SessionCountKey);

    public void OnLoginSession() => CountSession(LoginSessionCountKey);

    public void RegisterAgent(ISourceAgent source) => agents[source.SourceMoniker] = source;

    public ISourceAgent? GetAgent(string moniker) => agents.GetValueOrDefault(moniker);

    /// <returns>The ids of the new rows.</returns>
    public IReadOnlyList<int> CreatePuzzle(Puzzle puzzle) => database.PuzzleDatabase.CreatePuzzles([puzzle]);

    public void ResetPuzzle(int puzzleId) => database.PuzzleDatabase.ResetPuzzle(puzzleId);

    public bool Equals(User? other) => ID == other?.ID;

    public override bool Equals(object? obj) => Equals(obj as User);

    public override int GetHashCode() => ID;

    public override string ToString() => FormattableString.Invariant($"[User: ID={ID}");

    private static int ToCount(string? text) => StringUtil.TryParseInvariant(text, out int count) ? count : 0;

    private static int ReadCount([CallerMemberName] string key = "") => ToCount(KeyValueStore.GetString(key));

    private static void WriteCount(int count, [CallerMemberName] string key = "") =>
        KeyValueStore.SetString(key, StringUtil.ToStringInvariant(count));

    /// <summary>The earliest date for what never happened.</summary>
    private static DateTime ReadTime(string key) => KeyValueStore.GetString(key) is { Length: > 0 } text
        && DateTime.TryParse(text, CultureInfo.InvariantCulture, out var time) ? time : DateTime.MinValue;

    /// <summary>Older versions counted them in the database.</summary>
    private int ReadSessions(string key) =>
        ReadCount(key) is not 0 and var count ? count : ToCount(database.SettingDatabase.LoadSetting(key));

    private void CountSession(string key) => WriteCount(ReadSessions(key) + 1, key);
}

namespace Tqv.Game.Core.Controllers;

/// <summary>What the player wants the cursor to do.</summary>
public interface IUserSettings
{
    /// <summary>Go on to the next entry when one is full.</summary>
    bool AutoAdvanceEntry { get; }

    /// <summary>Skip filled squares within an entry.</summary>
    bool SkipCompletedCells { get; }

    /// <summary>Skip full entries.</summary>
    bool SkipCompletedEntries { get; }
}

/// <summary>Settings that nobody has changed.</summary>
public sealed record UnchangedSettings(
    bool AutoAdvanceEntry = true, bool SkipCompletedCells = true, bool SkipCompletedEntries = true) : IUserSettings;

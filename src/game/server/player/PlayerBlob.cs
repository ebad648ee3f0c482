using Tqv.Core;
using Tqv.RNX.Dto;

namespace Tqv.Game.Managers;

/// <summary>The state of one feature that follows the player from device to device.</summary>
/// <param name="Step">Ends with the first load.</param>
/// <param name="LoadInto">Hands the owner the stored JSON, or null when there is none yet.</param>
/// <param name="SaveFrom">The owner's state as JSON; null where he hands it in with each save.</param>
public sealed record PlayerBlob(
    string Name, GameLoadingStep Step, Action<TqvGame, string?> LoadInto, Func<TqvGame, string>? SaveFrom)
{
    /// <summary>What the owner does when the blob can't be had, also when there is no session.</summary>
    public Action<TqvGame>? OnFailure { get; init; }

    /// <summary>For the log, when a load fails.</summary>
    public string? Warning { get; init; }

    /// <summary>The load at the start is tried again when it fails.</summary>
    public bool IsRetried { get; init; }

    /// <summary>Its step succeeds even if the load does not: what the device holds will do.</summary>
    public bool IsDispensable { get; init; }

    /// <typeparam name="T">The owner's model, which has its line in <see cref="GameServerJson"/>.</typeparam>
    public static PlayerBlob Of<T>(
        string name, GameLoadingStep step, Action<TqvGame, T?> loadInto, Func<TqvGame, T>? saveFrom = null)
        where T : class => new(
        name, step, (game, text) => loadInto(game, GameServerJson.ReadOrNull<T>(text)),
        saveFrom is null ? null : game => GameServerJson.Write(saveFrom(game)));
}

using static Tqv.Core.UIRoot;

namespace Tqv.GameStates;

/// <summary>What is known of a state besides its class.</summary>
/// <param name="Name">Of its class.</param>
/// <param name="IsPopup">Whether it counts as a pop-up once its view is there.</param>
/// <param name="Template">Path of its view, unless its opener names another; null when nobody opens it.</param>
/// <param name="Helpers">The methods that open it.</param>
public sealed record GameStateRow(
    string Name, CanvasLayer Layer, bool IsPopup, string? Template, IReadOnlyList<string> Helpers)
{
    /// <summary>It stays active under whatever covers it.</summary>
    public bool AlwaysActive { get; init; }

    /// <summary>What analytics call the screen; null when they go by the one below.</summary>
    public string? TrackingName { get; init; }

    /// <summary>Its class exists.</summary>
    public bool IsBuilt => Array.Exists(typeof(GameStateRow).Assembly.GetTypes(), type => type.Name == Name);
}

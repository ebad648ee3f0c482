using LocalBackend.Requests;
using Tqv.Game.Core.Models;

namespace Velloran;

/// <summary>What the command line asks for; <see cref="CommandLine"/> says how each is written.</summary>
public sealed record Options
{
    public bool Help { get; init; }

    /// <summary>Everything that is stored lies under it; null stands for the system's place for user data.</summary>
    public string? DataFolder { get; init; }

    /// <summary>The time at which the program begins; null stands for the real one.</summary>
    public DateTimeOffset? Clock { get; init; }

    /// <summary>The daily puzzle to open as soon as the player is home.</summary>
    public DailyDate? Open { get; init; }

    /// <summary>The back end to use in place of one of our own.</summary>
    public Uri? Server { get; init; }

    /// <summary>Whether to run the back end without the game.</summary>
    public bool Serve { get; init; }

    /// <summary>Where other programs look for it then. It lies below the ports that systems give away by themselves.
    /// </summary>
    public int ServePort { get; init; } = 18470;

    /// <summary>When the game shall find the network gone, counted from its start.</summary>
    public TimeSpan? NetworkLoss { get; init; }

    public FaultRules Faults { get; init; } = FaultRules.None;

    /// <summary>Whether to write down what the game reports about the player.</summary>
    public bool Tracking { get; init; }

    public bool Gallery { get; init; }

    /// <summary>The entry that the gallery opens alone; null stands for the list.</summary>
    public string? GalleryEntry { get; init; }

    /// <summary>The entry of the gallery to draw into <see cref="PictureFile"/> in place of opening a window.</summary>
    public string? Picture { get; init; }

    public string? PictureFile { get; init; }

    public (int Width, int Height) PictureSize { get; init; } = (540, 960);

    /// <summary>Pixels for each unit of <see cref="PictureSize"/>, as on a display of this scale.</summary>
    public float PictureScale { get; init; } = 1;
}

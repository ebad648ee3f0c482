namespace Tqv.Game.Core.Models;

public interface IPuzzleDescription
{
    /// <summary>The name of the source from which the puzzle came.</summary>
    string SourceMoniker { get; }

    /// <summary>The stored date, which for minis and midis is not the real one.</summary>
    DateTime? Published { get; }

    string Title { get; }

    string Author { get; }

    string Copyright { get; }

    string Notes { get; }

    /// <summary>Names the puzzle for good, wherever it is kept.</summary>
    string URN { get; }

    /// <summary>The key under which the player's database keeps the puzzle.</summary>
    string URN_Digest { get; }
}

namespace Norvo.UI.Widgets;

/// <summary>The colours and the picture by which a player knows a puzzle: those of its weekday, of the mini or of the
/// midi.</summary>
public sealed record PuzzleKind(Palette Palette, string Icon)
{
    public static readonly PuzzleKind Mini = new(Palette.Mini, "days/mini");
    public static readonly PuzzleKind Midi = new(Palette.Midi, "days/midi");

    /// <summary>A regular puzzle, whose title has its day's colour.</summary>
    public bool IsDay => this != Mini && this != Midi;

    /// <summary>A regular puzzle of this weekday.</summary>
    public static PuzzleKind Of(DayOfWeek day) =>
        new(Palette.Of(day), "days/" + day.ToString().ToLowerInvariant());
}

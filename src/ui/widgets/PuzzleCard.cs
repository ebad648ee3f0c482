using Engine;

namespace Norvo.UI.Widgets;

/// <summary>A row that offers a puzzle: its picture, what it is, how far it has come, and one button.</summary>
public sealed class PuzzleCard : Card
{
    public const float Height = 164;

    private const float IconSize = 116;
    private const float ButtonWidth = 190;
    private const float TextLeft = 164;

    private readonly Text title;
    private readonly Text line;
    private readonly DayIcon icon;
    private readonly ProgressBar bar;

    public PuzzleCard(PuzzleKind kind)
    {
        icon = new(kind) { Box = new(24, 24, 24 + IconSize, 24 + IconSize) };
        title = TextAt(38, TextStyles.Button with { Color = kind.Palette.Deep, SmallestSize = 28, Ellipsis = true });
        line = TextAt(92, TextStyles.Caption with { Color = Colors.Soft, Weight = 400, SmallestSize = TextStyles.SmallestSize, Ellipsis = true });
        bar = new()
        {
            AnchorMin = new(0, 1), AnchorMax = new(1, 1), OffsetMin = new(TextLeft, -124), OffsetMax = new(-ButtonWidth - 60, -104),
            Color = kind.Palette.Deep, Active = false,
        };
        Action = new()
        {
            Kind = ActionButton.Look.Secondary, AnchorMin = new(1, 0.5f), AnchorMax = new(1, 0.5f), Pivot = new(1, 0.5f),
            SizeDelta = new(ButtonWidth, ActionButton.Height), AnchoredPosition = new(-28, 0),
        };
        Children = [icon, title, line, bar, Action];
    }

    public ActionButton Action { get; }

    /// <summary>The title, and behind it a smaller word such as the date.</summary>
    public (string Name, string Date) Title
    {
        set => title.Runs =
        [
            value.Name,
            new("  " + value.Date) { Color = Colors.Soft, Weight = 400, Size = TextStyles.Caption.Size },
        ];
    }

    public string Line { get => line.Content; set => line.Content = value; }

    /// <summary>From 0, untouched, to 1, solved.</summary>
    public float Progress { get => icon.Progress; set => icon.Progress = value; }

    /// <summary>Shows the progress as a bar in place of the line.</summary>
    public bool HasBar
    {
        set
        {
            bar.Active = value;
            bar.Value = Progress;
            line.Active = !value;
        }
    }

    private static Text TextAt(float top, TextStyle style) => new("", style with { Vertical = TextAlign.Center })
    {
        AnchorMin = new(0, 1), AnchorMax = new(1, 1), OffsetMin = new(TextLeft, -top - 40), OffsetMax = new(-ButtonWidth - 44, -top + 4),
    };
}

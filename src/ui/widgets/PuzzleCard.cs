using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A row that offers a puzzle: its picture, what it is, how far it has come, and one button.</summary>
public sealed class PuzzleCard : Card
{
    public const float Height = 164;

    private const float Side = 24;
    private const float IconSize = 116;
    private const float TextLeft = Side + IconSize + Side;
    private const float ButtonWidth = 190;
    private const float BarHeight = 16;

    private readonly Text title;
    private readonly Text line;
    private readonly DayIcon icon;
    private readonly ProgressBar bar;
    private (string Name, string Date) names = ("", "");
    private string words = "";
    private bool hasBar;

    public PuzzleCard(PuzzleKind kind)
    {
        icon = new(kind)
        {
            Anchor = new(0, 0.5f), SizeDelta = new(IconSize),
            AnchoredPosition = new(Side, 0),
        };
        title = new("", TextStyles.Button with
        {
            Color = kind.IsDay ? kind.Palette.Deep : Colors.Ink, Vertical = TextAlign.Center,
            SmallestSize = TextStyles.Caption.Size, Ellipsis = true,
        });
        line = new("", TextStyles.Caption with
        {
            Color = Colors.Soft, Weight = 400, Vertical = TextAlign.Center,
            SmallestSize = TextStyles.SmallestSize, Ellipsis = true,
        });
        bar = new() { Color = kind.Palette.Deep };
        Action = new()
        {
            Kind = ActionButton.Look.Secondary, Anchor = new(1, 0.5f),
            SizeDelta = new(ButtonWidth, ActionButton.Height), AnchoredPosition = new(-28, 0),
        };
        Children = [icon, title, line, bar, Action];
        Arrange();
    }

    public ActionButton Action { get; }

    /// <summary>The title, and behind or below it the date.</summary>
    public (string Name, string Date) Title
    {
        get => names;
        set
        {
            names = value;
            Arrange();
        }
    }

    /// <summary>Below the title, unless there is a bar.</summary>
    public string Line
    {
        get => words;
        set
        {
            words = value;
            Arrange();
        }
    }

    /// <summary>From 0, untouched, to 1, solved.</summary>
    public float Progress
    {
        get => bar.Value;
        set
        {
            bar.Value = value;
            Arrange();
        }
    }

    /// <summary>Shows the progress as a bar in place of the line, and not around the picture.</summary>
    public bool HasBar
    {
        get => hasBar;
        set
        {
            hasBar = value;
            Arrange();
        }
    }

    private void Arrange()
    {
        bar.Active = hasBar;
        icon.Progress = hasBar && Progress < 1 ? 0 : Progress;
        title.Runs = hasBar || names.Date.Length == 0
            ? [names.Name]
            : [names.Name, new("  " + names.Date) { Color = Colors.Soft, Weight = 400, Size = line.Style.Size }];
        line.Content = hasBar ? names.Date : words;
        Place(title, hasBar ? 40 : 23, 48);
        Place(line, hasBar ? -7 : -23, 40);
        Place(bar, -51, BarHeight);
    }

    /// <param name="up">From the middle of the card to the middle of the part.</param>
    private static void Place(Node part, float up, float height)
    {
        (part.AnchorMin, part.AnchorMax) = (new(0, 0.5f), new(1, 0.5f));
        part.OffsetMin = new(TextLeft, up - height / 2);
        part.OffsetMax = new(-ButtonWidth - 44, up + height / 2);
    }
}

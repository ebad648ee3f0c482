using System.Globalization;
using SkiaSharp;

namespace Norvo.UI;

/// <summary>The colours of the game. Bright blue means "selected" and nothing else; green means "go on".</summary>
public static class Colors
{
    /// <summary>Ground of every screen.</summary>
    public static readonly SKColor Paper = Hex("F6F3EC");

    /// <summary>Cards, keys, white squares.</summary>
    public static readonly SKColor Card = Hex("FFFFFF");

    /// <summary>Tracks, count pills.</summary>
    public static readonly SKColor Mist = Hex("ECE8DE");

    /// <summary>The LIST and delete keys.</summary>
    public static readonly SKColor Sand = Hex("E3DDCE");

    /// <summary>Hairlines, ring tracks.</summary>
    public static readonly SKColor Line = Hex("D9D4C7");

    /// <summary>Grid lines, letter boxes.</summary>
    public static readonly SKColor Rule = Hex("BCC1CD");

    /// <summary>Days that can't be played.</summary>
    public static readonly SKColor Faint = Hex("8A90A0");

    /// <summary>A switch that is off, an empty check box.</summary>
    public static readonly SKColor Off = Hex("6B7386");

    /// <summary>Second text.</summary>
    public static readonly SKColor Soft = Hex("5B6478");

    /// <summary>Text and icons, toasts.</summary>
    public static readonly SKColor Ink = Hex("23304A");

    /// <summary>Black squares, border of the grid.</summary>
    public static readonly SKColor Block = Hex("2E3B57");

    /// <summary>Main action, progress, tick, a switch that is on.</summary>
    public static readonly SKColor Fir = Hex("1C6B64");

    /// <summary>Text on <see cref="FirTint"/>, edge of the next key.</summary>
    public static readonly SKColor FirDeep = Hex("14524C");

    /// <summary>Second action, selected tab, own row.</summary>
    public static readonly SKColor FirTint = Hex("DCECE8");

    /// <summary>Coins, stars, level bar, offers.</summary>
    public static readonly SKColor Sun = Hex("F2B544");

    /// <summary>Text on <see cref="Sun"/>.</summary>
    public static readonly SKColor SunDeep = Hex("3F2900");

    /// <summary>Solved days.</summary>
    public static readonly SKColor SunTint = Hex("FCF1D6");

    /// <summary>The disc behind Mirel on pop-ups.</summary>
    public static readonly SKColor Halo = Hex("FFF6DC");

    /// <summary>Stars on <see cref="SunTint"/>.</summary>
    public static readonly SKColor Amber = Hex("E39A1D");

    /// <summary>Danger, discount tags, badges.</summary>
    public static readonly SKColor Brick = Hex("B3402F");

    /// <summary>Ground of a warning.</summary>
    public static readonly SKColor BrickTint = Hex("FADCD5");

    /// <summary>The selected row of the wide lists.</summary>
    public static readonly SKColor Lake = Hex("1E63B5");

    /// <summary>The morning over the valley; further down it turns to <see cref="Paper"/>.</summary>
    public static readonly SKColor Sky = Hex("D3E6E4");

    /// <summary>Backdrop behind pop-ups, at <see cref="BackdropOpacity"/>.</summary>
    public static readonly SKColor Night = Hex("18202F");

    public static readonly SKColor WrongLetter = Hex("FF0000");

    public static readonly SKColor Link = Hex("3A79D9");

    public static readonly SKColor KeyEdge = Hex("CFC9BA");

    /// <summary>ON in a toast.</summary>
    public static readonly SKColor On = Hex("8FE0B5");

    /// <summary>OFF in a toast.</summary>
    public static readonly SKColor OffWord = Hex("FFB4A6");

    public const float BackdropOpacity = 0.9f;

    /// <summary>Until the player's own choice is known.</summary>
    public static readonly SelectionColors UsualSelection = new(Hex("2994FF"), Hex("A3D1FF"));

    private static SelectionColors selection = UsualSelection;

    /// <summary>Raised when the player has chosen other colours for the selection.</summary>
    public static event Action? SelectionChanged;

    public static SelectionColors Selection
    {
        get => selection;
        set
        {
            if (selection == value)
                return;
            selection = value;
            SelectionChanged?.Invoke();
        }
    }

    internal static SKColor Hex(string text) =>
        new(0xFF000000 | uint.Parse(text, NumberStyles.HexNumber, CultureInfo.InvariantCulture));
}

/// <summary>The selected square (and keyboard focus) and its word.</summary>
public sealed record SelectionColors(SKColor Focus, SKColor Word);

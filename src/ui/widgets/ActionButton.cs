using Engine;
using Norvo.GameEngine.UI;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>A pill that does something. A card or a pop-up has one primary button.</summary>
public class ActionButton : Node
{
    public enum Look { Primary, Secondary, Quiet, Danger, Offer, Card }

    /// <summary>Heights: in cards, and of the main action of a pop-up.</summary>
    public const float Height = 72;
    public const float MainHeight = 112;

    private static readonly (SKColor Ground, SKColor Text)[] Colorings =
    [
        (Colors.Fir, Colors.Card),
        (Colors.FirTint, Colors.FirDeep),
        (SKColors.Transparent, Colors.Fir),
        (Colors.Brick, Colors.Card),
        (Colors.Sun, Colors.SunDeep),
        (Colors.Card, Colors.Ink),
    ];

    private readonly Ground ground = new();
    private readonly IconCaption caption = new();
    private Spinner? spinner;
    private Look look;
    private bool isMain;

    public ActionButton()
    {
        Button = new();
        Add(new Face(Button, ground) { Components = [ground], Children = [caption] });
        Attach(Button);
        Dress();
    }

    public ActionButton(string caption, Action? clicked = null) : this()
    {
        Caption = caption;
        if (clicked is not null)
            Button.OnPointerUpEvent.AddListener(clicked);
    }

    public JButton Button { get; }

    public string Caption { get => caption.Words; set => caption.Words = value; }

    /// <summary>Name of a picture in front of the caption.</summary>
    public string? Icon { get => caption.Icon; set => caption.Icon = value; }

    /// <summary>Coins that it costs, shown behind the caption.</summary>
    public int? Price { get => caption.Price; set => caption.Price = value; }

    public Look Kind
    {
        get => look;
        set
        {
            look = value;
            Dress();
        }
    }

    /// <summary>The main action of a pop-up has larger letters.</summary>
    public bool IsMain
    {
        get => isMain;
        set
        {
            isMain = value;
            Dress();
        }
    }

    /// <summary>A spinner stands in place of the caption.</summary>
    public bool IsBusy
    {
        get => spinner is not null;
        set
        {
            spinner?.Destroy();
            spinner = null;
            caption.Active = !value;
            if (value)
                Add(spinner = new() { Anchor = new(0.5f), SizeDelta = new(56), Color = Colorings[(int)look].Text });
        }
    }

    public bool Interactable { get => Button.interactable; set => Button.interactable = value; }

    private void Dress()
    {
        var (background, text) = Colorings[(int)look];
        ground.color = background;
        ground.IsClear = look == Look.Quiet;
        ground.Shadow = look == Look.Card ? Shadows.Card : null;
        caption.Style = (isMain ? TextStyles.MainButton : TextStyles.Button) with { Color = text };
    }
}

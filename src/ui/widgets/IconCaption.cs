/*
 * Lines up icon, words, coin and amount as one centred group. Each setter changes its own part and
 * then calls Arrange, which measures the texts and places all four parts anew, so the setters can
 * be used in any order. Where room is short, the words give way while icon and price keep their
 * full width.
 */
using Engine;
using SkiaSharp;

namespace Norvo.UI.Widgets;

/// <summary>Words, with an icon in front of them and a price behind if there are any, in the middle of their place.
/// </summary>
internal sealed class IconCaption : Node
{
    private const float IconSize = 44;
    private const float IconGap = 12;
    private const float SideRoom = 20;
    private const float CoinSize = 52;
    private const float CoinGap = 16;
    private const float PriceGap = 8;

    private readonly Caption caption = new("", TextStyles.Button);
    private readonly Picture picture = new();
    private readonly Picture coin = new() { Active = false };
    private readonly Caption amount = new("", TextStyles.Button) { Active = false };
    private string? icon;

    public IconCaption()
    {
        Margins = default;
        Children = [picture, caption, coin, amount];
        Attach(new Arranger(Arrange));
    }

    public string Words
    {
        get => caption.Content;
        set
        {
            caption.Content = value;
            Arrange();
        }
    }

    /// <summary>The name of a picture. Icons take the colour of the words, other art keeps its own.</summary>
    public string? Icon
    {
        get => icon;
        set
        {
            icon = value;
            picture.Source = value is null ? null : Pictures.Get(value);
            Arrange();
        }
    }

    public int? Price
    {
        get;
        set
        {
            field = value;
            coin.Active = amount.Active = value is not null;
            coin.Source = value is null ? null : Pictures.Get("items/coin");
            amount.Content = $"{value}";
            Arrange();
        }
    }

    public TextStyle Style
    {
        set
        {
            // Both texts are centred whatever the given style says, since Arrange makes their
            // boxes fit the measured text.
            caption.Style = amount.Style = value with { Horizontal = TextAlign.Center, Vertical = TextAlign.Center };
            Arrange();
        }
    }

    private void Arrange()
    {
        var room = Size.X - 2 * SideRoom;
        // Without a size yet the room is -40. What was set is kept in the parts for a later call.
        if (room <= 0)
            return;
        var taken = icon is null ? 0 : IconSize + IconGap;
        var text = new TextLayout(caption.Content, caption.Style).Size.Width;
        var digits = Price is null ? 0 : new TextLayout(amount.Content, amount.Style).Size.Width;
        var behind = Price is null ? 0 : CoinGap + CoinSize + PriceGap + digits;
        // At a width of 500 the room is 460. An icon takes 56 and a price with digits 60 wide
        // takes 136, so the words get at most 268 and the group starts at 20.
        var width = Math.Min(text, room - taken - behind);
        var left = (Size.X - taken - width - behind) / 2;
        // Set on every pass, because it hangs on both the icon's name and the colour of the style.
        picture.Tint = icon?.StartsWith("icons/", StringComparison.Ordinal) == true ? caption.Style.Color : null;
        picture.Box = SKRect.Create(left, (Size.Y - IconSize) / 2, IconSize, IconSize);
        // One unit more on each side leaves the centred words in place.
        caption.Box = SKRect.Create(left + taken - 1, 0, width + 2, Size.Y);
        coin.Box = SKRect.Create(left + taken + width + CoinGap, (Size.Y - CoinSize) / 2, CoinSize, CoinSize);
        amount.Box = SKRect.Create(coin.Box.Right + PriceGap - 1, 0, digits + 2, Size.Y);
    }
}

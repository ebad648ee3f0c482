using Engine;
using Norvo.UI;
using Norvo.UI.Widgets;
using SkiaSharp;
using Tqv.Core;
using Tqv.Game.Managers;

namespace Tqv.UI.Views;

/// <summary>A card with which the player takes a power-up along: from his stock, for coins or for a video.</summary>
public sealed class PowerupSelector : ViewBase
{
    public const float Width = 286;
    public const float Height = 204;

    private const float BadgeHeight = 44;
    private const float Side = 18;
    private const float LowerRow = 158;

    private static readonly TextStyle Figure = TextStyles.Caption with
    {
        Weight = 700, Vertical = TextAlign.Center, FixedDigits = true, SmallestSize = TextStyles.SmallestSize,
    };

    private readonly Picture icon = new() { Box = SKRect.Create(Side, Side, 72, 72) };
    private readonly Text name = new("", TextStyles.Caption with { Vertical = TextAlign.Center, LineHeight = 1.15f })
    {
        Box = SKRect.Create(102, Side, 168, 72),
    };
    private readonly ToggleSlider toggle = new() { Box = InLowerRow(156, Switch.Width, Switch.Height) };
    private readonly Surface amountObject = new() { Color = Colors.Mist, Corners = Corners.Pill };
    private readonly Text amount = new("", Figure with { Horizontal = TextAlign.Center }) { Margins = default };
    private readonly Node costSection = new() { Box = InLowerRow(Side, 132, BadgeHeight) };
    private readonly Text cost = new("", Figure) { Margins = new(46, 0, 0, 0) };
    private readonly Picture w2e = new("icons/video", Colors.Ink) { Box = InLowerRow(Side + 6, 44, BadgeHeight) };
    private WeeklyChallengeInventoryItem item;
    private bool isOn;
    private int stock;
    private int price;

    public PowerupSelector()
    {
        SizeDelta = new(Width, Height);
        amountObject.Add(amount);
        costSection.Add(new Picture("items/coin") { Box = SKRect.Create(0, 2, 40, 40) });
        costSection.Add(cost);
        Children =
        [
            new Ground(ButtonPressed) { Margins = default, Color = Colors.Card, Corners = Measures.RowCorner },
            icon, name, amountObject, costSection, w2e, toggle,
        ];
        toggle.OnValueChanged += OnToggle;
    }

    public event Action<WeeklyChallengeInventoryItem, bool>? StateChanged;

    /// <summary>The coins that the player has left for power-ups. Whoever shows such cards keeps it true.</summary>
    public static int balanceAvailable;

    private bool CostsCoins => !w2e.Active && stock < 1;

    /// <param name="aCost">Its sign doesn't matter.</param>
    public void Initialize(WeeklyChallengeInventoryItem powerupType, bool enabled, int aAmount, bool isW2e, int aCost)
    {
        // later: TimedRewardsManager: the time that a timed power-up has left, beside its stock
        (item, isOn, stock, price) = (powerupType, enabled && !isW2e, aAmount, Math.Abs(aCost));
        icon.Source = RewardSpriteHelper.GetRewardImage(item);
        name.Content = RewardSpriteHelper.GetRewardName(item, isSingular: true).Replace(' ', '\n');
        cost.Content = $"{price}";
        w2e.Active = isW2e;
        amountObject.Active = !isW2e && !CostsCoins;
        amountObject.Box = InLowerRow(Side, Math.Max(52, 32 + 16 * $"{stock}".Length), BadgeHeight);
        toggle.OffWord = isW2e ? "AD" : CostsCoins ? "" : "OFF";
        toggle.SetToggle(isOn, animate: false);
        ShowWhatIsLeft();
    }

    public void ButtonPressed() => toggle.SetToggle(!isOn, animate: true);

    private static SKRect InLowerRow(float left, float width, float height) =>
        SKRect.Create(left, LowerRow - height / 2, width, height);

    /// <summary>Every change comes here, be it by the card, the switch or a key.</summary>
    private void OnToggle(bool state)
    {
        if (state == isOn)
            return;
        if (state && CostsCoins && balanceAvailable < price)
        {
            toggle.SetToggle(false, animate: false);
            GameStateManager.ShowTooFewCoins();
            return;
        }
        isOn = state;
        StateChanged?.Invoke(item, state);
        ShowWhatIsLeft();
    }

    private void ShowWhatIsLeft()
    {
        costSection.Active = CostsCoins && !isOn;
        amount.Content = $"{stock - (isOn ? 1 : 0)}";
    }

    /// <summary>It lies beside the switch, not above it, so that no click counts twice.</summary>
    private sealed class Ground(Action clicked) : Surface, IPointerClickHandler
    {
        public void OnPointerClick(PointerEvent pointer) => clicked();
    }
}
